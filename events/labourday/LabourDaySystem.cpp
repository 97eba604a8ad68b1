#include "events/labourday/LabourDaySystem.h"

#include "activities/shops/ActivityShop.h"
#include "activities/shops/ShopButton.h"
#include "activities/tasks/TaskInfoManager.h"
#include "content/FirebaseRecordManager.h"
#include "economy/RewardManager.h"
#include "events/labourday/panels/LabourDayGamePanelManager.h"
#include "events/labourday/rules/Hammers.h"
#include "foundation/data/DateTimeExpend.h"
#include "level/plan/DifficultyWorth.h"
#include "shop/Products.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kDoubleRate = 2;
constexpr int kTipReturn = 5;
constexpr const char *kShop = "LabourDayShopPanel", *kFinalRewardTip = "LabourDayFinalRewardTipPanel";

void FillFinalRewardTip(Object& panel) {
  panel.GetBelow<ModuleItemSlotPanel>()->InitItemSlotPanel(RewardManager::AsPaidNow(Hammers::GetCompleteReward()));
}

using enum ShopItemType;
constexpr std::array kKinds{LabourDaySmallPackage, LabourDayMediumPackage, LabourDayBigPackage};

void ReportPurchase(size_t size) {
  using enum FirebaseRecordManager::RecordType;
  constexpr std::array kRecords{LabourDay_Small_Package, LabourDay_Medium_Package, LabourDay_Big_Package};
  FirebaseRecordManager::RecordDataByEvent(kRecords[size], {"Describe", "success_buy"});
}

}  // namespace

void LabourDaySystem::AddProducts() {
  for (size_t size = 0; size < kKinds.size(); ++size)
    Products::Add({.kind = kKinds[size],
                   .source = kName,
                   .afterPurchase = [size] { ReportPurchase(size); },
                   .name = "LabourDay_Pack",
                   .picture = "labourday:Crane"});
}

void LabourDaySystem::Init(DateTime start, DateTime end) {
  TaskInfoManager::hardLevelRate.Set(DifficultyWorth(LevelDifficult::HARD));
  TaskInfoManager::heroicLevelRate.Set(DifficultyWorth(LevelDifficult::HEROIC));
  ChainEvent::Init(start, end);  // its icons tell these rates
  RewardManager::Instance().outsideIGetRewardFlyDictionary.RegistItemTypeConection(this,
                                                                                   {TotalItemType::LabourDayHammer});
  ShopButton::Mount(*this, "LabourDayShopEntrance", endTime, [this] { OpenLabourDayShopPanel(); });
  PopUp();
}

void LabourDaySystem::AfterWelcome() { Hammers::ReportMission(0); }

float LabourDaySystem::Factor() { return chain.CheckIsInDouble() > 0 ? kDoubleRate : 1; }

// On a day that counts double he hears of it, on others of the last prize.
void LabourDaySystem::PopUp() {
  DateTime today = DateTimeExpend::Now().Date();
  if (today == startTime.Date() || today == endTime.Date() || Hammers::IsFinalRewardGet()) return;
  if (chain.CheckIsInDouble() < 1) {
    AutoPopMountUILimited({kTipReturn}, PopupOrder::kNotice, kFinalRewardTip, FillFinalRewardTip);
  } else if (!chain.isComplete()) {
    AutoPopMountUILimited({chain.CheckIsInDouble()}, PopupOrder::kNotice, "LabourDayDouble",
                          [this](Object& panel) { panel.GetBelow<CountDownBar>()->CountTo(chain.DoubleEndTime()); });
  }
}

// Who has earned all hammers gets the last prize, built or not.
ItemPackage LabourDaySystem::ClaimLeft() {
  bool isEarned = Hammers::GetUnlockHammerNum(chain) == Hammers::constructionAmount && !Hammers::IsFinalRewardGet();
  if (!isEarned) return {};
  Hammers::SetFinalRewardGetData();
  return Hammers::GetCompleteReward();
}

bool LabourDaySystem::CheckHaveAvailableHammer() {
  return Hammers::GetUnusedHammerNum(chain) > 0 || chain.needPlayFullFill();
}

int LabourDaySystem::CountOnButton() { return CheckHaveAvailableHammer() ? 1 : 0; }

void LabourDaySystem::Open() {
  auto show = [this](Object& panel) {
    labourDayGamePanel = panel.Get<LabourDayGamePanelManager>();
    labourDayGamePanel->OnOpen(*this);
  };
  PopMountUI(opens, show, [this] { RenewBadge(); });
}

Object* LabourDaySystem::ItemCounter() { return labourDayGamePanel ? labourDayGamePanel->LastHammer() : nullptr; }

void LabourDaySystem::ShowFinalRewardTipPanel() { PopMountUI(kFinalRewardTip, FillFinalRewardTip); }

void LabourDaySystem::OpenLabourDayShopPanel() {
  PopMountUI(kShop, [this](Object& panel) { panel.Get<ActivityShop>()->OfferByRank(kKinds, endTime); });
}
