// Notices that a new calendar day, week or month has begun: when the program starts, on each map, and whenever the
// daily reward opens. Then it sets the day's counters back and runs what features have registered. Its record also
// carries the consecutive-login day of the daily reward.
//
//   LoginJson::NewDayActionRegister("SignIn", [] { signInModel.StartDay(); });  // as often as the map starts
#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Question.h"
#include "engine/core/Signal.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/runtime/Singletons.h"

class LoginJson : public SingleTon<LoginJson> {
 public:
  ENUM_IN_CLASS(LoginStatus, PRE_DO, TODAY, NEW_DAY, LONG_AGO)

  // Saved under "LoginData".
  struct DateMessage {
    int year = 0, month = 0, day = 0;              // of the last login
    int continuousLoginDay = 0;                    // 1 to 7
    int spinTime = 0;                              // free spins of the wheel on that day
    std::deque<bool> IsGet = std::deque<bool>(7);  // by login day: was its reward claimed?
    int watchVideoAddLifeTimes = 0;
    std::string version = "0";
    int firstLoginTimeYear = 1998, firstLoginTimeMonth = 1, firstLoginTimeDay = 1;  // 1998: unknown
    FIELDS(DateMessage, year, month, day, continuousLoginDay, spinTime, IsGet, watchVideoAddLifeTimes, version,
           firstLoginTimeYear, firstLoginTimeMonth, firstLoginTimeDay)
  };

  // For register.cpp: around every check of the day, and with the new day's counters, before any registered action.
  static inline Question<void()> beforeCheck, afterCheck;
  static inline Signal<> resetForNewDay;

  // Reads the record and checks the day.
  void Init();
  LoginStatus loginStatus = LoginStatus::PRE_DO;  // what the last check found
  int loginInterval = 0;                          // days since the last login, as it found them
  int DaysAway() const;                           // the same at every start of the day; 0 on a player's first
  LoginStatus CheckLastLogIn();                   // what a check would find; nothing is run

  // ----- what features do on a new day, week or month. However often an action is registered under one key, it runs
  // once in that time: at once when the player's last login was before it, else (false) not at all. Before the first
  // check the action is kept and runs with every new day, week or month of this run; capture Refs for that.
  static bool NewDayActionRegister(std::string_view key, std::function<void()> action);

  // The actions that are kept, in the order in which they came. One may be added at any time; it waits for a check.
  class Handlers {
   public:
    void Add(std::string_view key, std::function<void()> action);  // in place of one with that key
    void Remove(std::string_view key);

   private:
    friend class LoginJson;
    std::vector<std::pair<std::string, std::function<void()>>> actions_;
  };
  Handlers newDayHandleAction, newWeekHandleAction, newMonthHandleAction;
  static void RecordDailyPref(const std::string& key);  // this saved value goes on the next new day
  static void ClearDailyPref();                         // or at once, with all others like it

  // ----- weeks and months
  static DateTime NextWeekBeginTime();  // Monday's midnight

  // ----- the daily reward
  int ContinuousLoginDay() const { return dateMessage_.continuousLoginDay; }
  bool isPrizeClaimed() const;
  void AreadyGet();  // today's was claimed

  // ----- today's counts
  int SpinTime() const { return IsHeld() ? dateMessage_.spinTime : 1; }
  void SetSpinTime(int count) { Held().spinTime = count; }
  void AddSpinTime(int count);
  bool IfSpinTimesUseUp() const { return SurplusSpinCountByAds() <= 0; }
  int SurplusSpinCountByAds() const;
  void RecordGameComplete();

  // ----- the player's first day
  static bool isFirstDayPlay() { return Preferences::GetInt("IsNewPlayerFirstDay") > 0; }
  static DateTime GetFirstLoginTime();  // its midnight
  void SetFirstLoginTime(DateTime date);
  void SetFirstLoginTime(int year, int month, int day);  // in the record alone
  static int GetPlayerLogAge();                          // whole days since then

  // Nothing in the game calls these.
  static bool NewWeekActionRegister(std::string_view key, std::function<void()> action);
  static bool NewMonthActionRegister(std::string_view key, std::function<void()> action);
  // Once a day, also across restarts.
  static void TriggerDailyPref(const std::string& key, const std::function<void()>& callback);
  void ClearEvent();  // forgets all actions that are kept for new days
  static DateTime NextMonthBeginTime();
  static bool IsInSameWeek(DateTime start, DateTime end);
  void SetContinuousLoginDay(int day);  // like the other setters, saved only with the next change of the record
  int WatchVideoAddLifeTimes() const { return dateMessage_.watchVideoAddLifeTimes; }
  void SetWatchVideoAddLifeTimes(int count) { Held().watchVideoAddLifeTimes = count; }
  void AddWatchVideoAddLifeTimes(int count);
  static bool CheckVersionIsNewest();
  bool IsNewPlayer() const { return isNewPlayer_; }  // this launch made the record
  // The saved data's own version.
  static int CheckVersion();

 private:
  ENUM_IN_CLASS(Period, Day, Week, Month)
  static bool Register(Period period, std::string_view key, std::function<void()> action);
  bool HasBegun(Period period) const;                  // since the login before the present day's
  bool TakeTurn(Period period, std::string_view key);  // false when it has run already
  Handlers& HandlersOf(Period period);
  void RunHandlers(Period period);

  static std::optional<DateTime> DayOf(int year, int month, int day);  // none where there is no such day
  DateTime RecordedDay() const { return *DayOf(dateMessage_.year, dateMessage_.month, dateMessage_.day); }
  bool IsHeld() const { return dateMessage_.year != 0; }
  DateMessage& Held();  // read first, so that a change before the first check can't save a blank record
  void Load();
  void Save();
  void HandleJsonData();
  int DaysSinceLogin() const;
  static LoginStatus StatusAfter(int days);
  void StartDay();
  void NewDayFirebaseRecord() const;
  static void NewDayActions();

  // Saved too: who leaves before the map has started finds the day's actions still to be done.
  struct NewDay {
    DateTime lastLoginDay;         // the one before; the minimum on a player's first day
    std::vector<std::string> ran;  // what has run since the day began, "Week SignIn"
    FIELDS(NewDay, lastLoginDay, ran)
  };
  static PlayerPrefLink<NewDay> NewDayLink();

  DateMessage dateMessage_;
  NewDay newDay_;
  bool isNewPlayer_ = false;
};

// In the first scene: checks the day when the program starts. A second one does nothing.
class LoginJsonStart : public Component {
 public:
  void Wake() override;
};

// A box of the daily reward, open on its own login day.
class LoginDay : public Component {
 public:
  int loginday = 1;  // 1 to 7
  Ref<Object> boxclose, boxopen;
  FIELDS(LoginDay, loginday, boxclose, boxopen)

  void OnStart() override;
};
