// An event's usual popups. Each counts as seen when it was shown, a welcome with a gift in the gift's own save.
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/BaseActivity.h"
#include "activities/frame/EventReminder.h"
#include "activities/panels/EventNotice.h"
#include "activities/panels/EventRules.h"
#include "activities/panels/SharedPanel.h"
#include "content/bundles/AssetBundleManager.h"
#include "economy/EventItems.h"
#include "economy/RetrieveManager.h"
#include "economy/Rewards.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/Balance.h"
#include "ui/shell/panels/NextPopup.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

using Hour = EventNotice::Hour;
using enum EventReminder::Popup;

constexpr int kLastCallImportance = PopupOrder::kNews - 5;  // behind all that begins
constexpr double kFarewellDays = 7;  // who comes later after the end isn't told of it, but for coins
constexpr double kAtOnce = 0.001;    // seconds before what he gets flies

}  // namespace

bool TimedActivity::RegisterShowUpdate() {
  if (popups.picture.empty() || !HasMoreToDo()) return false;
  return ActivityManager::AutoPopMountUI(WelcomeRequest(false), {}, PopupOrder::kNews);
}

PanelRequest TimedActivity::WelcomeRequest(bool leadsToPage) {
  ItemPackage gift = ItemPackage::Promised(popups.gift);
  bool hasGift = gift.GetItemCount() > 0;
  auto show = [=, this](EventNotice& notice) {
    notice.Show(popups,
                {Hour::Morning, row.title, Word("Welcome"), hasGift ? "CLAIM" : "PLAY", gift, ActivityEndTime()});
    notice.AddCallback(WhileThere(this, [=, this] {
      if (hasGift)
        Rewards::Give(gift, [this] { MarkUpdateShown(); },
                      {.source = activityName, .quickGet = kAtOnce, .done = HoldNextPopup()});
      AfterWelcome();
    }));
  };
  auto closed = [=, this](bool isAccepted) {
    if (leadsToPage && IsInTime()) return Open();  // also when the welcome couldn't be shown
    if (isAccepted && (!hasGift || popups.giftOpensPage)) OpenIfInTime();
  };
  PanelRequest request = EventNotice::Request(*this, activityName + "Welcome", show, closed);
  request.wanted = [self = Ref(this)] { return self && !self->IsUpdateShown(); };
  request.isUrgent = hasGift;
  return request;
}

// A welcome that has waited for a quieter map: its gift comes before the first look at the page.
bool TimedActivity::IsGiftDue() { return !popups.picture.empty() && !IsUpdateShown() && HasMoreToDo(); }

void TimedActivity::CallBack() {
  EventReminder::Popup due = EventReminder::Due(activityName, endTime);
  if (popups.picture.empty() || !IsUpdateShown() || due == None || !HasMoreToDo()) return;
  auto show = [=, this](EventNotice& notice) {
    int owned = EventItems::Owned(iconType);
    notice.Show(
        popups,
        {due == Reminder ? Hour::Morning : Hour::Sunset, row.title, Word(due == Reminder ? "Reminder" : "LastChance"),
         "PLAY", due == Reminder && owned > 0 ? ItemPackage{{iconType, owned}} : ItemPackage(), ActivityEndTime()});
    EventReminder::NoteShown(activityName);
  };
  auto closed = [this](bool isAccepted) { isAccepted ? OpenIfInTime() : UnloadAssetBundle(true); };
  PanelRequest request = EventNotice::Request(*this, activityName + "Call", show, closed);
  request.wanted = [self = Ref(this)] { return self && self->IsInTime() && self->HasMoreToDo(); };
  if (due == Reminder) {
    request.postponed = nullptr;  // it says nothing new: his button doesn't call for that
    ActivityManager::AutoPopMountLimitedUI(std::move(request), {popups.reminderReturn}, PopupOrder::kNews);
  } else {
    ActivityManager::AutoPopMountUI(std::move(request), {}, kLastCallImportance);
  }
}

