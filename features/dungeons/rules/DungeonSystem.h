// The three islands, and which of them the player has entered. That outlives the scenes: after a level of an island the
// map starts on it again. A kill ends it.
#pragma once

#include <optional>
#include <string>

#include "engine/core/Static.h"
#include "features/dungeons/rules/DungeonChapterConfig.h"
#include "level/plan/PlayMode.h"

class DungeonSystem {
 public:
  static constexpr const char *kFafnir = "Dungeon", *kMunarvagr = "DungeonMunarvagr", *kCracken = "DungeonCracken";
  static constexpr const char* kNames[] = {kFafnir, kMunarvagr, kCracken};  // by their chapters: -1, -2, -3

  static DungeonChapterConfig ConfigOf(const std::string& dungeonName);
  static std::optional<std::string> GetDungeonNameById(int chapterNum);

  static inline Static<std::optional<DungeonChapterConfig>> Config;  // of the entered one; none outside
  static bool IsInDungeon() { return Config->has_value(); }
  static std::string IncomingDungeonName() { return IsInDungeon() ? (*Config)->dungeonName : ""; }
  static std::optional<PlayMode::Dungeon> Played();  // as a level asks for it
};
