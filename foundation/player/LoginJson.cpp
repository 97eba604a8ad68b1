#include "foundation/player/LoginJson.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/runtime/DelegateX.h"

namespace {

constexpr std::string_view kRecordKey = "LoginData";
constexpr std::string_view kNowVersion = "6";
constexpr int kLoginCycle = 7;  // days until the daily reward begins anew

DateTime Today() { return DateTimeExpend::Now().Date(); }

PlayerPrefLink<DateTime> FirstLogin() { return PlayerPrefLink<DateTime>("LoginJsonFirstLogin"); }
PlayerPrefLinkStringArray DailyRemove() { return PlayerPrefLinkStringArray("PlayerPrefDailyRemove"); }

LoginJson::DateMessage NewRecord() {
  LoginJson::DateMessage record;
  DateTime today = Today();
  record.year = today.Year();
  record.month = today.Month();
  record.day = today.Day();
  record.continuousLoginDay = 1;
  return record;
}

}  // namespace

// ----- the record

std::optional<DateTime> LoginJson::DayOf(int year, int month, int day) {
  return DateTime::Parse(Str(year, "-", month, "-", day));
}

PlayerPrefLink<LoginJson::NewDay> LoginJson::NewDayLink() { return PlayerPrefLink<NewDay>("LoginJsonNewDay"); }

void LoginJson::Load() {
  std::string text = Preferences::GetText(kRecordKey);
  if (text.empty()) {
    // Where the record was once kept.
    text = Files::Read(Files::In(Files::Folder::Data, "LoginDate.json")).value_or("");
    if (!text.empty()) Preferences::SetText(kRecordKey, text);
  }
  dateMessage_ = NewRecord();
  if (text.empty()) {
    isNewPlayer_ = true;
    Save();
    return;
  }
  DateMessage saved = dateMessage_;
  if (saved_text::ReadRecord(std::string(kRecordKey), text, &saved, TypeOf<DateMessage>()) &&
      DayOf(saved.year, saved.month, saved.day)) {
    dateMessage_ = saved;
  } else {
    Preferences::KeepAside(kRecordKey);
    Save();
  }
  if (dateMessage_.IsGet.size() < kLoginCycle) dateMessage_.IsGet.resize(kLoginCycle);
  int& loginDay = dateMessage_.continuousLoginDay;
  if (loginDay < 1 || loginDay > kLoginCycle) loginDay = 1;
}

LoginJson::DateMessage& LoginJson::Held() {
  if (!IsHeld()) Load();
  return dateMessage_;
}

void LoginJson::Save() { Preferences::SetText(kRecordKey, ToJson(dateMessage_, true)); }

// ----- the check

void LoginJson::Init() {
  Load();
  newDay_ = NewDayLink().GetValue();
  LoginJson::beforeCheck();
  HandleJsonData();
  LoginJson::afterCheck();
}

void LoginJson::HandleJsonData() {
  if (Preferences::GetText("NowVersion").empty()) {
    Preferences::SetText("NowVersion", kNowVersion);
    PlayerPrefLink<DateTime>("NewVersionUpdateDate").SetValue(DateTimeExpend::Now());
  }
  if (isNewPlayer_ && dateMessage_.version == "0") {
    dateMessage_.version = kNowVersion;
    Preferences::SetInt("NewPlayer", 1);
    Preferences::SetInt("NewPlayerDynamicDownload", 1);
    Preferences::SetInt("IsNewPlayerFirstDay", 1);
    SetFirstLoginTime(Today());
    Preferences::Save();
  } else {
    // "a player from before, or since, records had a version"
    GameUtils::Log(dateMessage_.version == "0" ? "在贴版本标签之前的老玩家" : "在贴版本标签之后的老玩家");
  }

  loginInterval = DaysSinceLogin();
  loginStatus = StatusAfter(loginInterval);
  if (loginStatus == LoginStatus::TODAY) {
    GameUtils::Log("Logined today!");
  } else {
    int& loginDay = dateMessage_.continuousLoginDay;
    loginDay = loginStatus == LoginStatus::NEW_DAY ? loginDay % kLoginCycle + 1 : 1;
    if (loginStatus == LoginStatus::NEW_DAY) NewDayFirebaseRecord();
    StartDay();
    if (loginStatus == LoginStatus::NEW_DAY) GameUtils::Log(Str("Continues Login for ", loginDay, "Days"));
    RunHandlers(Period::Day);
    NewDayActions();
    if (loginStatus == LoginStatus::NEW_DAY) {
      if (Today().DayOfWeek() == 1) RunHandlers(Period::Week);
      if (Today().Day() == 1) RunHandlers(Period::Month);
    }
  }
  if (!Preferences::Has("IsNewPlayerFirstDay")) Preferences::SetInt("IsNewPlayerFirstDay", 1);
}

