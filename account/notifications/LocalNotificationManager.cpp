#include "account/notifications/LocalNotificationManager.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/app/App.h"
#include "engine/services/Notifications.h"
#include "engine/store/Preferences.h"
#include "engine/text/Localization.h"
#include "engine/time/Calendar.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"

namespace {

using Event = FirebaseRecordManager::RecordType;
using Notifications::Message;
using enum RemoteConfigType;

constexpr int kAsksAfterLevel = 10;
constexpr const char *kLivesChannel = "lives", *kDailyChannel = "daily", *kTest = "Test";

// Comes when something has become ready, and at most once a day.
struct Reminder {
  const char *id, *term;
  RemoteConfigType remoteSwitch;
  const char* shownKey;  // a new day sets it to 0
  Event prepared;
  double (*secondsLeft)();
};

double SecondsToFullLives() {
  return InitScript::GetLife() < InitScript::CapOfLife() ? InitScript::GetResetFullLifeTime() : 0;
}

double SecondsToSpin() { return LocalNotificationManager::secondsToSpin().value_or(0); }

constexpr Reminder kReminders[] = {
    {"Life_Full", "You have a full set of lives!", If_Open_Notification_FullLife, "ShowLifeFullNotification",
     Event::Prepare_Life_Full_Notification, SecondsToFullLives},
    {"Turntable", "Notification_Wheel", IF_USE_TURNTABLE_NOFIFICATION, "ShowSpinReadyNotification",
     Event::Prepare_Turntable_Notification, SecondsToSpin}};

struct Greeting {
  const char *id, *term;
  RemoteConfigType remoteSwitch;
  int hour;
};

constexpr Greeting kGreetings[] = {{"Eight_Morning", "Notification_Morning", If_Open_Notification_Eight_Morning, 8},
                                   {"Eleven_Moon", "Notification_Noon", If_Open_Notification_Eleven_Noon, 11},
                                   {"Relax_Evening", "Notification_Evening", If_Open_Notification_Seven_Evening, 19}};

bool IsSwitchedOn(RemoteConfigType remoteSwitch) { return ConfigManager::Instance().GetValue<bool>(remoteSwitch); }
bool IsToday(DateTime time) { return time.Date() == Calendar::LocalNow().Date(); }

Message Worded(std::string id, const char* channel, const char* term, DateTime at) {
  return {std::move(id), channel, Localization::Written("Notification_Title"), Localization::Written(term), at};
}

// One that was cancelled before its time doesn't use up the day.
void MarkThoseShownToday() {
  for (const Message& message : Notifications::Scheduled()) {
    if (message.at > Calendar::LocalNow() || !IsToday(message.at)) continue;
    for (const Reminder& reminder : kReminders) {
      if (message.id == reminder.id) Preferences::SetInt(reminder.shownKey, 1);
    }
  }
}

void Schedule(const Reminder& reminder) {
  double seconds = IsSwitchedOn(reminder.remoteSwitch) ? reminder.secondsLeft() : 0;
  DateTime at = Calendar::LocalNow().AddSeconds(seconds);
  if (seconds <= 0 || (IsToday(at) && Preferences::GetInt(reminder.shownKey) != 0)) return;
  Notifications::Schedule(Worded(reminder.id, kLivesChannel, reminder.term, at));
  FirebaseRecordManager::RecordDataByEvent(reminder.prepared);
}

void Schedule(const Greeting& greeting) {
  if (!IsSwitchedOn(greeting.remoteSwitch)) return;
  DateTime now = Calendar::LocalNow(), today = now.Date().AddHours(greeting.hour);
  Message message = Worded(greeting.id, kDailyChannel, greeting.term, today > now ? today : today.AddDays(1));
  message.repeatsDaily = true;
  Notifications::Schedule(std::move(message));
}

void ReportOpener() {
  std::string id = Notifications::TakeOpener();
  if (id.empty()) return;
  FirebaseRecordManager::RecordDataByEvent(Event::Enter_Game_By_Notification);
  FirebaseRecordManager::RecordDataByEvent(Str("Enter_Game_By_", id.starts_with(kTest) ? kTest : id, "_Notification"));
  GameInfoManager::Instance().AddGameTempData("EnterByMessageNotification", true);
}

}  // namespace

void LocalNotificationManager::Launch() {
  App::Paused().Add([](bool isPaused) { isPaused ? OnLeave() : OnReturn(); });
  App::Focused().Add([](bool hasFocus) {
    if (hasFocus) OnReturn();
  });
  App::Quitting().Add(OnLeave);
  OnReturn();
}

void LocalNotificationManager::AskPermissionWhenDue() {
  if (CommonModel::Instance().NowLevel() <= kAsksAfterLevel || !IsOn() || !IsSwitchedOn(IsRemoteOpenNotification))
    return;
  if (Notifications::Allowed() == Notifications::Permission::NotAsked) Notifications::AskPermission();
}

bool LocalNotificationManager::IsOn() { return Preferences::GetInt(kSwitch, 1) == 1; }

bool LocalNotificationManager::Switch() {
  Preferences::SetInt(kSwitch, !IsOn());
  Preferences::Save();
  IsOn() ? Notifications::AskPermission() : Notifications::CancelAll();
  return IsOn();
}

void LocalNotificationManager::OnLeave() {
  if (Notifications::Allowed() != Notifications::Permission::Granted) return;
  MarkThoseShownToday();
  Notifications::CancelAll();
  if (!IsOn() || !IsSwitchedOn(IsRemoteOpenNotification)) return;
  for (const Reminder& reminder : kReminders) Schedule(reminder);
  for (const Greeting& greeting : kGreetings) Schedule(greeting);
}

void LocalNotificationManager::OnReturn() {
  for (const Message& message : Notifications::Scheduled()) {
    if (!message.repeatsDaily && message.at > Calendar::LocalNow()) Notifications::Cancel(message.id);
  }
  ReportOpener();
}

void LocalNotificationManager::NotificaitonTest() {
  Notifications::AskPermission([](bool) {
    auto send = [](const char* id, const char* channel, const char* term) {
      Notifications::Schedule(Worded(Str(kTest, "_", id), channel, term, Calendar::LocalNow()));
    };
    for (const Reminder& reminder : kReminders) send(reminder.id, kLivesChannel, reminder.term);
    for (const Greeting& greeting : kGreetings) send(greeting.id, kDailyChannel, greeting.term);
  });
}
