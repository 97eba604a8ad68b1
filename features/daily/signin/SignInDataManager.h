// The sign-in calendar's rules and saved state. The week moves on with each claim, the month with each day on which the
// panel is opened; missed days cost nothing.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "economy/Rewards.h"
#include "engine/assets/Assets.h"
#include "features/daily/DailyGifts.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/player/ModelManager.h"

struct SignReward {
  std::vector<SubItemData> rewards;
  FIELDS(SignReward, rewards)

  ItemPackage Package() const { return ItemPackage::Promised(rewards); }
};

struct SignInDatas {
  std::vector<SignReward> weekReewards, monthReewards;
  FIELDS(SignInDatas, weekReewards, monthReewards)
};

class SignInDataManager : public IModelBase {
 public:
  static constexpr int kWeekDays = 7, kMonthDays = 30;
  static constexpr std::array kPackageSteps{8, 15, 22, 30};
  static constexpr int kLastPackage = kPackageSteps.size() - 1;
  static constexpr const char* kSource = "SignIn";  // in reports

  static SignInDataManager& Get() { return ModelManager::Instance().GetModel<SignInDataManager>(); }
  void InitDate() override;
  void StartDay();
  const SignInDatas& m_SignInDatas() const { return signInDatas->value; }

  // ----- the week
  bool IsReceived() const { return received.GetValue() && !lastClaim.IsPast(); }
  DateTime NextClaimTime() const { return lastClaim.Day().AddDays(1); }
  int SignWeekDays() const { return weekDays.GetValue(); }
  int ClaimedDays() const;  // of the week that is shown: a full one gives way to the next on the day after
  std::optional<ItemPackage> CurrendWeekReward() const;
  // Gives today's reward. False when there is none.
  bool ClaimWeekReward(bool isDouble, RewardLook look);

  // ----- the month
  bool MonthProcessUp() const { return !monthStepDone.GetValue(); }  // today's step is still to come
  int SignMonthDays() const { return monthDays.GetValue(); }
  // The day's step. The month's last one, and the first of the next, credit and answer packages that were never shown.
  Grant MonthSignIn();
  int MonthRewardLevelFromLevel() const;                             // of the last package that was reached; -1: none
  int ClaimedMonthLevel() const { return monthClaim.GetValue(-1); }  // -1 again after the last
  ItemPackage GetMonthRewardForLevel(int level) const { return m_SignInDatas().monthReewards.at(level).Package(); }
  std::optional<ItemPackage> CurrendMonthReward() const;
  Grant ClaimMonthReward();  // credits the one that is due

  // ----- the guide on the month's bar comes on the day after the first claim
  void RecordSignInGuide(int count);  // the step after that one; -1: after the saved one
  bool IsNeedShowMonthGuide() const { return monthGuide.GetValue() == kGuideDue; }
  static constexpr int kGuideUnasked = 0, kGuideShown = 1, kGuideTomorrow = 2, kGuideDue = 3;

  // ----- a new player
  bool IsNewUserFirstDay() const { return isNewUserFirstDay; }
  static bool LevelCheck();  // he is far enough to sign in on his first day

  // ----- while an event's calendar runs (DailyCalendar.h)
  bool SignIsPausse() const { return paused.GetValue(); }
  void CheckPause();  // on each map, once the events run
  void RecordSignInPause();
  void RecoverSignIn();

  // Nothing in the game calls these.
  void ClearWeekSignDays() { weekDays.SetValue(0); }
  bool NewWeekCheck();
  int SigninInterval() const { return signinInterval; }  // days since the last claim

 private:
  bool IsNewUser();
  void RecordFirstSignIn();
  void WeekSignIn();
  void RecordLastSignInTime();
  void RecordClaimMonthReward();

  PlayerPrefLink<int> weekDays{"SignInWeekDayLink"}, monthDays{"SignInMonthDayLink"};
  PlayerPrefLink<int> monthClaim{"SignInMonthRewardClaimLink"}, monthGuide{"SignInMonthGuideLink"};
  PlayerPrefLink<int> weekOfYear{"OnWeekOfYearLink"};
  PlayerPrefLink<bool> received{"TodayFirstLoginContinuouSign"}, monthStepDone{"SignInMonthProcessUp"};
  PlayerPrefLink<float> firstSignIn{"UserFirstSignInLink"};  // seconds since 1970
  DayMark lastClaim{"UserLastSignInTimeDateLink"}, lastMonthStep{"SignInMonthStepDate"};
  PlayerPrefLink<bool> paused{"TempSignIsPausseLink"};
  PlayerPrefLink<int> TempSignWeekCount{"TempSignWeekCountLink"}, TempSignMonthCount{"TempSignMonthCountLink"};
  PlayerPrefLink<int> TempSignInterval{"TempSignIntervalLink"};

  Asset<DataAsset<SignInDatas>> signInDatas;
  int signinInterval = -1;
  bool isNewUserFirstDay = false;
};
