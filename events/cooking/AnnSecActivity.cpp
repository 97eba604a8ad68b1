#include "events/cooking/AnnSecActivity.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityRun.h"
#include "activities/panels/EventNotice.h"
#include "activities/shops/ActivityShop.h"
#include "content/FirebaseRecordManager.h"
#include "economy/RetrieveManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/core/WhileThere.h"
#include "events/cooking/panels/AnnSecGamePanel.h"
#include "events/cooking/panels/AnnSecRewardPanel.h"
#include "events/cooking/panels/ChestAnnSec.h"
#include "events/cooking/rules/CookBook.h"
#include "events/cooking/rules/Pantry.h"
#include "events/cooking/tables/CookingTables.h"
#include "foundation/runtime/DelegateX.h"
#include "shop/offers/OfferPanel.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/panels/Panels.h"

using Phase = ActivityDelayModule::Phase;

namespace {

constexpr int kMaterialsPriority = 8000, kEndImportance = 300;
constexpr double kMaterialsStand = 1;  // seconds, before they fly
constexpr const char *kEndShown = "AnnSecFirstEndPanel", *kVisited = "AnnSecFirebaseRecord";
constexpr const char* kLink = "DynamicLink_Thanksgiving";

}  // namespace

// ----- its life

void AnnSecActivity::Init(DateTime start, DateTime) {
  if (delayModule->Now() == Phase::Over) return StayAway();
  popups.gift = Orbis::Config::FoodMaterialsTemplateManager::Instance().GetInitialMaterials().GetItems();
  MapConflictActivity::Init(start, delayModule->EndForPlayer());
  delayModule->followTime = [this] { FollowTime(); };

  std::vector<TotalItemType> flying(Pantry::kMaterials.begin(), Pantry::kMaterials.end());
  for (const Pantry::Pack& pack : Pantry::kPacks) flying.push_back(pack.type);
  RewardManager::Instance().outsideIGetRewardFlyDictionary.RegistItemTypeConection(this, flying);
  QueueMaterials();
  AnnounceEnd();
  CheckDynamicLink();
}

// He may be on the map as the usual days end, or as he buys something.
void AnnSecActivity::FollowTime() {
  if (delayModule->Now() == Phase::Over) return;
  SetTime(startTime, delayModule->EndForPlayer());
  if (ActivityMapUI* button = GetMapButton()) button->Init(endTime);
  RenewBadge();
  if (gamePanel) gamePanel->RenewBars();
}

void AnnSecActivity::AfterWelcome() {
  RenewBadge();
  Open();
}

bool AnnSecActivity::IsCooking() const {
  Phase phase = delayModule->Now();
  return phase == Phase::Usual || phase == Phase::Bought;
}

// In the days of the offer the row leads to that.
ActivityTabLook AnnSecActivity::GetTabLook() {
  ActivityTabLook look = row.Look();
  if (!IsCooking()) look.note = "AnnSec_MoreDays";
  return look;
}

std::string AnnSecActivity::EndNote() {
  return delayModule->Now() == Phase::Offer ? "AnnSec_End" : MapConflictActivity::EndNote();
}

void AnnSecActivity::AnnounceEnd() {
  if (IsCooking() || !IsUpdateShown() || Preferences::Has(kEndShown)) return;
  auto show = [this](EventNotice& notice) {
    notice.Show(popups, {EventNotice::Hour::Night, row.title, "AnnSec_End", "AnnSec_MoreDays", {}, endTime});
    Preferences::Together together;
    Preferences::SetInt(kEndShown, 1);
    // That was the farewell, unless he plays on.
    ActivityRun::Change(activityName, [](ActivityRun& run) { run.hasPlayed = false; });
  };
  auto closed = [this](bool isAccepted) {
    if (isAccepted) ShowExtraExtendShopPanel();
  };
  ActivityManager::AutoPopMountUI(EventNotice::Request(*this, "AnnSecEndPanel", show, closed), {}, kEndImportance);
}

void AnnSecActivity::CheckDynamicLink() {
  if (Preferences::GetInt(kLink) != 1) return;
  auto open = [this] {
    Preferences::Delete(kLink);
    EnterActivity();
    return false;
  };
  ProcessManager::Instance().Register("DynamicLinkOpenActivity", open, 0);
}

