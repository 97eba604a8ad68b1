#include "features/goals/welcomeback/WelcomeBackSystem.h"

#include <algorithm>

#include "activities/frame/ActivityManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "features/goals/welcomeback/WelcomeBackPanel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/LoginJson.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kState = "WelcomeBackState";
constexpr const char* kIsPending = "WelcomeBackNeedGet";
constexpr const char* kSeries = "WelcomeBackTrigger";
constexpr const char* kWasLastOffered = "WelcomeBackCheck";
constexpr const char* kLastVisit = "WelcomeBackLastVisit";

// An absence counts once, however often the map is entered, the program started or the clock set back.
int TakeAbsence() {
  PlayerPrefLink<DateTime> lastVisit(kLastVisit);
  DateTime today = DateTimeExpend::Now().Date();
  int days = lastVisit.HasKey() ? (today - lastVisit.GetValue()).Days() : LoginJson::Instance().loginInterval;
  lastVisit.SetValue(std::max(today, lastVisit.GetValue()));
  return days;
}

void ReportDayAfterSeries() {
  if (Preferences::GetInt(kWasLastOffered) != 1) return;
  Preferences::SetInt(kWasLastOffered, 0);
  FirebaseRecordManager::RecordDataByEvent(Event::WelcomeBack_AfterLogin, {"Count", Preferences::GetInt(kSeries) - 1});
}

void BeginSeries() {
  int before = Preferences::GetInt(kSeries);
  FirebaseRecordManager::RecordDataByEvent(Event::WelcomeBack_Trigger, {"Interval", before});
  Preferences::SetInt(kSeries, before + 1);
  Preferences::SetInt(kState, 0);
}

}  // namespace

void WelcomeBackSystem::Init(DateTime start, DateTime end) {
  if (!ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_WELCOMEBACKSYSTEM)) {
    Preferences::Delete(kLastVisit);  // days without the feature are no absence
    return StayAway();
  }
  SetTime(start, end);
  LoadItemData();
  Preferences::Together together;
  LoginJson::NewDayActionRegister("WelcomeBack", ReportDayAfterSeries);  // before today's gift leaves its mark
  CheckIfActivePackage(TakeAbsence());
}

void WelcomeBackSystem::CheckIfActivePackage(int interval) {
  if (!Preferences::Has(kState)) return Preferences::SetInt(kState, kGifts);
  if (interval <= 0 && Preferences::GetInt(kIsPending) != 1) return;
  if (interval > 0 && interval >= ConfigManager::Instance().GetValue_int(RemoteConfigType::WELCOMEBACK_INTERVAL))
    BeginSeries();
  int state = Preferences::GetInt(kState);
  if (state < 0 || state >= kGifts) return;
  if (state == kGifts - 1) Preferences::SetInt(kWasLastOffered, 1);
  Preferences::SetInt(kIsPending, 1);
  PanelRequest gift = RequestFor("WelcomeBackPanel", [state](Object& panel) {
    RecordData(state);
    panel.Get<WelcomeBackPanel>()->Init(state);
  });
  // The first one greets him, before all that is new. The others come on a map with room.
  bool isGreeting = state == 0 && !PlayMode::IsInDungeon();
  gift.mayWait = !isGreeting;
  gift.isUrgent = gift.yieldsToPlay = true;  // the next map offers it again
  gift.leavesRoom = true;                    // or all that is new would wait for a week
  ActivityManager::AutoPopMountLimitedUI(std::move(gift), {}, isGreeting ? PopupOrder::kOwed : PopupOrder::kNotice);
}

void WelcomeBackSystem::RecordData(int rewardNum) {
  std::string offered = Str("WelcomeBackGift_", rewardNum);
  FirebaseRecordManager::RecordDataByEvent(
      Event::WelcomeBack_GetReward, {"TriggerCount", Preferences::GetInt(kSeries), "RewardNum", rewardNum, "GiftCount",
                                     Preferences::GetInt(offered)});
  Preferences::SetInt(offered, Preferences::GetInt(offered) + 1);
}

void WelcomeBackSystem::NowStateAdd() {
  Preferences::SetInt(kIsPending, 0);
  Preferences::SetInt(kState, Preferences::GetInt(kState) + 1);
  Preferences::Save();
}
