// What others ask of the card collection. To give packs, put them into any reward; whether they are cards or turn into
// props, RewardManager::isItemInUse tells.
#pragma once

#include "engine/core/Question.h"

namespace Cards {

inline Question<bool()> hasStarted;           // on this map, and the player has reached its level
inline Question<void()> openNextPacksAtOnce;  // those of the next reward open in front of the popup that runs
inline Question<void()> showSetTargets;       // the rewards for so many sets, with the hero's in sight

}  // namespace Cards
