#include "features/castle/tables/CastleBattleTemplateManager.h"

using namespace Orbis::Config;

CastleBattleLevelData CastleBattleTemplateManager::TransferData(const CastleBattleTemplate& row) {
  CastleBattleLevelData level;
  level.id = row.ID;
  level.activeLevel = row.ActiveLevel;
  level.basicLife = row.BasicLife;
  level.retryCost = row.RetryCost;
  level.reward = ToPackageIfAny(row.Rewards);

  using Enemy = CastleBattleLevelData::CastleBattleEnermyData;
  const Enemy floors[][2] = {
      {{row.Enermy_1_1_Model, row.Enermy_1_1_Num}, {row.Enermy_1_2_Model, row.Enermy_1_2_Num}},
      {{row.Enermy_2_1_Model, row.Enermy_2_1_Num}, {row.Enermy_2_2_Model, row.Enermy_2_2_Num}},
      {{row.Enermy_3_1_Model, row.Enermy_3_1_Num}, {row.Enermy_3_2_Model, row.Enermy_3_2_Num}},
      {{row.Enermy_4_1_Model, row.Enermy_4_1_Num}, {row.Enermy_4_2_Model, row.Enermy_4_2_Num}},
      {{row.Enermy_5_1_Model, row.Enermy_5_1_Num}, {row.Enermy_5_2_Model, row.Enermy_5_2_Num}},
  };
  for (const auto& [first, second] : floors) {
    if (first.modelNum <= 0) continue;
    level.floors.push_back({{first}});
    if (second.modelNum > 0) level.floors.back().enermy.push_back(second);
  }
  return level;
}