int LoginJson::DaysSinceLogin() const { return (DateTimeExpend::Now() - RecordedDay()).Days(); }

int LoginJson::DaysAway() const {
  DateTime before = newDay_.lastLoginDay;
  return before == DateTime::MinValue() ? 0 : (RecordedDay() - before).Days();
}

LoginJson::LoginStatus LoginJson::StatusAfter(int days) {
  return days == 0 ? LoginStatus::TODAY : days == 1 ? LoginStatus::NEW_DAY : LoginStatus::LONG_AGO;
}

LoginJson::LoginStatus LoginJson::CheckLastLogIn() {
  Load();
  return StatusAfter(DaysSinceLogin());
}

void LoginJson::StartDay() {
  DateTime lastLoginDay = RecordedDay();
  DateTime today = Today();
  dateMessage_.year = today.Year();
  dateMessage_.month = today.Month();
  dateMessage_.day = today.Day();
  dateMessage_.IsGet[dateMessage_.continuousLoginDay - 1] = false;
  dateMessage_.spinTime = 0;
  dateMessage_.watchVideoAddLifeTimes = 0;
  Save();
  newDay_ = {lastLoginDay, {}};
  NewDayLink().SetValue(newDay_);
}

// ----- what features do on a new day, week or month

// By the day that was checked, not by the clock: who plays past midnight would get a week now and again at the check.
bool LoginJson::HasBegun(Period period) const {
  if (newDay_.lastLoginDay == DateTime::MinValue()) return false;
  switch (period) {
    case Period::Day:
      return true;
    case Period::Week:
      return RecordedDay() >= TimeNumArrayUtil::GetNextWeekTime(newDay_.lastLoginDay, 1);
    case Period::Month:
      return RecordedDay() >= TimeNumArrayUtil::GetNextMonthTime(newDay_.lastLoginDay);
  }
  return false;
}

bool LoginJson::TakeTurn(Period period, std::string_view key) {
  std::string turn = Str(ToName(period), " ", key);
  if (std::ranges::count(newDay_.ran, turn)) return false;
  newDay_.ran.push_back(turn);
  NewDayLink().SetValue(newDay_);
  return true;
}

bool LoginJson::Register(Period period, std::string_view key, std::function<void()> action) {
  if (!action) return false;
  LoginJson& self = Instance();
  if (self.loginStatus == LoginStatus::PRE_DO) {
    self.HandlersOf(period).Add(key, std::move(action));
    return true;
  }
  if (!self.HasBegun(period) || !self.TakeTurn(period, key)) return false;
  DelegateX::InvokeSafely(action);
  return true;
}

void LoginJson::Handlers::Add(std::string_view key, std::function<void()> action) {
  Remove(key);
  actions_.emplace_back(key, std::move(action));
}

void LoginJson::Handlers::Remove(std::string_view key) {
  std::erase_if(actions_, [&](const auto& one) { return one.first == key; });
}

LoginJson::Handlers& LoginJson::HandlersOf(Period period) {
  return period == Period::Day    ? newDayHandleAction
         : period == Period::Week ? newWeekHandleAction
                                  : newMonthHandleAction;
}

void LoginJson::RunHandlers(Period period) {
  Handlers present = HandlersOf(period);
  for (const auto& [key, action] : present.actions_) {
    if (TakeTurn(period, key)) DelegateX::InvokeSafely(action);
  }
}

bool LoginJson::NewDayActionRegister(std::string_view key, std::function<void()> action) {
  return Register(Period::Day, key, std::move(action));
}