// ----- its panels

void AnnSecActivity::Open() {
  if (!IsCooking()) return ShowExtraExtendShopPanel();
  auto show = [this](Object& panel) {
    CloseAtEnd(panel);
    gamePanel = panel.Get<AnnSecGamePanel>();
    gamePanel->InitPanel(*this);
    ReportVisit();
  };
  PopMountUI(opens, show, [this] { RenewBadge(); });
}

void AnnSecActivity::ReportVisit() const {
  if (Preferences::Has(kVisited)) return;
  Preferences::SetInt(kVisited, 1);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Activity_User_JoinIn,
                                           {"ActivityName", activityName});
}

void AnnSecActivity::ShowExtraExtendShopPanel() {
  PopMountUI("AnnSec_ExtraDelayShopPanel", [this](Object& panel) {
    panel.GetBelow<CountDownBar>()->CountTo(endTime);
    panel.Get<OfferPanel>()->ended = [self = Ref(this)](OfferPanel::End end) {
      if (self && end == OfferPanel::End::Bought) self->Open();
    };
  });
}

void AnnSecActivity::OpenShop() {
  PopShop("AnnSecActivityShop",
          [this](Object& panel) { panel.Get<ActivityShop>()->OfferByRank(FestivalGoods::kBaskets, endTime); });
}

void AnnSecActivity::ShowDoubleShopPanel() { PopShop("AnnSec_DoubleShopPanel"); }

void AnnSecActivity::ShowProgressPanel() {
  PopMountUI("AnnSecProgress", [](Object& panel) { panel.Get<AnnSecRewardPanel>()->Init(); });
}

void AnnSecActivity::ClosePage() {
  if (gamePanel) gamePanel->CloseObj();
}

// ----- packs

void AnnSecActivity::ShowMaterials(Action done) {
  Pantry::Delivery delivery = Pantry::Unseen();
  if (showsMaterials || delivery.materials.GetItemCount() == 0) return DelegateX::InvokeSafely(done);
  showsMaterials = true;
  auto landed = WhileThere(this, [=, this] {
    showsMaterials = false;
    Pantry::NoteSeen(delivery);
    RenewBadge();
    if (gamePanel) gamePanel->RenewBars();
    DelegateX::InvokeSafely(done);
  });
  MenuShop::Instance()->RewardPanel().WhenFree(WhileThere(this, [=, this] {
    Object* chest = InstantiateTargetMountUI("Chest_AnnSec");
    chest->Get<ChestAnnSec>()->SetSize(delivery.size);
    MenuShop::Instance()->ShowInChest({delivery.materials, {}, {}},
                                      {.chest = chest, .waitTimeToShow = kMaterialsStand, .useShineImage = false},
                                      landed);
  }));
}

void AnnSecActivity::QueueMaterials() {
  if (Pantry::Unseen().materials.GetItemCount() == 0) return;
  auto open =
      WhileThere(this, [this] { ShowMaterials(ProcessManager::Instance().EndOf(ProcessType::MaterialUnpack)); });
  ProcessManager::Instance().Register(ProcessType::MaterialUnpack, open, kMaterialsPriority, false);
}

int AnnSecActivity::CountOnButton() { return IsCooking() && CookBook::IsAnyAvaliable() ? 1 : 0; }

void AnnSecActivity::RenewBadge() {
  MapConflictActivity::RenewBadge();
  if (ActivityMapUI* button = GetMapButton()) button->countDownOverAction = WhileThere(this, [this] { FollowTime(); });
}

bool AnnSecActivity::SynGetIconItem(int count) {
  NotePlayed();
  Rewards::Credit({{iconType, count}}, [&] { RetrieveManager::Instance().ComfirmItems(iconType, count, -1); });
  QueueMaterials();
  return true;
}

Object* AnnSecActivity::ItemCounter() { return gamePanel ? gamePanel->findMoreButton.Get() : nullptr; }

void AnnSecActivity::ShowArrived(int count) {
  MapConflictActivity::ShowArrived(count);
  ShowMaterials();  // of a pack among them
}
