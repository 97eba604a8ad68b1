// What kind of play the present level is part of. The features that bring such play answer; without them it is a level
// of the map.
#pragma once

#include <optional>
#include <string>

#include "engine/core/Question.h"

namespace PlayMode {

struct Dungeon {
  std::string name;          // what its saved values begin with
  bool hasGemLives = false;  // it costs lives of its own
  bool areGemsBlue = false;  // those are spent too, but a life of the wallet is what lets the player in
};
inline Question<std::optional<Dungeon>()> dungeon;  // while one is entered or played
inline Question<bool()> isEndless;                  // new rows come as long as the player holds out
inline Question<bool()> isPeakRankPlay, isEggshellPlay, isAnniversaryPlay;
inline Question<bool()> isLavaQuestOpen;

inline bool IsInDungeon() { return dungeon().has_value(); }
inline bool IsInGemDungeon() { return IsInDungeon() && dungeon()->hasGemLives && !dungeon()->areGemsBlue; }
// In a dungeon only.
int DungeonLevel();
std::string DungeonStarsKey(const std::string& dungeonName, int level);

}  // namespace PlayMode
