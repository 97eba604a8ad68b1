#include "events/indra/IndraActivity.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/EventReminder.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/panels/EventNotice.h"
#include "activities/shops/ShopButton.h"
#include "activities/tasks/TaskSystem.h"
#include "content/FirebaseRecordManager.h"
#include "economy/EventItems.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/core/WhileThere.h"
#include "events/indra/panels/IndraMainPanel.h"
#include "events/indra/rules/ExtraIndraModel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/UIGray.h"
#include "foundation/runtime/CoroutineManager.h"
#include "shop/Products.h"
#include "shop/offers/OfferGate.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

using Phase = ActivityDelayModule::Phase;

namespace {

constexpr float kRewardMultiple = 3;    // of the bought days
constexpr int kFirstOfferDay = 7;       // of the event, as the two below
constexpr int kFirstLastChanceDay = 8;  // until the frame's own on the last one
constexpr int kImportance = 200;
constexpr int kLateCoins = 3000;  // for more days that are paid when there are none

constexpr const char *kOffer = "Indra_ExtraShopPanel", *kShop = "Indra_ShopPanel", *kShopButton = "Indra_ShopButton";
constexpr const char* kHasToldEnd = "ExtraTime_IsOpenIndraEnd";
constexpr const char* kIsBack = "IsBackMapFromGame";

// By the event's template: an order needs no running event.
ActivityDelayModule& MoreDays() {
  return *BaseLaunchCondition::Of(IndraActivity::kName)->object->Get<IndraActivity>()->delayModule;
}

bool CanBuyMoreDays() {
  return !ExtraIndraModel::isLastLvComplete() && !MoreDays().HasBuyedDelay() && MoreDays().Now() != Phase::Over;
}

// A late order may find him in a level: there, too, all counts more from now on.
void TakeMoreDays(int) {
  MoreDays().ActiveBuyDelayTime();
  TaskSystem::Instance()->SetBuffOfEvent(IndraActivity::kName, kRewardMultiple);
  CoroutineManager::StartFrameDelayedCoroutine([] { ActivityManager::TryInitTargetActivity(IndraActivity::kName); });
}

}  // namespace

void IndraActivity::AddProducts() {
  using enum TotalItemType;
  auto room = [] { return CanBuyMoreDays() ? 1 : 0; };
  // No event's: a late order may find it away, since there was nothing left to do, and brings it back.
  EventItems::Add({.item = IndraExtraTime, .receive = TakeMoreDays, .room = room, .coinsWhenBought = kLateCoins});
  // It only shows that all counts more in those days.
  EventItems::Add({.item = IndraExtraRate,
                   .event = kName,
                   .receive = [](int) {},
                   .room = room,
                   .coinsWhenOver = 0,
                   .coinsWhenBought = 0});
  Products::Add(
      {.kind = ShopItemType::Indra_Extra_Time, .source = kName, .name = "Indra_MoreDays", .picture = "indra:Drum"});
}

// ----- its life

// Past the tasks and the offer he may still read, and take his prizes.
void IndraActivity::Init(DateTime start, DateTime end) {
  if (delayModule->Now() != Phase::Over) end = delayModule->EndForPlayer();
  SetTime(start, end);
  bool wantsMore = IsCanPopExtraIndraPanel() && ActivityRun::Load(activityName)->hasPlayed;
  if (!HasTime() && CountOnButton() == 0 && !wantsMore) return StayAway();
  ChainEvent::Init(start, end);
  delayModule->followTime = [this] { FollowTime(); };
  using enum TotalItemType;
  RewardManager::Instance().outsideIGetRewardFlyDictionary.RegistItemTypeConection(
      this, {IndraTaskFrag, IndraExtraTime, IndraExtraRate});
  if (StillCounts()) ShopButton::Mount(*this, kShopButton, endTime, [this] { OpenShop(); });
  ShowButton();
  PopUp();
}

int IndraActivity::nowAbleDay() const { return static_cast<int>((DateTimeExpend::Now() - startTime).TotalDays()) + 1; }

bool IndraActivity::HasTime() const {
  Phase phase = delayModule->Now();
  return phase == Phase::Usual || phase == Phase::Bought;
}

bool IndraActivity::StillCounts() { return !ExtraIndraModel::isLastLvComplete() && HasTime(); }

float IndraActivity::Factor() { return delayModule->HasBuyedDelay() ? kRewardMultiple : 1; }

// He may be on the map as the usual days end, or as he buys more.
void IndraActivity::FollowTime() {
  DateTime end = delayModule->EndForPlayer();
  if (end == endTime || delayModule->Now() == Phase::Over) return;
  SetTime(startTime, end);
  ShowButton();
  if (panelRef) panelRef->Init(*this);
}

// The fragments that his tasks still owe him fill chapters, and are gone with that.
ItemPackage IndraActivity::ClaimLeft() {
  int fragments = owed.GetItemNum(TotalItemType::IndraTaskFrag);
  owed.RemoveItem(TotalItemType::IndraTaskFrag, -1);
  return ExtraIndraModel::ClaimAll(fragments);
}

// ----- what comes by itself

