// What a new calendar day reports and puts back.
#include "content/FirebaseRecordManager.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/LoginJson.h"

namespace {

// A first login dated in this year sends no play-days event, just like a date that cannot be
// formed.
constexpr int kUnknownYear = 1998;

using Key = const char*;

void Zero(Key key) { Preferences::SetInt(key, 0); }
void Remove(Key key) { Preferences::Delete(key); }
// Zero would create a missing key; this leaves it missing, so that Has still answers no for it.
void ZeroIfThere(Key key) {
  if (Preferences::Has(key)) Zero(key);
}

// In this order. A saved value, or a feature's own step, with what happens to it.
struct NewDayStep {
  Key key;
  void (*run)(Key key);
};
const NewDayStep kNewDaySteps[] = {
    {"FreePropAdsCount", Zero},
    {"todayFreeLifeAdsCount", Zero},
    {"TodayPassNewLevel", Zero},
    {"TodayGameCompleteCount", Zero},
    {"ChristmasActivity2020_OpenTime", Zero},
    {"TodayEnterGameTime", Zero},
    {"ShowSpinReadyNotification", Zero},
    {"ShowLifeFullNotification", Zero},
    {"IsNewPlayerFirstDay", ZeroIfThere},
    {"TodayPumpkinUsed", Zero},
    {"TodayContinousUse", Zero},
    {"Valentine_End",
     [](Key key) {
       // From task type 10 on the flag becomes 1. Up to 9 it stays as it was, so this step never
       // takes the flag back.
       if (Preferences::GetInt("Valentine_CurrentTaskType") > 9) Preferences::SetInt(key, 1);
     }},
    {"TodayShowRate",
     [](Key key) {
       // A value of 1 or less outlasts the day; only 2 and more go back to 0.
       if (Preferences::GetInt(key) > 1) Zero(key);
     }},
    {"First_Failed_Hide_VideoBtn", Zero},
    {"PlayerPrefDailyRemove", [](Key) { LoginJson::ClearDailyPref(); }},
    {"what features put back", [](Key) { LoginJson::resetForNewDay.Raise(); }},
    {"CouponsIsActivity", Remove},
    {"LoginJsonFirstLogin", [](Key) { LoginJson::GetFirstLoginTime(); }},
};

}  // namespace

// Runs the table from top to bottom, each step in a Guarded call of its own. The label shows the
// step's key, and for steps that ignore their key, such as "what features put back", it serves as
// that label alone.
void LoginJson::NewDayActions() {
  for (const NewDayStep& step : kNewDaySteps) {
    Guarded(Str("on a new day, ", step.key), [&] { step.run(step.key); });
  }
}

// Has to run before NewDayActions, which zeroes TodayPassNewLevel: after it, the passed levels
// would be reported as 0.
void LoginJson::NewDayFirebaseRecord() const {
  using enum FirebaseRecordManager::RecordType;
  FirebaseRecordManager::RecordDataByEvent(One_Day_Normal_Spin_Time, {"SpinTime", dateMessage_.spinTime});

  int level = Preferences::GetInt("NowLevel");
  std::optional<DateTime> firstLogin =
      DayOf(dateMessage_.firstLoginTimeYear, dateMessage_.firstLoginTimeMonth, dateMessage_.firstLoginTimeDay);
  if (firstLogin && firstLogin->Year() != kUnknownYear) {
    int days = (DateTimeExpend::Now() - *firstLogin).Days();
    FirebaseRecordManager::RecordDataByEvent(User_Play_Days, {"LevelNum", level, "SpendTime", Str(days)});
  }

  // With NowLevel at 25 and 3 levels passed, the event carries "22_3": the level before those
  // passes, then their count.
  int passed = Preferences::GetInt("TodayPassNewLevel");
  FirebaseRecordManager::RecordDataByEvent(One_Day_Pass_New_Level, {"PassLevel", Str(level - passed, "_", passed)});

  constexpr Key kUndosBought = "TodayCoinBuyTurnbackTime";
  FirebaseRecordManager::RecordDataByEvent(One_Day_Coin_Buy_Turnback_Time,
                                           {"CountNum", Preferences::GetInt(kUndosBought)});
  // The step table does not hold this key, so it is zeroed here, and only once its count has been
  // handed to the event.
  Zero(kUndosBought);
}
