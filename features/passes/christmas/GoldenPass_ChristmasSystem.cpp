#include "features/passes/christmas/GoldenPass_ChristmasSystem.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/tasks/TaskSystem.h"
#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "features/passes/christmas/GoldenPass_ChristmasPanel.h"
#include "features/passes/screens/PassDialogs.h"
#include "features/passes/screens/PassSounds.h"
#include "features/passes/screens/RetrievedRewards.h"
#include "features/passes/track/TierTask.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/sound/SoundBase.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr const char* kAutoPop = "GoldenPass_Christmas_AutoPop";
constexpr const char* kConfirmation = "GoldenPassShopConfirm_Christmas";
constexpr const char* kRetrieval = "RetrieveChristmasGolden";
constexpr const char* kSource = "GoldenPass_Christmas";
constexpr int kStartImportance = PopupOrder::kEnd;  // before all other news
constexpr double kDaysOfLastChance = 7;
constexpr double kTitleHeight = 670;  // design pixels

void ReportState(int state, bool isBought) {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Christmas_Gold_Task_Number,
                                           {"GoldenState", state, "HasBuy", int{isBought}});
}

}  // namespace

void GoldenPass_ChristmasSystem::Init(DateTime start, DateTime end) {
  Model().TakeUpEarlierOrder();
  if (!Model().HasRewardClaim()) return;
  BaseActivity::Init(start, end);
  int oldState = Model().GetState();
  BridgeSeasonTask();
  if (TierTask::CatchUp(Model())) ReportState(Model().GetState(), Model().IsBought());
  InitMapButton(oldState);
  Model().oldMapBtnProgressLink.SetValue(Model().GetProgress());
  if (!Model().showStartPanel.GetValue()) ShowStartPanel();
}

void GoldenPass_ChristmasSystem::BridgeSeasonTask() {
  if (!TierTask::Accept(Model())) return;
  TaskSystem::Instance()->taskRecordDic[Model().GetTaskID()] = activityName;
  TaskSystem::Instance()->RegisterTaskCompleteMethod(Model().GetTaskID(), this);
}

void GoldenPass_ChristmasSystem::TaskComplete(const TaskArgs& args) {
  if (Model().isComplete() || args.taskID != Model().GetTaskID()) return;
  TierTask::Complete(Model());
  BridgeSeasonTask();
}

void GoldenPass_ChristmasSystem::AddProgress(int points) {
  TierTask::AddProgress(Model(), points);
  BridgeSeasonTask();
}

DateTime GoldenPass_ChristmasSystem::ActivityEndTime() { return DateTimeExpend::Now(); }

// ----- the button

// The ring fills from where the last map left it: from the last look at the page, it would block the map ever longer.
void GoldenPass_ChristmasSystem::InitMapButton(int oldState) {
  int oldProgress = Model().oldMapBtnProgressLink.GetValue();
  auto mounted = [=, this] {
    GetMapButton()->object->name = "ChristmasPassMapButton";  // the season's may stand beside it
    Header()->ActiveAnimBarReach(Model(), oldState, oldProgress, activityName);
    ShowButtonRemind(Header()->fillAnim ? oldState : Model().TierCount());
  };
  MountMapButton(
      endTime, [this] { OnMapBtnClick(); }, mounted);
}

PassHeader* GoldenPass_ChristmasSystem::Header() const {
  return GetMapButton() ? GetMapButton()->object->Get<PassHeader>() : nullptr;
}

// The level that completes the track still has its ticket: the ring waits for it.
bool GoldenPass_ChristmasSystem::SynGetIconItem(int num) {
  if (Header() && (Header()->isWait || !Model().isComplete())) Header()->FlyTicketsIn(num);
  return !Model().isComplete();
}

void GoldenPass_ChristmasSystem::ShowButtonRemind(int belowTier) {
  if (GetMapButton()) GetMapButton()->SetRemindImg(Model().CheckCompleteReward(belowTier));
}

void GoldenPass_ChristmasSystem::UpdateButtonRemind() {
  GetMapButton()->UpdateRemindImg(1);
  PanelRequest page = RequestForPage();
  page.process = ProcessType::OpenGoldenPass_Christmas;
  page.leavesRoom = true;  // for the season's
  PassPanel::OpenByItself(std::move(page), [] { return Preferences::GetInt(kAutoPop) == 0; });
}

// ----- panels

