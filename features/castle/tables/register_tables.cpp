#include "content/tables/TableCheck.h"
#include "features/castle/tables/CastleBattleTemplateManager.h"

using namespace Orbis::Config;

namespace {

// Whether some order of the floors lets the hero win; he ends with the power of them all.
bool CanConquer(int power, std::vector<CastleBattleLevelData::CastleBattleFloorData> floors) {
  if (floors.empty()) return true;
  for (size_t i = 0; i < floors.size(); ++i) {
    int left = power;
    bool wins = true;
    for (auto enemy = floors[i].enermy.rbegin(); wins && enemy != floors[i].enermy.rend(); ++enemy) {
      wins = left >= enemy->modelNum;
      left += enemy->modelNum;
    }
    auto rest = floors;
    rest.erase(rest.begin() + i);
    if (wins && CanConquer(left, rest)) return true;
  }
  return false;
}

void CheckCastles(TableCheck& check) {
  int level = 0, power = 0;
  for (const CastleBattleLevelData& castle : CastleBattleTemplateManager::Instance().GetData()) {
    check.Expect<CastleBattleTemplate>(castle.activeLevel >= level, castle.id, "ActiveLevel", castle.activeLevel,
                                       Str("at least ", level));
    check.Expect<CastleBattleTemplate>(castle.reward.has_value(), castle.id, "Rewards", "none", "some");
    if (castle.activeLevel > level) power = castle.basicLife;  // else one more tower of the same castle
    check.Expect<CastleBattleTemplate>(CanConquer(power, castle.floors), castle.id, "Enermy",
                                       "a tower that nobody can win", "an order of floors that wins");
    for (const auto& floor : castle.floors) {
      for (const auto& enemy : floor.enermy) power += enemy.modelNum;
    }
    level = castle.activeLevel;
  }
}

}  // namespace

void RegisterCastleTables() {
  Tables::Add<CastleBattleTemplateManager>();
  Tables::AddCheck("castles", CheckCastles);
}
