// What the two buttons share that offer an advert while a level is played. Only one of them can be used in a level.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/data/PlayerPrefLink.h"

class RewardedVideo;
class Skeleton;

// How many adverts for more moves a day may bring.
class ContinueAdvertModel {
 public:
  PlayerPrefLink<int> TodayContinousCount{"TodayContinousUse"};

  static int MoreStepMaxLimit();
  static int ContinousLevelCountLimitCount();  // up to so many, more moves are offered before energy
  static float RandomContinueAdsPrecent();
  void AddContinousLevelCount();
  static bool IsRandomWatchRV();

  // Nothing in the game calls these.
  bool IsCanWatchRV() const { return IsRandomWatchRV() && MoreStepMaxLimit() >= TodayContinousCount.GetValue(); }
};

class LevelAdvertButton : public Component {
 public:
  static constexpr int kFewMoves = 5;

  Ref<RewardedVideo> rewardedVideo;
  Ref<Skeleton> picture;  // plays "active", then "idle"
  Ref<Object> clickArea;  // takes the touches
  Ref<Object> effect;     // the glow behind it
  FIELDS(LevelAdvertButton, rewardedVideo, picture, clickArea, effect)
  METHODS(LevelAdvertButton, OnAdsButtonClick, AdsComplete)

  bool isHasAds = true;  // neither button was used in this level
  bool hasShow = false;  // it has appeared in this level
  bool isHide = false;   // faded while the player aims

  static bool CanUseAds() { return ContinueAdvertModel::IsRandomWatchRV(); }
  void OnAdsButtonClick();
  virtual void AdsComplete();
  void ChangeProgressAndTarget(double alpha);

  void Frame() override;

 protected:
  static bool IsOfferedHere();  // not in the later or the costly dungeon levels
  bool IsShown() const;
  void ShowSelf();
  void HideSelf();
  virtual void OnChosen() {}
  virtual void ShowAdvert() = 0;
};
