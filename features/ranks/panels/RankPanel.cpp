#include "features/ranks/panels/RankPanel.h"

#include "content/network/NetworkPingManager.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/ScrollView.h"
#include "features/ranks/panels/RankItem.h"
#include "foundation/player/ClientNotifier.h"
#include "profile/names/ChangeNamePanel.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/panels/PanelBars.h"

namespace {

constexpr int kPlaceWhenMissing = 10;
constexpr int kRowWithNameBox = 1;
constexpr double kWinnersStand = 2, kToOwnRow = 0.8;  // seconds

}  // namespace

void RankPanel::Wake() {
  DisconectObj->SetActive(false);
  IsPlayAnim() = true;
}

void RankPanel::Observe(Observers& on) {
  on(NotifyType::SyncServerRankDataToLocalSuccess, this, &RankPanel::SyncServerRankDataToLocalSuccess);
  on(NotifyType::ShowChangeName, this, &RankPanel::ShowChangeName);
}

void RankPanel::OnEnable() { ClientNotifier::Instance().Bind(this); }

void RankPanel::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  ShowWait(false);
}

void RankPanel::Init(bool isOver) {
  isFinish = isOver;
  if (TermEnd()) RenewRobots();  // else the last term's list stays as it ended
  datas.reset();
  SetUIBottom();
  SetUIUp();
  RefreshLoopListView();
  SetCountDownBar();
  SyncData();
}

const std::vector<RankEntry>& RankPanel::playerRankDatas() {
  static const std::vector<RankEntry> none;
  if (isFinish && !isNewData()) return none;
  if (!datas) datas = LoadGroup();
  return *datas;
}

int RankPanel::GetSelfPlayer() {
  const std::vector<RankEntry>& group = playerRankDatas();
  auto own = std::ranges::find(group, OwnEntry().serial, &RankEntry::serial);
  return own == group.end() ? kPlaceWhenMissing : own->rank;
}

// ----- the bars

void RankPanel::SetUIUp() {
  bool claims = isFinish && TermEnd() && isNewData();
  UIUpPrefab->SetBtnEvent([this, claims] { claims ? ClickBtn() : Close(); }, ExplainAction());
}

void RankPanel::SetUIBottom() {
  UIBottomPrefab->object->SetActive(TermEnd().has_value());
  UIBottomPrefab->SetText(!isFinish        ? "PeakRank_PlayBtn"
                          : !isNewData()   ? "Reconnect"
                          : isHaveReward() ? "OK"
                                           : "PeakRank_OkBtn");
  UIBottomPrefab->SetBtnEvent([this] { ClickBtn(); });
}

void RankPanel::ClickBtn() {
  if (!isFinish) return Play();
  if (isNewData()) return Claim(GetSelfPlayer(), isHaveReward());
  if (!NetworkPingManager::IsContectNet()) return AnnotationController::Instance()->CreateAnnotation("Connection Lost");
  SyncData();
}

void RankPanel::SetCountDownBar() {
  SkeletonGraphic->speed = isFinish ? 0 : 1;
  if (isFinish || !TermEnd()) return ShowFinished(*CountDownBar);
  CountDownBar->attachAction = [this] { Init(true); };
  CountDownBar->CountTo(*TermEnd());
}

void RankPanel::ShowFinished(::CountDownBar& bar) {
  bar.object->SetActive(true);
  bar.PauseCoundDown();
  bar.attachAction = nullptr;
  bar.Localize().SetEnabled(true);
  bar.Localize().SetTerm("Finished");
}

// ----- the list

void RankPanel::RefreshLoopListView() {
  int count = static_cast<int>(playerRankDatas().size());
  if (LoopListView->IsInit()) {
    LoopListView->SetCount(count, true);
  } else {
    LoopListView->Init(count, [this](RecyclingList&, int index) { return OnGetItemByIndex(index); });
    IsPlayAnim() = false;
    LoopListView->Scroll().onScroll.Add(this, [this](Vec2) { ShowSelfPeakRankItem(); });
  }
  ShowSelfPeakRankItem();
  if (isFinish) CallAfter("own row", kWinnersStand, [this] { GoOnToOwnRow(); });
}

Object* RankPanel::OnGetItemByIndex(int index) {
  if (index < 0 || index >= std::ssize(playerRankDatas())) return nullptr;
  Object* made = LoopListView->NewRow("ItemPrefab1");
  RankItem& row = *made->Get<RankItem>();
  Fill(row, playerRankDatas()[static_cast<size_t>(index)]);
  if (ChangeNamePanel::IsShowPanel() && index == kRowWithNameBox) row.ShowChangeNamePanel();
  if (IsPlayAnim() && !ChangeNamePanel::IsShowPanel() && !BGObj->Active()) row.Anim(index);
  return made;
}

void RankPanel::Fill(RankItem& row, const RankEntry& entry) {
  row.recordData = entry;
  row.isSelf = entry.serial == OwnEntry().serial;
  row.recordReward = RewardOf(entry.rank);
  Prepare(row);
  row.ShowItem();
  row.ShowRewardItem();
}

void RankPanel::ShowSelfPeakRankItem() {
  RankEntry own = OwnEntry();
  bool isPinned = !isFinish && !LoopListView->IsRowInView(std::max(1, own.rank) - 1, ownRowMargin);
  SelfPeakRankItem->object->SetActive(isPinned);
  if (isPinned) Fill(*SelfPeakRankItem, own);
}

// The final list begins with the winners.
void RankPanel::GoOnToOwnRow() {
  int row = GetSelfPlayer() - 1;
  if (!LoopListView->IsRowInView(row, ownRowMargin)) LoopListView->GlideToRow(row, kToOwnRow);
}

void RankPanel::ShowChangeName(const GameEventMessage& message) { BGObj->SetActive(message.Get<bool>(0)); }

void RankPanel::DismissNameBox() {
  if (auto* box = LoopListView->object->GetBelow<ChangeNamePanel>()) box->object->SetActive(false);
}
