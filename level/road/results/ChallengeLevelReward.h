// Shows what a challenge level, won at the first try, has earned. The map pays it.
#pragma once

#include "engine/objects/Object.h"

class Text;

class ChallengeLevelReward : public Component {
 public:
  Ref<Object> rewardParent;  // a slot for each item
  Ref<Text> peopleNum;       // the share of players who did the same
  FIELDS(ChallengeLevelReward, rewardParent, peopleNum)
  METHODS(ChallengeLevelReward, ClaimReward)

  void InitPanel();
  void ShowChallengeReward();
  void ClaimReward();

  void OnEnable() override;
};
