// After a term's end the group is read once more. Where the internet answers and the cloud doesn't, the last list
// counts.
#include "content/network/NetworkPingManager.h"
#include "content/network/NetworkReflect.h"
#include "engine/ui/RecyclingList.h"
#include "features/ranks/panels/RankPanel.h"
#include "ui/shell/common/MenuLoading.h"

namespace {
constexpr double kCloudPatience = 4, kBetweenLooks = 0.25;  // seconds
}

bool RankPanel::isNewData() {
  std::optional<DateTime> end = TermEnd();
  return !end || SyncGroupDateTime().GetValue() >= *end;
}

void RankPanel::SyncData() {
  if (!isFinish || isNewData()) return;
  ShowConnected(false);
  if (!NetworkPingManager::IsContectNet()) return;
  Fetch();
  waiting.Stop();
  waiting = StartRoutine(WaitForGroup());
}

Routine RankPanel::WaitForGroup() {
  if (MenuLoading::instance()) {
    ShowWait(true);
    auto answers = std::make_shared<bool>(false);
    co_await NetworkPingManager::PingUrl([answers](bool yes) { *answers = yes; }, NetworkReflect::PingSite());
    if (*answers) co_await Seconds(kCloudPatience);
    ShowWait(false);
    if (!*answers) co_return;
  }
  Guarded("the last list of a term", [this] { TakeLastListAsFinal(); });
}

void RankPanel::TakeLastListAsFinal() {
  if (isNewData()) return;
  LogUnreadEnd(OwnEntry().rank);
  SyncGroupDateTime().SetValue(*TermEnd());
  SyncServerRankDataToLocalSuccess();
}

void RankPanel::SyncServerRankDataToLocalSuccess() {
  // The box that asks for his name stands in a row, which a new list would take away.
  if (BGObj->Active()) return CallAfter("new list", kBetweenLooks, [this] { SyncServerRankDataToLocalSuccess(); });
  datas.reset();
  if (isFinish && isNewData()) {
    ShowWait(false);
    ShowConnected(true);
  }
  RefreshLoopListView();
  SetUIBottom();
  SetUIUp();
}

void RankPanel::ShowConnected(bool isConnected) {
  DisconectObj->SetActive(!isConnected);
  LoopListView->object->SetActive(isConnected);
}

void RankPanel::ShowWait(bool isShown) {
  if (std::exchange(showsWait, isShown) != isShown && MenuLoading::instance())
    MenuLoading::instance()->ShowLoadPanel(isShown);
}