void LoginJson::RecordDailyPref(const std::string& key) { DailyRemove().AddString(key); }

void LoginJson::ClearDailyPref() {
  for (const std::string& key : DailyRemove().GetStringList()) Preferences::Delete(key);
  DailyRemove().RemoveKey();
}

// ----- weeks, months and versions

DateTime LoginJson::NextWeekBeginTime() { return TimeNumArrayUtil::GetNextWeekTime(DateTimeExpend::Now(), 1); }

int LoginJson::CheckVersion() { return Preferences::GetInt("Version", *ToNumber<int>(kNowVersion)); }

// ----- the daily reward and today's counts

bool LoginJson::isPrizeClaimed() const { return IsHeld() && dateMessage_.IsGet[dateMessage_.continuousLoginDay - 1]; }

void LoginJson::AreadyGet() {
  DateMessage& record = Held();
  record.IsGet[record.continuousLoginDay - 1] = true;
  Save();
}

void LoginJson::AddSpinTime(int count) {
  Held().spinTime += count;
  Save();
}

int LoginJson::SurplusSpinCountByAds() const {
  return ConfigManager::Instance().GetValue<int>(RemoteConfigType::SPIN_TIMES_LIMIT) - SpinTime();
}

void LoginJson::RecordGameComplete() {
  PlayerPrefLink<int> todayGameCompleteCount("TodayGameCompleteCount");
  todayGameCompleteCount.SetValue(todayGameCompleteCount.GetValue() + 1);
}

// ----- the first login

DateTime LoginJson::GetFirstLoginTime() {
  if (!FirstLogin().HasKey()) FirstLogin().SetValue(Today());
  return FirstLogin().GetValue();
}

void LoginJson::SetFirstLoginTime(DateTime date) {
  if (date == DateTime::MinValue()) return;
  FirstLogin().SetValue(date.Date());
  SetFirstLoginTime(date.Year(), date.Month(), date.Day());
}

void LoginJson::SetFirstLoginTime(int year, int month, int day) {
  DateMessage& record = Held();
  record.firstLoginTimeYear = year;
  record.firstLoginTimeMonth = month;
  record.firstLoginTimeDay = day;
  Save();
}

int LoginJson::GetPlayerLogAge() { return (Today() - GetFirstLoginTime()).Days(); }

void LoginJsonStart::Wake() {
  GameUtils::Log("LoginJson Awake");
  if (LoginJson::Instance().loginStatus == LoginJson::LoginStatus::PRE_DO) LoginJson::Instance().Init();
}

void LoginDay::OnStart() {
  if (loginday != LoginJson::Instance().ContinuousLoginDay()) return;
  boxclose->SetActive(false);
  boxopen->SetActive(true);
}

// ----- nothing in the game calls these

bool LoginJson::NewWeekActionRegister(std::string_view key, std::function<void()> action) {
  return Register(Period::Week, key, std::move(action));
}

bool LoginJson::NewMonthActionRegister(std::string_view key, std::function<void()> action) {
  return Register(Period::Month, key, std::move(action));
}

void LoginJson::ClearEvent() { newDayHandleAction = newWeekHandleAction = newMonthHandleAction = {}; }

void LoginJson::TriggerDailyPref(const std::string& key, const std::function<void()>& callback) {
  RecordDailyPref(key);
  if (Preferences::Has(key)) return;
  Preferences::SetInt(key, 1);
  if (callback) callback();
}

DateTime LoginJson::NextMonthBeginTime() { return TimeNumArrayUtil::GetNextMonthTime(DateTimeExpend::Now()); }

bool LoginJson::IsInSameWeek(DateTime start, DateTime end) {
  int dayOfWeek = end.DayOfWeek() ? end.DayOfWeek() : 7;  // Monday is the first
  return (end.Date() - start.Date()).Days() < dayOfWeek;
}

bool LoginJson::CheckVersionIsNewest() { return CheckVersion() == ToNumber<int>(kNowVersion); }
void LoginJson::SetContinuousLoginDay(int day) { Held().continuousLoginDay = std::clamp(day, 1, kLoginCycle); }

void LoginJson::AddWatchVideoAddLifeTimes(int count) {
  Held().watchVideoAddLifeTimes += count;
  Save();
}
