// On every button that offers an advert for a reward.
//
//   {"template": "UI/AdvertButton", "Button": {"clicked": [{"call": "Show"}]},
//    "RewardedVideo": {"type": "Event", "videoWatchedEvent": [{"call": "AddShovels"}]}}
//
// Once the advert was seen to its end and has closed, these run as one save: the type's payout, videoWatchedEvent, the
// finish action. The first and the last also run when the button has gone meanwhile. Closed early or failed, nothing is
// paid or counted. Without an advert a note says so; who would rather hide the button hears RefreshAdsBtnShow.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Question.h"
#include "engine/core/Static.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Component.h"
#include "foundation/plain/RewardType.h"

class RewardedVideo : public Component {
 public:
  using Action = std::function<void()>;
  using RewardType = ::RewardType;

  RewardType type = RewardType::Event;
  std::vector<BoundCall> videoWatchedEvent;
  FIELDS(RewardedVideo, type, videoWatchedEvent)
  METHODS(RewardedVideo, Show, ShowRewardedAdsForExtraMoves, ShowRewardAdsForEnergy, ShowRewardedAdsForLuckySpin,
          ShowRewardedAdsForRandomBoost, ShowRewardedAdsForPinata, ShowRewardedAdsForAdsCoin,
          ShowRewardedAdsForFreeHammer)

  // What a type pays beyond its counts and flags: its feature answers in register.cpp. The button may be null.
  static Question<void(RewardedVideo* button)>& Payout(RewardType type);

  static bool GetRewardedAdsReady();
  static bool CanWatchMoreMoveAds();  // today

  void ShowRewardAds(RewardType rewardType, Action start = nullptr, Action finish = nullptr);
  void Show() { ShowRewardAds(type); }
  void ShowRewardedAdsForExtraMoves();
  void ShowRewardAdsForEnergy();
  void ShowRewardedAdsForLuckySpin();
  void ShowRewardedAdsForRandomBoost();  // without a life the life shop opens instead
  void ShowRewardedAdsForPinata() { ShowRewardAds(RewardType::GetPinataReward); }
  void ShowRewardedAdsForAdsCoin();
  void ShowRewardedAdsForFreeHammer() { Show(); }

 private:
  static void Pay(RewardType rewardType, Ref<RewardedVideo> button, const Action& finish);
  static inline Static<bool> isRunning{false};
};
