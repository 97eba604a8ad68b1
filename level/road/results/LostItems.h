// What the player loses by giving a level up: events, tasks and passes say what it would have brought them.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/Question.h"
#include "foundation/plain/ItemPackage.h"

class Object;
enum class TaskTarget : int;

namespace LostItems {

struct PassTask {
  TaskTarget type;
  int count;  // as much as it would count
};

inline Question<std::optional<SubItemData>()> ownersItem;  // what the level's owner would pay
inline Question<std::optional<int>()> lavaLevels;          // passed in the lava quest, if this level counts for it
inline Question<std::optional<SubItemData>()> onceTask;    // what the level brings the one-shot task
inline Question<ItemPackage()> eventItems;                 // every event's answer counts
inline Question<std::optional<PassTask>()> passTask;
inline Question<bool()> isPersonRankPlay;
inline Question<int()> winningStreak;  // the wins in a row that would end

ItemPackage OfEvents();  // what its win would have paid
ItemPackage Collect();   // the most wanted first; nothing in a dungeon

// A grid's first child is a slot, which is copied.
void Show(Object& grid, const std::vector<SubItemData>& items);
void ShowChallengeItems(Object& grid);  // the challenge's reward, which turns grey piece by piece

}  // namespace LostItems