void TimedActivity::ShowRules() {
  auto show = [this](Object& panel) { panel.Get<EventRules>()->Show(popups); };
  Panels::Open(SharedPanelFor(*this, "Activities/EventRules", activityName + "Rules", show));
}

// ----- the end

// A welcome of mere words would come too late by now.
void TimedActivity::NotePlayed() {
  if (!popups.picture.empty() && popups.gift.empty() && !IsUpdateShown()) MarkUpdateShown();
  std::optional<ActivityRun> run = ActivityRun::Load(activityName);
  if (run && !run->hasPlayed) ActivityRun::Change(activityName, [](ActivityRun& saved) { saved.hasPlayed = true; });
}

// What its last levels have won is still in the journal. An item that lasts joins its count; any other becomes coins
// with what is left of it, however late he comes. Those of the journal were won in time: they bring what any late gift
// does.
void TimedActivity::SayFarewell() {
  const EventItem& item = EventItems::Of(iconType, activityName);
  int won = RetrieveManager::Instance().Pending().GetItemNum(iconType), left = 0, coins = 0;
  Grant grant;
  bool isOwn = item.event == activityName, lasts = item.isLasting && !IsLastRun();
  if (isOwn && lasts && won > 0) {
    Preferences::Together save;
    item.Add(won);
    RetrieveManager::Instance().ComfirmItems(iconType, -1, -1);
  } else if (isOwn && !lasts) {
    auto wonWorth = item.coinsWhenLate > item.coinsWhenOver ? &EventItem::coinsWhenLate : &EventItem::coinsWhenOver;
    int owned = item.coinsWhenOver > 0 ? item.Owned() : 0;
    left = Balance::Sum(owned, won);
    coins = Balance::Sum(item.CoinsFor(owned, &EventItem::coinsWhenOver), item.CoinsFor(won, wonWorth));
    grant = Rewards::Credit(ItemPackage(coins), [&] {
      Balance::Set(item.Key(), 0);
      RetrieveManager::Instance().ComfirmItems(iconType, -1, -1);
    });
  }

  std::optional<ActivityRun> run = ActivityRun::Load(activityName);
  bool isLongAgo = (DateTimeExpend::Now() - endTime).TotalDays() >= kFarewellDays;
  bool isMissed = run && run->hasPlayed && !isLongAgo;
  bool hasBundle = assetBundleName.empty() || AssetBundleManager::Instance().CheckAssetPackAvailable(assetBundleName);
  if (popups.picture.empty() || !hasBundle || !SaysFarewell() || !(isMissed || coins > 0)) return;
  // Now: before this is shown, the next run may begin, and a chain's next task bring another icon.
  ItemPackage items = coins > 0 ? ItemPackage{{iconType, left}, {TotalItemType::Coin, coins}} : ItemPackage();
  // Who comes a year later mustn't read "See you next winter".
  std::string words = Word(coins > 0 && (IsLastRun() || isLongAgo) ? "Leftovers" : "Over");
  auto show = [=, this](EventNotice& notice) {
    notice.Show(popups, {Hour::Night, row.title, words, coins > 0 ? "CLAIM" : "OK", items});
    // Once, also when its end takes several maps.
    ActivityRun::Change(activityName, [](ActivityRun& saved) { saved.hasPlayed = false; });
  };
  auto closed = [=, this](bool) {
    if (coins > 0) MenuShop::Instance()->ShowReward(grant, {.quickGet = kAtOnce, .done = HoldNextPopup()});
    UnloadAssetBundle(true);
  };
  PanelRequest request = EventNotice::Request(*this, activityName + "Farewell", show, closed);
  request.mayWait = false;                      // no later map has this word
  request.wanted = [self = Ref(this), coins] {  // not beside the welcome of its next run
    return self && (coins > 0 || !Activities::IsRunning(self->activityName));
  };
  ActivityManager::AutoPopMountUI(std::move(request), {}, PopupOrder::kOnlyNow);
}
