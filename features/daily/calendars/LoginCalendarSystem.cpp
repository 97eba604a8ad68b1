#include "features/daily/calendars/LoginCalendarSystem.h"

#include "activities/frame/ActivityMapUI.h"
#include "economy/InitScript.h"
#include "engine/core/WhileThere.h"
#include "features/daily/calendars/LoginCalendars.h"
#include "features/daily/flip/DailyRewardBtn.h"
#include "foundation/player/LoginJson.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kNewAccountDays = 5;
constexpr int kFirstOfFive = 2;  // the login day on which that calendar begins to pay
constexpr const char* kPromised = "LoginCalendar_Promised";

bool IsClaimed() { return LoginJson::Instance().isPrizeClaimed(); }

}  // namespace

bool LoginCalendarSystem::IsNewAccount() { return LoginJson::GetPlayerLogAge() < kNewAccountDays; }

const char* LoginCalendarSystem::PanelOfToday() {
  if (!IsNewAccount()) return "DailyRewardSevenDays";
  int day = LoginJson::Instance().ContinuousLoginDay();
  return day >= kFirstOfFive && day <= kNewAccountDays ? "DailyRewardFiveDays" : nullptr;
}

bool LoginCalendarSystem::IsInActivity() {
  bool isPromised = IsNewAccount() && Preferences::GetInt(kPromised) == 1;
  return (isPromised || InitScript::nowLevel() < DailyRewardBtn::kFirstLevel) && !IsClaimed() && PanelOfToday();
}

void LoginCalendarSystem::InitActivity() {
  MountMapButton(
      DateTime(), [this] { Open(); }, [this] { GetMapButton()->SetRemindImg(true); });
  auto popUp = [this] {
    PanelRequest request = Calendar();
    request.priority = PopupOrder::kOnlyNow;
    Panels::Open(std::move(request));
  };
  LoginJson::NewDayActionRegister(kName, WhileThere(this, popUp));
}

// The map may have been left open since another day, whose prize is gone.
void LoginCalendarSystem::Open() {
  LoginJson::Instance().Init();
  IsInActivity() ? (void)Panels::Open(Calendar()) : RemoveMapButton();
}

PanelRequest LoginCalendarSystem::Calendar() {
  PanelRequest request = RequestFor(
      PanelOfToday(),
      [](Object& panel) {
        panel.Get<LoginCalendar>()->Show(nullptr);
        if (IsNewAccount()) Preferences::SetInt(kPromised, 1);
      },
      [this] {
        if (IsClaimed()) RemoveMapButton();
      });
  request.wanted = [] { return !IsClaimed(); };
  return request;
}
