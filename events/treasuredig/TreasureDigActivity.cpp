#include "events/treasuredig/TreasureDigActivity.h"

#include "activities/frame/AnniversaryEndTime.h"
#include "activities/frame/LaunchCondition.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/RewardReport.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "events/treasuredig/panels/DigNotice.h"
#include "events/treasuredig/panels/TreasureDigGame.h"
#include "events/treasuredig/panels/TreasureSaleManager.h"
#include "events/treasuredig/rules/DigReminder.h"
#include "events/treasuredig/rules/DigSale.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "events/treasuredig/rules/DigTables.h"
#include "events/treasuredig/rules/TreasureDigActivityPref.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/player/LoginJson.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/CommonSettingPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kWelcomeShovels = 10;
constexpr int kReminderReturn = 5;  // from a level to the map, counted each day
constexpr int kNoticeImportance = 200, kLastChanceImportance = 195;
constexpr double kFarewellDays = 7;  // who comes later after the end isn't told of it
constexpr double kAtOnce = 0.001;    // seconds before the welcome's shovels fly

// Templates. The first three come in both skins.
constexpr const char* kHowToPlay = "TreasureDigGamePlay";
constexpr const char* kNotice = "TreasureDigUpdateMessage";
constexpr const char* kLastChance = "TreasureDigEndTimer";
constexpr const char* kSale = "TreasureDigArchaeologySale";

}  // namespace

// ----- its life

void TreasureDigActivity::Wake() {
  MapConflictActivity::Wake();
  for (DependencyUI& piece : UIPanels) piece.uiName = Skinned(piece.uiName);
  row.icon = Skinned(row.icon);
  if (type == kSea) row.title = "SEA TREASURE";
}

void TreasureDigActivity::Init(DateTime start, DateTime end) {
  BeginPeriod([this] { ClearProgress(); });
  MapConflictActivity::Init(start, end);
  LoginJson::NewDayActionRegister(activityName, DigReminder::StartDay);
  PopMapPanel();
}

void TreasureDigActivity::ActivityShutDown() {
  if (IsInTime()) return;
  ClearProgress();
  if ((DateTimeExpend::Now() - endTime).TotalDays() < kFarewellDays) MapConflictActivity::ActivityShutDown();
}

void TreasureDigActivity::ActivityReset() {
  MapConflictActivity::ActivityReset();
  DigSale::RenewLevelNum();
}

// Shovels that are left over are lost.
void TreasureDigActivity::ClearProgress() {
  ClearEnumLocalData<TreasureDigActivityPref>();
  ActivityReset();
}

// ----- popups that come by themselves

bool TreasureDigActivity::RegisterShowUpdate() {
  return AutoPopMountUI({}, kNoticeImportance, Skinned(kNotice), [this](Object& panel) {
    DigNotice& notice = *panel.Get<DigNotice>();
    notice.ShowWelcome(endTime, kWelcomeShovels);
    notice.AddCallback(WhileThere(this, [this] { GiveWelcomeGift(); }));
  });
}

void TreasureDigActivity::GiveWelcomeGift() {
  ItemPackage gift{{iconType, kWelcomeShovels}};
  Rewards::Give(gift, [this] { MarkUpdateShown(); }, {.quickGet = kAtOnce});
  ReportReward(gift, "TreasureDig");
  TreasureDigGame::usingGuide = true;
  isImmediateEnterLog = true;
}

void TreasureDigActivity::PopMapPanel() {
  using enum DigReminder::Popup;
  DateTime now = DateTimeExpend::Now();
  DigReminder::Popup due = DigReminder::TakeDue((now - startTime).Days(), (endTime - now).TotalHours());
  auto unload = [this] { UnloadAssetBundle(true); };
  if (due == Reminder) {
    auto show = [this](Object& panel) {
      panel.Get<DigNotice>()->ShowReminder(endTime, DigShovels::Owned());
      DigReminder::NoteShown(Reminder);
    };
    AutoPopMountUILimited({kReminderReturn}, kNoticeImportance, Skinned(kNotice), show, unload);
  } else if (due != None) {
    auto show = [this, due](Object& panel) {
      panel.Get<AnniversaryEndTime>()->InitTargetTime(endTime);
      DigReminder::NoteShown(due);
    };
    AutoPopMountUI({}, kLastChanceImportance, Skinned(kLastChance), show, unload);
  }
}

// ----- the board, and what opens over it

void TreasureDigActivity::Open() {
  GameInfoManager::Instance().AddGameTempData("StartLevelDelta", 0);
  auto show = [this](Object& panel) {
    treasureDigPanel = panel.Get<TreasureDigGame>();
    treasureDigPanel->InitSelf(*this);
    ReportVisit();
  };
  PanelRequest request = RequestFor(Skinned(opens), show, [this] { DestroyPanel(); });
  request.process = ProcessType::TreasureDigGame;
  Panels::Open(std::move(request));
}

void TreasureDigActivity::ReportVisit() const {
  if (isImmediateEnterLog) FirebaseInit::RecordMessageByEvent("TreasureDig_Enter_Immediate");
  PlayerPrefLink<bool> isFirstVisit(TreasureDigActivityPref::TREASUREDIG_FIREBASERECORD);
  if (!isFirstVisit.GetValue(true)) return;
  isFirstVisit.SetValue(false);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Activity_User_JoinIn,
                                           {"ActivityName", activityName});
}

void TreasureDigActivity::DestroyPanel() {
  Destroy(Ref(FindPanel(Skinned(kHowToPlay))));
  RenewBadge();
  MenuManager::Instance()->ChangeUISidePanelShow(true, true);
  UnloadAssetBundle(true);
}

void TreasureDigActivity::ShowGamePlay() {
  PopMountUI(Skinned(kHowToPlay), [](Object& panel) { panel.Get<CommonSettingPanel>()->ShowPanel(true); });
}

void TreasureDigActivity::OpenTreasureSalePanel() {
  SetHasLoadShopPrice();
  PopMountUI(kSale, [](Object& panel) {
    TreasureSaleManager& sale = *panel.Get<TreasureSaleManager>();
    sale.InitSalePanel(DigTables::GetPackData(DigSale::Level()), DigSale::Level());
    sale.ShowSalePanel();
  });
}

// The shop has saved the goods and the buyer's rank by now.
void TreasureDigActivity::BuyPackageSuccess(int) {
  if (Object* sale = FindPanel(kSale)) sale->Get<TreasureSaleManager>()->QuitPanel(true);
}

// ----- shovels

std::string TreasureDigActivity::ShovelIcon() {
  const auto* dig = instance() ? instance() : BaseLaunchCondition::Of(kName)->object->Get<TreasureDigActivity>();
  return dig->type == kSea ? "贝壳" : "shavel";
}

Object* TreasureDigActivity::ItemCounter() {
  return treasureDigPanel ? treasureDigPanel->targetShovel.Get() : nullptr;
}

void TreasureDigActivity::ShowArrived(int count) {
  treasureDigPanel ? treasureDigPanel->ShowArrivedShovels(count) : MapConflictActivity::ShowArrived(count);
}
