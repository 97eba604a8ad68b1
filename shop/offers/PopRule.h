// When a popup may come by itself, so that a player isn't buried in them.
#pragma once

#include <functional>
#include <string>
#include <vector>

// The returns from a level to the map, counted anew each day, at which it comes: {5} is the fifth. A leading 0 is the
// first entry of the day that is no such return. Without any it comes whenever it is asked for, also in a dungeon.
using PopCounts = std::vector<int>;

namespace PopRule {

// At each entry of the map, before anything asks. While an event begins, a return doesn't count.
void EnterMap(bool newActivityProof);

// Ask once an entry: it counts the return under `key`, or "TotalGameToMapCount" where that is empty.
bool CheckIfAutoPopQulified(const PopCounts& counts, const std::string& key);
// After a yes: takes that count back until the answer is called, so that a popup that never got its turn comes again.
std::function<void()> HoldUntilShown(const PopCounts& counts, const std::string& key);

// Reminders and gifts are limited: at most the remote Max_MapAble_PanelPop between two levels. Offers ask the
// OfferGate.
bool IsLimitedAble();  // the cap is reached
void AddLimited();

// Nothing in the game calls these.
void SetLimitedLeft(int left);

}  // namespace PopRule