void IndraActivity::PopUp() {
  int day = nowAbleDay();
  bool isUsual = StillCounts() && delayModule->Now() == Phase::Usual && !delayModule->HasBuyedDelay();
  bool isLastDay = DateTimeExpend::Now().Date() >= endTime.Date();
  bool mayCall = IsUpdateShown() && EventReminder::Due(activityName, endTime) != EventReminder::Popup::None;
  if (isUsual && day >= kFirstLastChanceDay && !isLastDay && mayCall) {
    auto show = [this](EventNotice& notice) {
      notice.Show(popups, {EventNotice::Hour::Sunset, row.title, Word("LastChance"), "PLAY", ItemPackage(), endTime});
      EventReminder::NoteShown(activityName);
    };
    auto closed = [this](bool isAccepted) {
      if (isAccepted) EnterActivity();
    };
    ActivityManager::AutoPopMountLimitedUI(EventNotice::Request(*this, "IndraLastChance", show, closed), {0},
                                           PopupOrder::kNews + 1);
  }

  if (!IsCanPopExtraIndraPanel()) return;
  PanelRequest offer = RequestFor(kOffer, [this](Object& panel) { ShowExtraPanel(panel); });
  if (StillCounts()) return OfferGate::Ask(std::move(offer), {1}, kImportance);
  if (Preferences::Has(kHasToldEnd)) return OfferGate::Ask(std::move(offer), {0}, kImportance);
  offer.opened = [opened = offer.opened](Object& panel) {
    Preferences::SetInt(kHasToldEnd, 1);
    opened(panel);
  };
  OfferGate::AskOnce(std::move(offer), PopupOrder::kNews);
}

// ----- its buttons

int IndraActivity::CountOnButton() {
  return chain.needPlayFullFill() || ExtraIndraModel::CanFill() || ExtraIndraModel::CheckIfHasLvReward() ? 1 : 0;
}

// Grey while it only leads to the offer.
void IndraActivity::ShowButton() {
  MountOwnButton();
  ActivityMapUI* button = GetMapButton();
  if (!button) return;
  button->countDownOverAction = WhileThere(this, [this] { FollowTime(); });
  HasTime() ? UIGray::Recovery(button->bodyImg.Get()) : UIGray::SetUIGray(button->bodyImg.Get());
}

ActivityTabLook IndraActivity::GetTabLook() {
  if (!LeadsToOffer()) return ChainEvent::GetTabLook();
  ActivityTabLook look = row.Look();
  look.note = "Indra_MoreDays";
  return look;
}

std::string IndraActivity::EndNote() {
  return IsCanPopExtraIndraPanel() ? "Indra_MoreDaysNote" : ChainEvent::EndNote();
}

// ----- its panels

// Also for a prize that a level has brought him.
bool IndraActivity::WantsPage(bool isBack) {
  bool hasPrize = chain.needPlayFullFill() && Preferences::GetInt(kIsBack) == 1;
  return (isBack || hasPrize) && !ExtraIndraModel::isLastLvComplete();
}

PanelRequest IndraActivity::RequestForPage() {
  auto show = [this](Object& panel) {
    Preferences::SetInt(kIsBack, 0);
    panelRef = panel.Get<IndraMainPanel>();
    panelRef->Init(*this);
  };
  return RequestFor(opens, show, [this] { RenewBadge(); });
}

void IndraActivity::Open() {
  if (LeadsToOffer()) return OpenExtraPanel();
  Panels::Open(RequestForPage());
}

bool IndraActivity::LeadsToOffer() { return !HasTime() && !HasPrize() && IsCanPopExtraIndraPanel(); }

bool IndraActivity::IsCanPopExtraIndraPanel() { return nowAbleDay() >= kFirstOfferDay && CanBuyMoreDays(); }

void IndraActivity::OpenExtraPanel() {
  PopMountUI(kOffer, [this](Object& panel) { ShowExtraPanel(panel); });
}

void IndraActivity::ShowExtraPanel(Object& panel) {
  panel.GetBelow<CountDownBar>()->CountTo(delayModule->DelayPostEndTime());
}

void IndraActivity::OpenShop() {
  PopShop(kShop, nullptr, [fill = FillChapter()] { MenuShop::Instance()->RewardPanel().WhenFree(fill); });
}

void IndraActivity::OpenWheel() { HubFeatures::openWheel({.kind = TurntableType::Indra, .closed = FillChapter()}); }

std::function<void()> IndraActivity::FillChapter() {
  return WhileThere(this, [this] {
    if (panelRef) panelRef->CheckIfLevelUp();
  });
}

// ----- fragments

Object* IndraActivity::ItemCounter() { return panelRef ? panelRef->featherHitArea.Get() : nullptr; }

void IndraActivity::ShowArrived(int count) {
  bool isEarned = panelRef && panelRef->IsPaying();
  if (!isEarned) {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Indra_Pack_Purchase,
                                             {"ItemCount", ExtraIndraModel::GetSurplusFrags()});
  }
  if (panelRef) return panelRef->ShowArrivedFrags();
  ChainEvent::ShowArrived(count);
  Open();
}
