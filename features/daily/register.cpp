#include "activities/frame/Activities.h"
#include "ads/RewardedVideo.h"
#include "engine/objects/TypeRegistry.h"
#include "features/daily/calendars/LoginCalendarSystem.h"
#include "features/daily/calendars/LoginCalendars.h"
#include "features/daily/flip/DailyRewardBtn.h"
#include "features/daily/flip/DailyRewardCard.h"
#include "features/daily/flip/DailyRewardCardManager.h"
#include "features/daily/signin/SignInDataManager.h"
#include "features/daily/signin/SignInPanel.h"
#include "features/daily/signin/SignInSystem.h"
#include "foundation/player/LoginJson.h"
#include "program/Subsystems.h"
#include "ui/kit/PriceLabel.h"
#include "ui/shell/hub/HubFeatures.h"

void RegisterDaily(TypeRegistry& types) {
  types.Add<SignInSystem>();
  types.Add<SignInPanel>();
  types.Add<SignInDay>();
  Assets::AddRecord<SignInDatas>();
  Activities::Add({.name = SignInSystem::kName,
                   .kind = Activities::Kind::Permanent,
                   .lasting = {"SignInWeekDayLink", "OnWeekOfYearLink", "SignInMonth*", "TodayFirstLoginContinuouSign",
                               "UserFirstSignInLink", "UserLastSignInTimeDateLink", "TempSign*"}});

  types.Add<DailyCardFlip>();
  types.Add<DailyRewardBtn>();
  types.Add<DailyRewardCard>();
  types.Add<DailyRewardCardManager>();
  PriceLabel::Add("DailyCards", DailyRewardCardManager::kPrice);
  Activities::Add(
      {.name = DailyCardFlip::kName, .kind = Activities::Kind::Permanent, .lasting = {"DailyRewardClaimDate"}});
  HubFeatures::showDailyReward.Answer([](Object& panel) { panel.Get<DailyRewardCardManager>()->Show(); });
  HubFeatures::claimDailyReward.Answer(DailyCardFlip::Claim);
  LoginJson::resetForNewDay.Add(DailyGifts::KeepLoginPrizeClaimed);

  types.Add<DailyReward>();
  types.Add<DailyRewardManager>();
  types.Add<DailyRewardManagerNew>();
  types.Add<LoginCalendarSystem>();
  Activities::Add(
      {.name = LoginCalendarSystem::kName, .kind = Activities::Kind::Permanent, .lasting = {"LoginCalendar_Promised"}});
  RewardedVideo::Payout(RewardType::GetPrizeByLogin).Answer(DailyRewardManager::GetPrizeByLogin);
}
