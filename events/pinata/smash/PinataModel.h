// What is saved of the piñatas. Each action is one save with all that it pays.
#pragma once

#include "economy/Rewards.h"
#include "events/pinata/smash/PinataFight.h"

namespace PinataModel {

inline constexpr const char* kSource = "Pinata";  // for the analytics
inline constexpr const char* kSticks = "RoadPinataStrikeAbleCount";
inline constexpr int kFreeSticks = 5;

int StickAbleCount();
// Bought, or for an advert. It is credited in the call, and flies then.
void GetStick(int num, std::function<void()> arrived = nullptr);

// ----- the piñata of a level of the map
bool HasBegun(int level);
bool IsFinished(int level);
void Begin(int level);  // the first time it brings free sticks
PinataFight Resume(const RoadHogPinataLevelData& pinata);
// Takes the stick and pays the hit, or the prize of the last one, which also finishes the piñata.
Grant PayStrike(int level, const PinataFight& fight, const PinataFight::Strike& strike);
void Finish(int level);  // smashed or not, it never comes back

ItemPackage SmashReward(const RoadHogPinataLevelData& pinata);

}  // namespace PinataModel
