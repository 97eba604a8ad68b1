#include "level/plan/PlayMode.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"

int PlayMode::DungeonLevel() { return Preferences::GetInt(dungeon().value().name + "OpenLevel"); }

std::string PlayMode::DungeonStarsKey(const std::string& dungeonName, int level) {
  std::string number = std::to_string(level);
  number.insert(0, std::max(0, 3 - static_cast<int>(number.size())), '0');
  return Str(dungeonName, "Level.", number, ".StarsCount");
}
