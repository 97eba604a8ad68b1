#include "events/hattrick/HatTrickActivity.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/panels/EventNotice.h"
#include "engine/core/WhileThere.h"
#include "events/hattrick/rules/HatLadder.h"
#include "foundation/data/DateTimeExpend.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kSeasonDays = 7, kOfferImportance = 100;
constexpr int kEagerDays = 10;  // the pack is offered at a day's first return to the map, later at its second
constexpr const char* kHasFreeHat = "HatTrick_GiveHat";          // it comes once, not every year
constexpr const char* kOwesNotice = "HatTrickOwesSeasonNotice";  // who has played the first season hears of the second

}  // namespace

// ----- its life

void HatTrickActivity::Init(DateTime start, DateTime end) {
  SetTime(start, end);
  if (IsUpdateShown()) AfterWelcome();  // also when he was killed right after it
  if (Preferences::Has(kHasFreeHat)) popups.gift.clear();
  TurnSeason();
  CollectingEvent::Init(start, end);
  if (ActivityMapUI* button = GetMapButton()) {
    button->countDownOverAction = WhileThere(this, [this] { StartRoutine(GoIntoSecondSeason()); });
    button->Init(SeasonEnd());
  }
  AnnounceSeason();
  if (!HasMoreToDo()) return;  // hats would be of no use
  bool isLate = (DateTimeExpend::Now() - startTime).Days() > kEagerDays;
  OfferGate::Ask(RequestForPack(), {isLate ? 2 : 1}, kOfferImportance);
}

void HatTrickActivity::AfterWelcome() {
  Preferences::SetInt(kHasFreeHat, 1);
  Preferences::Save();
}

DateTime HatTrickActivity::SeasonEnd() const {
  DateTime first = startTime.AddDays(kSeasonDays);
  return DateTimeExpend::Now() < first ? first : endTime;
}

void HatTrickActivity::TurnSeason() {
  if (DateTimeExpend::Now() < startTime.AddDays(kSeasonDays) || HatLadder::IsSecondSeason()) return;
  Preferences::Together together;
  if (IsUpdateShown()) Preferences::SetInt(kOwesNotice, 1);
  HatLadder::BeginSecondSeason();
}

// Who is in the theatre then finishes his play.
Routine HatTrickActivity::GoIntoSecondSeason() {
  co_await Until([this] { return !page; });
  TurnSeason();
  RenewBadge();
  if (IsInTime()) GetMapButton()->Init(SeasonEnd());
}

void HatTrickActivity::AnnounceSeason() {
  if (!Preferences::Has(kOwesNotice)) return;
  auto show = [this](EventNotice& notice) {
    Preferences::Delete(kOwesNotice);
    Preferences::Save();
    notice.Show(popups, {EventNotice::Hour::Morning, row.title, "HatTrick_SecondSeason", "OK", {}, endTime});
  };
  ActivityManager::AutoPopMountUI(EventNotice::Request(*this, "HatTrickSeason", show), {}, PopupOrder::kNews);
}

// ----- its panels

// Who has won the first season comes back for the second.
ActivityTabLook HatTrickActivity::GetTabLook() {
  if (HasMoreToDo() || HatLadder::IsSecondSeason()) return CollectingEvent::GetTabLook();
  ActivityTabLook look = row.Look();
  look.note = "HatTrick_NextSeason";
  return look;
}

void HatTrickActivity::Open() {
  TurnSeason();
  CollectingEvent::Open();
}

void HatTrickActivity::ShowOverPage(const std::string& name, AfterCreate afterCreate) {
  Panels::Show(RequestFor(name, std::move(afterCreate)));
}

void HatTrickActivity::OpenSources() { PopMountUI("HatTrickSourcePanel"); }
