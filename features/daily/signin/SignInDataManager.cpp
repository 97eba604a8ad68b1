#include "features/daily/signin/SignInDataManager.h"

#include <algorithm>

#include "activities/hub/DailyCalendar.h"
#include "content/FirebaseRecordManager.h"
#include "engine/time/Calendar.h"
#include "features/daily/signin/SignInSystem.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kFirstDayLevel = 10;

}  // namespace

void SignInDataManager::InitDate() {
  signInDatas = Assets::LoadRecord<SignInDatas>("ShopData/SignInDatas");
  isNewUserFirstDay = IsNewUser();
  signinInterval = (DailyGifts::Today() - lastClaim.Day()).Days();
}

void SignInDataManager::StartDay() {
  InitDate();
  if (lastClaim.IsPast()) {
    received.SetValue(false);
    if (monthGuide.GetValue() == kGuideTomorrow) RecordSignInGuide(-1);
  }
  if (lastMonthStep.IsPast()) monthStepDone.SetValue(false);
}

// ----- the week

int SignInDataManager::ClaimedDays() const { return SignWeekDays() >= kWeekDays && !IsReceived() ? 0 : SignWeekDays(); }

std::optional<ItemPackage> SignInDataManager::CurrendWeekReward() const {
  if (SignWeekDays() < 0 || IsReceived()) return std::nullopt;
  return m_SignInDatas().weekReewards.at(ClaimedDays()).Package();
}

bool SignInDataManager::ClaimWeekReward(bool isDouble, RewardLook look) {
  std::optional<ItemPackage> reward = CurrendWeekReward();
  if (!reward) return false;
  if (isDouble) {
    reward = *reward * 2;
    FirebaseRecordManager::RecordDataByEvent(Event::Sign_In_WatchAd_DoubleReward);
  }
  auto mark = [this] {
    received.SetValue(true);
    WeekSignIn();
    RecordSignInGuide(-1);
    RecordLastSignInTime();
  };
  look.source = kSource;
  Rewards::Give(*reward, mark, std::move(look));
  return true;
}

void SignInDataManager::WeekSignIn() {
  weekDays.SetValue(SignWeekDays() >= kWeekDays ? 1 : SignWeekDays() + 1);
  FirebaseRecordManager::RecordDataByEvent(Event::Sign_In_Day_GetReward, {"WeekDays", SignWeekDays()});
}

void SignInDataManager::RecordLastSignInTime() {
  lastClaim.MarkToday();
  signinInterval = 0;
}

// ----- the month

Grant SignInDataManager::MonthSignIn() {
  Preferences::Together together;
  bool beginsAgain = SignMonthDays() >= kMonthDays;
  // Before the last step too: behind it, a record without a package means that all were claimed.
  bool paysMissed = SignMonthDays() >= kMonthDays - 1;
  ItemPackage missed;
  while (auto reward = paysMissed ? CurrendMonthReward() : std::nullopt) {
    missed = missed + *reward;
    RecordClaimMonthReward();
  }
  Grant grant = missed.GetItemCount() > 0 ? Rewards::Credit(missed) : Grant();
  monthDays.SetValue(beginsAgain ? 1 : SignMonthDays() + 1);
  monthStepDone.SetValue(true);
  lastMonthStep.MarkToday();
  FirebaseRecordManager::RecordDataByEvent(Event::Sign_In_Month_GteReward, {"MonthDays", SignMonthDays()});
  return grant;
}

int SignInDataManager::MonthRewardLevelFromLevel() const {
  return static_cast<int>(std::ranges::upper_bound(kPackageSteps, SignMonthDays()) - kPackageSteps.begin()) - 1;
}

std::optional<ItemPackage> SignInDataManager::CurrendMonthReward() const {
  int level = MonthRewardLevelFromLevel();
  // The last package's claim has set the record back already.
  bool isMonthOver = SignMonthDays() >= kMonthDays && ClaimedMonthLevel() < 0;
  if (level <= ClaimedMonthLevel() || isMonthOver) return std::nullopt;
  return GetMonthRewardForLevel(ClaimedMonthLevel() + 1);
}

Grant SignInDataManager::ClaimMonthReward() {
  std::optional<ItemPackage> reward = CurrendMonthReward();
  if (!reward) return {};
  auto mark = [this] { RecordClaimMonthReward(); };
  return Rewards::Credit(*reward, mark, kSource);
}

void SignInDataManager::RecordClaimMonthReward() {
  int level = ClaimedMonthLevel() + 1;
  monthClaim.SetValue(level < std::ssize(kPackageSteps) - 1 ? level : -1);
}

void SignInDataManager::RecordSignInGuide(int count) {
  int state = count == -1 ? monthGuide.GetValue() : count;
  if (state == kGuideUnasked) return monthGuide.SetValue(kGuideTomorrow);
  if (state == kGuideTomorrow) return monthGuide.SetValue(kGuideDue);
  monthGuide.SetValue(state == kGuideDue ? kGuideShown : state);
}

// ----- a new player

bool SignInDataManager::LevelCheck() { return Preferences::GetInt("NowLevel", 1) >= kFirstDayLevel; }

bool SignInDataManager::IsNewUser() {
  if (!firstSignIn.HasKey()) {
    RecordFirstSignIn();
    return true;
  }
  DateTime first = Calendar::ToLocal(DateTime::UnixEpoch().AddSeconds(firstSignIn.GetValue()));
  return first.Date() == Calendar::LocalNow().Date();
}

void SignInDataManager::RecordFirstSignIn() {
  firstSignIn.SetValue(static_cast<float>((Calendar::UtcNow() - DateTime::UnixEpoch()).TotalSeconds()));
}

// ----- while an event's calendar runs

void SignInDataManager::CheckPause() {
  if (DailyCalendar::isReplaced() == SignIsPausse()) return;
  Preferences::Together together;
  SignIsPausse() ? RecoverSignIn() : RecordSignInPause();
}

void SignInDataManager::RecordSignInPause() {
  TempSignWeekCount.SetValue(SignWeekDays());
  TempSignMonthCount.SetValue(SignMonthDays());
  TempSignInterval.SetValue(signinInterval);
  if (auto* system = PermanentActivityManager::TryGetActivity<SignInSystem>()) system->DestroySignInEntrance();
  paused.SetValue(true);
}

void SignInDataManager::RecoverSignIn() {
  if (!SignIsPausse()) return;
  paused.SetValue(false);
  weekDays.SetValue(TempSignWeekCount.GetValue());
  monthDays.SetValue(TempSignMonthCount.GetValue());
  signinInterval = TempSignInterval.GetValue();
}

// ----- nothing in the game calls these

// Weeks begin on Monday, and the first on the first of January.
bool SignInDataManager::NewWeekCheck() {
  DateTime today = DailyGifts::Today();
  int daysBeforeNewYear = (DateTime(today.Year(), 1, 1).DayOfWeek() + kWeekDays - 1) % kWeekDays;
  int week = (today.DayOfYear() - 1 + daysBeforeNewYear) / kWeekDays + 1;
  if (week == weekOfYear.GetValue() && SignWeekDays() < kWeekDays) return false;
  weekOfYear.SetValue(week);
  return true;
}
