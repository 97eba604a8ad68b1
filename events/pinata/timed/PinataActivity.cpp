#include "events/pinata/timed/PinataActivity.h"

#include <algorithm>
#include <array>

#include "activities/frame/ActivityRun.h"
#include "activities/panels/ActivityEndTip.h"
#include "engine/text/Text.h"
#include "events/pinata/map/PinataLevels.h"
#include "events/pinata/map/RoadHogPinataManager.h"
#include "events/pinata/smash/PinataMainManager.h"
#include "events/pinata/timed/PinataMessage.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/Balance.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr std::array kDoubleDays{7, 12, 16};  // after the first
constexpr int kDoubleFromHour = 12;
constexpr int kDoubleReturn = 2;  // the return from a level that tells of it

}  // namespace

// ----- its days

bool PinataActivity::CanGetDouble() {
  std::optional<ActivityRun> run = ActivityRun::Load(kName);
  DateTime now = DateTimeExpend::Now();
  return run && run->Window().Holds(now) && now.Hour() >= kDoubleFromHour &&
         std::ranges::count(kDoubleDays, (now.Date() - run->start.Date()).Days()) > 0;
}

// For the frame it ends with the last level that pays. On the day after that it is only there for who looks after his
// sticks: nothing calls him.
void PinataActivity::Init(DateTime start, DateTime end) {
  DateTime lastPay = end.AddDays(-1);
  isLastDay = DateTimeExpend::Now() > lastPay;
  if (isLastDay) return TimedActivity::Init(start, end);
  MapConflictActivity::Init(start, lastPay);
  OpenDoubleShow();
}

ActivityTabLook PinataActivity::GetTabLook() {
  ActivityTabLook look = MapConflictActivity::GetTabLook();
  if (HasMoreToDo() && PinataLevels::NextLevel() == 0) look.note = "Pinata_HubCoins";
  return look;
}

void PinataActivity::OpenDoubleShow() {
  if (!CanGetDouble()) return;
  auto show = [](Object& panel) { panel.GetBelow<CountDownBar>()->CountTo(DateTimeExpend::Now().Date().AddDays(1)); };
  AutoPopMountUI({kDoubleReturn}, PopupOrder::kNotice, "PinataiDoubleMessage", show);
}

// To who has no piñata before him the page says what his sticks are for.
void PinataActivity::AfterWelcome() {
  if (PinataLevels::NextLevel() == 0) Open();
}

// Sticks stay for the next piñata, as the farewell says. Who has none before him gets coins for them instead.
bool PinataActivity::SaysFarewell() { return PinataLevels::NextLevel() > 0; }

void PinataActivity::ActivityShutDown() {
  MapConflictActivity::ActivityShutDown();
  int sticks = PinataModel::StickAbleCount();
  if (sticks == 0 || SaysFarewell()) return;
  KeepEnding();
  ActivityEndTip::Open(sticks, TotalItemType::Stick, "Pinata_Left", [] { Balance::Set(PinataModel::kSticks, 0); });
}

void PinataActivity::Open() {
  PopMountUI(
      opens, [this](Object& panel) { panel.Get<PinataMessage>()->Show(*this); }, [this] { RenewBadge(); });
}

// ----- what levels pay

int PinataActivity::ItemsOfWin(const PlayMode::Level& level) {
  return level.kind == PlayMode::Kind::Island ? 1 : MapConflictActivity::ItemsOfWin(level);
}

Object* PinataActivity::ItemCounter() {
  RoadHogPinataManager* pinatas = RoadHogPinataManager::Instance();
  PinataMainManager* game = pinatas ? pinatas->PinataGameManager() : nullptr;
  return game ? game->strikeCountText->object : nullptr;
}
