#include "events/indra/panels/IndraMainPanel.h"

#include <algorithm>

#include "account/review/PlayerReviewSystem.h"
#include "activities/tasks/TaskChainBar.h"
#include "content/FirebaseRecordManager.h"
#include "economy/RewardManager.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "engine/ui/Image.h"
#include "events/indra/IndraActivity.h"
#include "events/indra/panels/IndraStoryPanel.h"
#include "events/indra/panels/RingScrollView.h"
#include "events/indra/rules/ExtraIndraModel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kGuide = "IndraTask_Guide";
constexpr double kPrizeStands = 1;  // before it flies
constexpr double kBeforeStory = 0.5;

}  // namespace

void IndraMainPanel::Init(IndraActivity& event) {
  owner = event;
  countDown->CountTo(event.endTime);
  rsv->InitChild(ExtraIndraModel::GetCurrentLv());
  InitFragments();
  PlayTasks();
}

// ----- the tasks

void IndraMainPanel::PlayTasks() {
  DataModel_Task& chain = owner->chain;
  ShowButtons();
  if (!taskArea->Active()) return CheckIfLevelUp();
  taskBar->givePrize = [this](const ItemPackage& prize, auto claim, auto goOn) {
    isPaying = true;
    auto mark = [claim, task = owner->chain.preTask().taskID] {
      claim();
      FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Indra_Skin_Task,
                                               {"TaskId", task, "CompleteDay", DateTimeExpend::Now().Day()});
    };
    auto landed = WhileThere(this, [this, goOn] {
      isPaying = false;
      InitFragments();
      owner->chain.isTotalComplete() ? PlayTasks() : goOn();
    });
    RewardLook look{.source = IndraActivity::kName, .quickGet = kPrizeStands, .done = landed};
    if (int chest = taskBar->ChestOfNext(); chest > 0) {
      GameInfoManager::Instance().AddGameTempData(SignInSpineChest::kColor, std::move(chest));
      look.chest = "SignIn_Chest";
    }
    Rewards::Give(prize, mark, std::move(look));
  };
  taskBar->rests = WhileThere(this, [this] { CheckIfLevelUp(); });
  taskBar->Play(chain);
}

void IndraMainPanel::ShowButtons() {
  const DataModel_Task& chain = owner->chain;
  taskArea->SetActive(!chain.isTotalComplete() && (CanGoToLevel() || chain.needPlayFullFill()));
  transmitBtn->SetActive(CanGoToLevel());
  moreDaysBtn->SetActive(!owner->StillCounts() && owner->IsCanPopExtraIndraPanel());
  btnAddFrags->SetActive(owner->StillCounts());
  shopBtn->SetActive(owner->CanShowShop());
}

bool IndraMainPanel::CanGoToLevel() const { return owner->StillCounts() && !owner->chain.isTotalComplete(); }

bool IndraMainPanel::IsBusy() const { return isPaying || isStoryOpenState || owner->chain.needPlayFullFill(); }

// ----- the chapters

void IndraMainPanel::InitFragments() {
  int lv = ExtraIndraModel::GetCurrentLv(), need = ExtraIndraModel::lvNeedFrags(lv);
  chapterArea->SetActive(!ExtraIndraModel::isLastLvComplete());
  fragBar->SetFillBarShow(std::min(ExtraIndraModel::GetSurplusFrags(), need), need);
  rewards->InitItemSlotPanel(RewardManager::AsPaidNow(ExtraIndraModel::RewardPack(lv)));
}

void IndraMainPanel::CheckIfLevelUp() {
  if (IsBusy()) return;
  InitFragments();
  if (std::optional<int> lv = ExtraIndraModel::Fill()) {
    if (ExtraIndraModel::isLastLvComplete()) owner->SyncChain();  // no task counts any more
    StartRoutine(ShowFilled(*lv));
  } else {
    ShowButtons();
    CheckGuide();
  }
}

Routine IndraMainPanel::ShowFilled(int lv) {
  TouchHold hold;
  isStoryOpenState = true;
  SoundBase::Instance()->PlaySound(AudioKind::ThunderDrum);
  co_await Seconds(kBeforeStory);
  rsv->InitChild(ExtraIndraModel::GetCurrentLv());  // where he turned it, it stays until then
  OpenStoryPanel(lv);
}

void IndraMainPanel::OpenStoryPanel(int lv) {
  isStoryOpenState = true;
  auto show = [this, lv](Object& panel) { panel.Get<IndraStoryPanel>()->InitPanel(lv, *this); };
  auto closed = WhileThere(this, [this] {
    isStoryOpenState = false;
    rsv->Renew();
    CheckIfLevelUp();
  });
  Panels::Show(owner->RequestFor("Indra_StoryPanel", show, closed));
}

void IndraMainPanel::Claim(int lv) {
  isPaying = true;
  bool isLast = lv == ExtraIndraModel::chapterCount - 1;
  RewardLook look{.source = IndraActivity::kName, .quickGet = kPrizeStands};
  if (isLast) look = {.source = IndraActivity::kName, .title = "Indra_Done", .chest = ""};
  look.done = WhileThere(this, [this, isLast] {
    isPaying = false;
    rsv->Renew();
    if (isLast) PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::ACTIVITY_REWARD);
    CheckIfLevelUp();
  });
  Rewards::Give(
      ExtraIndraModel::RewardPack(lv), [lv] { ExtraIndraModel::RemoveCompletePlot(lv); }, std::move(look));
}

void IndraMainPanel::CheckGuide() {
  if (!transmitBtn->Active() || Preferences::GetInt(kGuide) != 0) return;
  Preferences::SetInt(kGuide, 1);
  MenuHub::PointAt(transmitBtn->Get<Image>(), "IndraGuide", {.isRect = true});
}

// ----- its buttons

void IndraMainPanel::OnGo() {
  CloseObj();
  owner->PlayFromPage();
}

void IndraMainPanel::OnMoreDays() {
  if (!IsBusy()) owner->OpenExtraPanel();
}

void IndraMainPanel::OnShop() {
  if (!IsBusy()) owner->OpenShop();
}

void IndraMainPanel::OnWheel() {
  if (!IsBusy()) owner->OpenWheel();
}

void IndraMainPanel::OnHelp() {
  if (!IsBusy()) owner->ShowRules();
}
