// Single numbers that hold for the whole game.
#pragma once

#include <string>
#include <vector>

#include "content/tables/GeneratorUtility.h"
#include "foundation/runtime/Singletons.h"

namespace Orbis::Config {

// The game asks for LaborOpenLevel alone, the level from which players form teams.
struct GlobalVarConfigTemplate {
  // Load below gives one record where the Load of IGeneratorObject gives a vector, so this row
  // doesn't derive from that class.
  static constexpr bool IsSingle = true;
  static std::string FileName() { return "GlobalVarConfig"; }
  // A file that is missing or can't be decoded is logged and yields a record with the first values
  // below, so LaborOpenLevel is then 0.
  static GlobalVarConfigTemplate Load() { return GeneratorUtility::LoadSingle<GlobalVarConfigTemplate>(FileName()); }

  std::vector<int> GamerBornItems, GamerBornTeams, QuestChainHeads;
  int MaxGamerLevel = 0, MaxHeroStar = 0;
  std::vector<int> BattlePowerFactors;
  int BattlePveAttackStartApPercent = 0, BattlePveDefendStartApPercent = 0, BattlePvpStartApPercent = 0;
  int BattlePveAttackKillAp = 0, BattlePveDefendKillAp = 0, BattlePvpKillAp = 0;
  // Doubles are stored as fixed 64 bits and ints as varints. If a member changes between the two,
  // files encoded before are still read, but its value is skipped and stays 0.
  double BattleBaseAttackMultiPower = 0, BattleBaseHealthMultiPower = 0;
  int BattlePetrifactionDefencePercent = 0, BattlePetAttrFactor = 0, BattleWeatherEffectFactor = 0;
  int BattleTeamAssistFactor = 0, BattleTriggerHealthHpPercent = 0, SpawnGuardianPercent = 0, SpawnGuardianStar = 0;
  int BattleDangerousHpPercent = 0, NewbieBattleId = 0, NewbieDeluxeBattleId = 0, NewbieGachaItemId = 0;
  std::vector<int> NewbieGachaCardbacks;
  int LaborOpenLevel = 0;
  std::vector<int> LaborOpenDateTimes;
  // LaborOpenLevel is number 27 in the file by its place here. Taking out an earlier name would
  // shift it to 26, and existing files would fill it from NewbieGachaCardbacks or not at all.
  FIELDS(GlobalVarConfigTemplate, GamerBornItems, GamerBornTeams, QuestChainHeads, MaxGamerLevel, MaxHeroStar,
         BattlePowerFactors, BattlePveAttackStartApPercent, BattlePveDefendStartApPercent, BattlePvpStartApPercent,
         BattlePveAttackKillAp, BattlePveDefendKillAp, BattlePvpKillAp, BattleBaseAttackMultiPower,
         BattleBaseHealthMultiPower, BattlePetrifactionDefencePercent, BattlePetAttrFactor, BattleWeatherEffectFactor,
         BattleTeamAssistFactor, BattleTriggerHealthHpPercent, SpawnGuardianPercent, SpawnGuardianStar,
         BattleDangerousHpPercent, NewbieBattleId, NewbieDeluxeBattleId, NewbieGachaItemId, NewbieGachaCardbacks,
         LaborOpenLevel, LaborOpenDateTimes)
};

}  // namespace Orbis::Config

class GlobalVarConfigTemplateManager : public SingleTon<GlobalVarConfigTemplateManager> {
 public:
  using Row = Orbis::Config::GlobalVarConfigTemplate;
  // Read once, when the manager is constructed, and const from then on; a file that changes later
  // isn't seen by this manager.
  const Row ConfigTemplate = Row::Load();
};
