// The castles on the way: towers of up to five floors with one or two enemies each.
#pragma once

#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "features/castle/CastleBattleLevelData.h"

namespace Orbis::Config {

// Num is an enemy's power, 0 for none; Model its look.
struct CastleBattleTemplate : IGeneratorObject<CastleBattleTemplate> {
  int ID = 0, ActiveLevel = 0, BasicLife = 0;
  int Enermy_1_1_Num = 0, Enermy_1_1_Model = 0, Enermy_1_2_Num = 0, Enermy_1_2_Model = 0;
  int Enermy_2_1_Num = 0, Enermy_2_1_Model = 0, Enermy_2_2_Num = 0, Enermy_2_2_Model = 0;
  int Enermy_3_1_Num = 0, Enermy_3_1_Model = 0, Enermy_3_2_Num = 0, Enermy_3_2_Model = 0;
  int Enermy_4_1_Num = 0, Enermy_4_1_Model = 0, Enermy_4_2_Num = 0, Enermy_4_2_Model = 0;
  int Enermy_5_1_Num = 0, Enermy_5_1_Model = 0, Enermy_5_2_Num = 0, Enermy_5_2_Model = 0;
  int RetryCost = 0;
  std::vector<ItemEntry> Rewards;
  FIELDS(CastleBattleTemplate, ID, ActiveLevel, BasicLife, Enermy_1_1_Num, Enermy_1_1_Model, Enermy_1_2_Num,
         Enermy_1_2_Model, Enermy_2_1_Num, Enermy_2_1_Model, Enermy_2_2_Num, Enermy_2_2_Model, Enermy_3_1_Num,
         Enermy_3_1_Model, Enermy_3_2_Num, Enermy_3_2_Model, Enermy_4_1_Num, Enermy_4_1_Model, Enermy_4_2_Num,
         Enermy_4_2_Model, Enermy_5_1_Num, Enermy_5_1_Model, Enermy_5_2_Num, Enermy_5_2_Model, RetryCost, Rewards)
};

class CastleBattleTemplateManager
    : public ConfigSingleExtend<CastleBattleTemplateManager, CastleBattleTemplate, &CastleBattleTemplate::ID> {
 public:
  static CastleBattleLevelData TransferData(const CastleBattleTemplate& originData);
  std::vector<CastleBattleLevelData> GetData() const { return Each(TransferData); }

  // Nothing in the game calls these.
  const CastleBattleTemplate* GetCastleBattleTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
