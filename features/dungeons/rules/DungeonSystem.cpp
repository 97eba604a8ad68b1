#include "features/dungeons/rules/DungeonSystem.h"

#include <iterator>

#include "engine/assets/Assets.h"

DungeonChapterConfig DungeonSystem::ConfigOf(const std::string& dungeonName) {
  return Assets::LoadRecord<DungeonChapterConfig>("Config/" + dungeonName + "ChapterConfig")->value;
}

std::optional<std::string> DungeonSystem::GetDungeonNameById(int chapterNum) {
  if (chapterNum >= 0 || -chapterNum > std::ssize(kNames)) return std::nullopt;
  return kNames[-chapterNum - 1];
}

std::optional<PlayMode::Dungeon> DungeonSystem::Played() {
  if (!IsInDungeon()) return std::nullopt;
  const DungeonChapterConfig& island = **Config;
  return PlayMode::Dungeon{.name = island.dungeonName,
                           .hasGemLives = island.dungeonLifeType != DungeonLifeType::NormalLife,
                           .areGemsBlue = island.dungeonLifeType == DungeonLifeType::GemBlue,
                           .scenery = island.scenery};
}