void GoldenPass_ChristmasSystem::ShowStartPanel() {
  PanelRequest start = RequestFor("GoldenPassStartPanel", [this](Object& panel) {
    SoundBase::Instance()->PlaySound(PassSounds::kChristmas);
    ReportState(0, false);
    Model().showStartPanel.SetValue(true);
    panel.GetBelow<CountDownBar>()->CountTo(endTime);
  });
  start.mayWait = true;
  ActivityManager::AutoPopMountUI(std::move(start), {}, kStartImportance);
}

void GoldenPass_ChristmasSystem::OnMapBtnClick() {
  SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
  Panels::Open(RequestForPage());
}

PanelRequest GoldenPass_ChristmasSystem::RequestForPage() {
  auto opened = [this](Object& panel) {
    Preferences::SetInt(kAutoPop, 1);
    Model().showStartPanel.SetValue(true);  // which may still wait for a quieter map: it is no news any more
    showPanel = panel.Get<GoldenPass_ChristmasPanel>();
    showPanel->InitPanel(endTime, false);
  };
  return RequestFor("GoldenPassPanel", opened, [this] { UnloadAssetBundle(true); });
}

void GoldenPass_ChristmasSystem::ShowTutorialPanel() {
  Panels::Show(RequestFor("GoldenPassTutorialPanel", [this](Object& panel) {
    panel.Get<PassTutorialPanel>()->Show(showPanel,
                                         ToName(GoldenPass_ChristmasPref::GOLDENPASS_CHRISTMAS_TOTURIALGUIDE));
  }));
}

void GoldenPass_ChristmasSystem::OnBuyGoldenPassClick() {
  if (Model().IsBought()) return;
  Panels::Show(RequestFor("GoldenPassShopPanel", nullptr, [this] {
    if (!Model().IsBought()) return;
    Panels::Show(RequestFor(kConfirmation, nullptr, [this] {
      if (showPanel) showPanel->RefreshBuyState();
    }));
  }));
}

// ----- the end

// The edition isn't settled before all is paid: after a kill the next map begins the end anew.
void GoldenPass_ChristmasSystem::ActivityShutDown() {
  BaseActivity::ActivityShutDown();
  // What its last levels have brought still counts.
  TierTask::CatchUp(Model());
  ItemPackage owed = Model().GetAllUnReachRewards();
  bool isRecent = (DateTimeExpend::Now() - endTime).TotalDays() < kDaysOfLastChance;
  bool isNextBeginning = BaseLaunchCondition::Of(activityName)->Judge().nowState == ActivityState::ACTIVE;
  if (isNextBeginning) {
    if (owed.GetItemCount() > 0)
      Rewards::Give(owed, nullptr, {.source = kSource, .title = "Reminder", .note = "ReminderText"});
  } else if (isRecent && Model().isComplete() && !Model().IsBought()) {
    KeepEnding();
    OfferLastChance();
  } else if (owed.GetItemCount() > 0 || (isRecent && Model().HasRewardClaim())) {
    KeepEnding();
    PopCompletePanel();
  }
}

// The end goes on once he has seen it. Without a store it doesn't open, and the next map asks again.
void GoldenPass_ChristmasSystem::OfferLastChance() {
  auto wasShown = std::make_shared<bool>(false);
  auto opened = [wasShown](Object& panel) {
    *wasShown = true;
    panel.Get<PassShopPanel>()->AsLastChance("GoldenPass_Christmas_Tip2");
  };
  auto closed = [this, wasShown] {
    if (!*wasShown) return;
    if (Model().IsBought()) PopMountUI(kConfirmation);
    PopCompletePanel();
  };
  OfferGate::AskOnce(RequestFor("GoldenPassShopPanel", opened, closed), PopupOrder::kEnd);
}

void GoldenPass_ChristmasSystem::PopCompletePanel() {
  auto opened = [](Object&) { SoundBase::Instance()->PlaySound(PassSounds::kOver); };
  AutoPopMountUI({}, PopupOrder::kEnd, "GoldenPassCompletePanel", opened, [this] {
    auto retrieve = [self = Ref(this)] { return self && self->Retrieve(); };
    ProcessManager::Instance().InsertRegister(kRetrieval, retrieve, nullptr, false, true);
  });
}

bool GoldenPass_ChristmasSystem::Retrieve() {
  ItemPackage needGet = Model().GetAllUnReachRewards();
  auto settle = [this] { ActivityRun::Settle(activityName); };
  Grant grant = Rewards::Credit(needGet, settle, kSource);
  if (needGet.GetItemCount() == 0) return false;
  ShowRetrievedRewards(grant, InstantiateTargetMountUI("GoldenPassRetriveTitle_Christmas"), kTitleHeight,
                       ProcessManager::Instance().EndOf(kRetrieval));
  return true;
}
