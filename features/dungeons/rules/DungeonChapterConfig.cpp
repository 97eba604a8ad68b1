#include "features/dungeons/rules/DungeonChapterConfig.h"

#include "engine/core/Utf8.h"
#include "level/plan/PlayMode.h"

std::string DungeonChapterConfig::Bundle() const { return Lowered(dungeonName); }

std::string DungeonChapterConfig::GetLevelKey(int level) const { return PlayMode::DungeonStarsKey(dungeonName, level); }

std::string DungeonChapterConfig::GetPointLevelKey(int level) const {
  std::string stars = GetLevelKey(level);
  return stars.substr(0, stars.rfind('.')) + ".PointToLevel";
}
