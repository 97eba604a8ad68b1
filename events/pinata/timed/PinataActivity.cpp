#include "events/pinata/timed/PinataActivity.h"

#include <algorithm>
#include <array>

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/EventReminder.h"
#include "activities/panels/ActivityEndTip.h"
#include "activities/panels/EventNotice.h"
#include "economy/Balance.h"
#include "engine/core/WhileThere.h"
#include "engine/text/Text.h"
#include "events/pinata/map/PinataLevels.h"
#include "events/pinata/map/RoadHogPinataManager.h"
#include "events/pinata/smash/PinataMainManager.h"
#include "events/pinata/timed/PinataMessage.h"
#include "foundation/data/DateTimeExpend.h"
#include "map/LevelsMap.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr std::array kDoubleDays{7, 12, 16};  // after the first
constexpr int kDoubleFromHour = 12;
constexpr int kLastChanceFrom = 14;
// The day's returns from a level that tell of it.
constexpr int kDoubleReturn = 2, kDoubleImportance = 100, kLastChanceReturn = 1, kLastChanceImportance = 40;

}  // namespace

// ----- its days

bool PinataActivity::CanGetDouble() {
  std::optional<ActivityRun> run = ActivityRun::Load(kName);
  DateTime now = DateTimeExpend::Now();
  return run && run->Window().Holds(now) && now.Hour() >= kDoubleFromHour &&
         std::ranges::count(kDoubleDays, (now.Date() - run->start.Date()).Days()) > 0;
}

DateTime PinataActivity::DoubleEnd() { return DateTimeExpend::Now().Date().AddDays(1); }

DateTime PinataActivity::LastDay() const { return endTime.Date(); }
bool PinataActivity::IsLastDay() const { return DateTimeExpend::Now() >= LastDay(); }

// On the last day it is only there for who looks after his sticks: nothing calls him.
void PinataActivity::Init(DateTime start, DateTime end) {
  SetTime(start, end);
  if (IsLastDay()) {
    popups.picture.clear();
    return TimedActivity::Init(start, end);
  }
  MapConflictActivity::Init(start, end);
  CountDown();
  OpenDoubleShow();
  AutoShowLastChange();
}

// Until the last day, and then until the end.
void PinataActivity::CountDown() {
  ActivityMapUI* button = GetMapButton();
  if (!button) return;
  button->countDownOverAction = WhileThere(this, [this] { GetMapButton()->Init(endTime); });
  button->Init(LastDay());
}

void PinataActivity::OpenDoubleShow() {
  if (!CanGetDouble()) return;
  auto show = [](Object& panel) { panel.GetBelow<CountDownBar>()->CountTo(DoubleEnd()); };
  AutoPopMountUI({kDoubleReturn}, kDoubleImportance, "PinataiDoubleMessage", show);
}

void PinataActivity::AutoShowLastChange() {
  if (DateTimeExpend::Now() < startTime.AddDays(kLastChanceFrom) || CanGetDouble()) return;
  auto wantsToPlay = std::make_shared<bool>(false);
  auto show = [this, wantsToPlay](Object& panel) {
    EventNotice& notice = *panel.Get<EventNotice>();
    notice.Show(popups, {EventNotice::Hour::Sunset, row.title, "Pinata_LastChance", "PLAY", {}, LastDay()});
    notice.AddCallback([&notice, wantsToPlay] { *wantsToPlay = notice.isAccepted; });
    EventReminder::NoteShown(activityName);
  };
  PanelRequest request = RequestFor("Activities/EventNotice", show, [this, wantsToPlay] {
    if (*wantsToPlay) Open();
  });
  request.bundle.clear();
  request.process = "PinataEndTimer";
  ActivityManager::AutoPopMountUI(std::move(request), {kLastChanceReturn}, kLastChanceImportance);
}

// Sticks stay for the next piñata. Who has none before him gets coins for them.
void PinataActivity::ActivityShutDown() {
  MapConflictActivity::ActivityShutDown();
  int sticks = PinataModel::StickAbleCount();
  if (sticks == 0 || PinataLevels::NextLevel() > 0) return;
  KeepEnding();
  ActivityEndTip::Open(sticks, TotalItemType::Stick, "Pinata_Left", [] { Balance::Set(PinataModel::kSticks, 0); });
}

void PinataActivity::Open() {
  PopMountUI(
      opens, [this](Object& panel) { panel.Get<PinataMessage>()->Show(*this); }, [this] { RenewBadge(); });
}

// ----- what levels pay

bool PinataActivity::CanShowIcon() { return !IsLastDay() && MapConflictActivity::CanShowIcon(); }

int PinataActivity::ItemsOfWin() {
  if (!PlayMode::IsInDungeon()) return MapConflictActivity::ItemsOfWin();
  int newest = Preferences::GetInt(PlayMode::dungeon()->name + "NowLevel", 1);
  return IsInTime() && !IsLastDay() && PlayMode::DungeonLevel() >= newest ? 1 : 0;
}

Object* PinataActivity::ItemCounter() {
  RoadHogPinataManager* pinatas = RoadHogPinataManager::Instance();
  PinataMainManager* game = pinatas ? pinatas->PinataGameManager() : nullptr;
  return game ? game->strikeCountText->object : nullptr;
}
