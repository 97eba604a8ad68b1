#include "events/hattrick/HatTrickActivity.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/panels/EventNotice.h"
#include "engine/core/WhileThere.h"
#include "engine/text/Text.h"
#include "events/hattrick/panels/HatTrickMainPanel.h"
#include "events/hattrick/rules/HatLadder.h"
#include "foundation/data/DateTimeExpend.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kSeasonDays = 7, kNoticeImportance = 200, kOfferImportance = 100;
constexpr int kEagerDays = 10;  // the pack is offered at a day's first return to the map, later at its second
constexpr const char* kShop = "HatTrickShopPanel";
constexpr const char* kHasFreeHat = "HatTrick_GiveHat";          // it comes once, not every year
constexpr const char* kOwesNotice = "HatTrickOwesSeasonNotice";  // who has played the first season hears of the second

}  // namespace

// ----- its life

void HatTrickActivity::Init(DateTime start, DateTime end) {
  SetTime(start, end);
  if (IsUpdateShown()) AfterWelcome();  // also when he was killed right after it
  if (Preferences::Has(kHasFreeHat)) popups.gift.clear();
  TurnSeason();
  MapConflictActivity::Init(start, end);
  if (ActivityMapUI* button = GetMapButton()) {
    button->countDownOverAction = WhileThere(this, [this] { StartRoutine(GoIntoSecondSeason()); });
    button->Init(SeasonEnd());
  }
  AnnounceSeason();
  bool isLate = (DateTimeExpend::Now() - startTime).Days() > kEagerDays;
  OfferGate::Ask(RequestFor(kShop), {isLate ? 2 : 1}, kOfferImportance);
}

void HatTrickActivity::AfterWelcome() {
  Preferences::SetInt(kHasFreeHat, 1);
  Preferences::Save();
}

DateTime HatTrickActivity::SeasonEnd() const {
  DateTime first = startTime.AddDays(kSeasonDays);
  return DateTimeExpend::Now() < first ? first : endTime;
}

bool HatTrickActivity::HasMoreToDo() { return !HatLadder::IsComplete(); }

void HatTrickActivity::TurnSeason() {
  if (DateTimeExpend::Now() < startTime.AddDays(kSeasonDays) || HatLadder::IsSecondSeason()) return;
  Preferences::Together together;
  if (IsUpdateShown()) Preferences::SetInt(kOwesNotice, 1);
  HatLadder::BeginSecondSeason();
}

// Who is in the theatre then finishes his play.
Routine HatTrickActivity::GoIntoSecondSeason() {
  co_await Until([this] { return !mainPanel; });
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
  ActivityManager::AutoPopMountUI(EventNotice::Request(*this, "HatTrickSeason", show), {}, kNoticeImportance);
}

// ----- its panels

void HatTrickActivity::Open() {
  TurnSeason();
  auto show = [this](Object& panel) {
    mainPanel = panel.Get<HatTrickMainPanel>();
    mainPanel->Init(*this);
  };
  PopMountUI(opens, show, [this] { RenewBadge(); });
}

void HatTrickActivity::ShowOverPage(const std::string& name, AfterCreate afterCreate) {
  Panels::Show(RequestFor(name, std::move(afterCreate)));
}

void HatTrickActivity::OpenSources() { PopMountUI("HatTrickSourcePanel"); }

void HatTrickActivity::OpenHatTrickShopPanel() { PopShop(kShop); }

// ----- hats

Object* HatTrickActivity::ItemCounter() { return mainPanel ? mainPanel->showChanceText->object : nullptr; }

void HatTrickActivity::ShowArrived(int count) {
  if (!mainPanel) MapConflictActivity::ShowArrived(count);
}
