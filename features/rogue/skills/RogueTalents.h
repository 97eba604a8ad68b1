// The sums of all talents that the player owned when a run began, and what they have done in it. Where they are bought:
// RogueDataModel.h.
#pragma once

#include <map>

#include "features/rogue/RogueTalentType.h"

struct RoguePlayerData;

struct RogueTalents {
  std::map<RogueTalentType, float> active;
  int destroyBallCount = 0;         // towards the next heal
  bool hasActiveToughness = false;  // it has saved him, so luck may do so once more

  static RogueTalents Owned();

  float GetFloatValue(RogueTalentType type) const;  // 0 without it
  int GetIntValue(RogueTalentType type) const { return static_cast<int>(GetFloatValue(type)); }

  void PlayerDataActive(RoguePlayerData& player) const;
  bool TryTriggerToughness();
  bool TryTriggerLuckyToughness();
  int HasDestroyBall();  // by how much it heals
  void TriggerComboCheck(int comboNum, RoguePlayerData& player) const;
};
