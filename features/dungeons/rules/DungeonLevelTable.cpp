#include "features/dungeons/rules/DungeonLevelTable.h"

#include <set>

#include "content/remote/ConfigManager.h"
#include "content/remote/JsonUtil.h"
#include "engine/core/Str.h"
#include "engine/time/Random.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "foundation/data/PlayerPrefLink.h"
#include "level/around/props/MenuAddProp.h"
#include "level/plan/LevelModel.h"

namespace {

std::string PathOf(const std::string& name) { return "Dungeons/" + name; }

std::vector<int> NumbersOf(const std::string& list) {
  std::vector<int> numbers;
  for (std::string_view part : Split(list, ",")) {
    if (auto number = ToNumber<int>(part)) numbers.push_back(*number);
  }
  return numbers;
}

}  // namespace

std::vector<int> DungeonRandomLevelData::randomLevelRange() const {
  std::vector<int> levels = NumbersOf(LevelRange);
  std::erase_if(levels, [](int level) { return level < 1 || level > LevelModel::Instance().LEVEL_NUM(); });
  return levels;
}

DungeonLevelTable DungeonLevelTable::Load(const std::string& name) {
  ConfigManager& settings = ConfigManager::Instance();
  std::string remote = settings.GetValue<std::string>(RemoteConfigType::REMOTE_DUNGEON_DATA);
  bool isUsed = settings.GetValue<bool>(RemoteConfigType::IF_USE_REMOTE_DUNGEON_DATA) && !remote.empty();
  auto table = JsonUtil::LoadRemoteAbleJson<DungeonLevelTable>(
      PathOf(name), [isUsed] { return isUsed; }, [remote] { return remote; });
  return table.value_or(DungeonLevelTable());
}

// Of two rows for one level the later counts.
int DungeonLevelTable::Draw(int dungeonLevel) const {
  std::vector<int> levels;
  for (const DungeonRandomLevelData& row : DungeonLevelList) {
    if (row.DungeonLevel == dungeonLevel) levels = row.randomLevelRange();
  }
  return levels.empty() ? LevelModel::Instance().FromUpperHalf() : Random::Pick(levels);
}

void DungeonLevelTable::Check(ContentProblems& problems) {
  std::set<std::string> tables;
  for (const char* island : DungeonSystem::kNames) tables.insert(DungeonSystem::ConfigOf(island).levelTable);
  for (const std::string& name : tables) {
    std::set<int> seen;
    auto table = JsonUtil::LoadRemoteAbleJson<DungeonLevelTable>(PathOf(name)).value_or(DungeonLevelTable());
    for (const DungeonRandomLevelData& row : table.DungeonLevelList) {
      std::string place = Str("level ", row.DungeonLevel);
      std::vector<int> levels = NumbersOf(row.LevelRange);
      if (levels.empty()) problems.push_back({PathOf(name), place, "no numbers", "some levels of the map"});
      for (int level : levels) {
        if (level < 1 || level > LevelModel::GetAllLevelNum())
          problems.push_back({PathOf(name), place, Str(level), "a level of the map"});
        if (MenuAddProp::GetBoostType(level) != PropType::Null)
          problems.push_back({PathOf(name), place, Str(level), "none that brings a prop: here it has an end"});
        if (!seen.insert(level).second) problems.push_back({PathOf(name), place, Str(level), "each number once"});
      }
    }
  }
}
