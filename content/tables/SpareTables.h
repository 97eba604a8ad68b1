// Tables that ship and can be read, though nothing in the game asks for them.
#pragma once

#include <optional>
#include <string>

#include "content/tables/ConfigSingle.h"
#include "content/tables/TableDay.h"

namespace Orbis::Config {

// Read from "PropsConfig", the type's name without "Template" plus "sConfig"; renaming the struct
// would change the file it looks for.
struct PropTemplate : IGeneratorObject<PropTemplate> {
  int ID = 0;
  std::string Name, ResName;
  FIELDS(PropTemplate, ID, Name, ResName)
};

// The member pointer tells the base which column is the key, so each manager in this file that has
// one names its own.
class PropTemplateManager : public ConfigSingleExtend<PropTemplateManager, PropTemplate, &PropTemplate::ID> {
 public:
  const PropTemplate* GetPropTemplate(int Id) const { return Find(Id); }
};

struct GuideTemplate : IGeneratorObject<GuideTemplate> {
  // The zeros matter: a column that the file doesn't hold for a row keeps them, for instance in a
  // file encoded before the column was added.
  int GuideID = 0, Type = 0, IsOpen = 0, Condition = 0;
  FIELDS(GuideTemplate, GuideID, Type, IsOpen, Condition)
};

class GuideTemplateManager : public ConfigSingleExtend<GuideTemplateManager, GuideTemplate, &GuideTemplate::GuideID> {
 public:
  const GuideTemplate* GetGuideTemplate(int Id) const { return Find(Id); }
};

// The name rule gives "LevelRewardsConfig" here.
struct LevelRewardTemplate : IGeneratorObject<LevelRewardTemplate> {
  int ID = 0, LevelCost = 0, TotalReward = 0, TotalRewardVolatility = 0, MinPassReward = 0;
  FIELDS(LevelRewardTemplate, ID, LevelCost, TotalReward, TotalRewardVolatility, MinPassReward)
};

class LevelRewardTemplateManager
    : public ConfigSingleExtend<LevelRewardTemplateManager, LevelRewardTemplate, &LevelRewardTemplate::ID> {
 public:
  const LevelRewardTemplate* GetLevelRewardTemplate(int Id) const { return Find(Id); }
};

// The name rule adds its "s" blindly, so the file is "ActivityDatasConfig".
struct ActivityDataTemplate : IGeneratorObject<ActivityDataTemplate> {
  std::string ActivityName;
  FIELDS(ActivityDataTemplate, ActivityName)
};

// Its rows have no number of their own: they count from 1.
class ActivityDataTemplateManager : public ConfigSingle<ActivityDataTemplateManager, ActivityDataTemplate> {
 public:
  const ActivityDataTemplate* GetActivityDataTemplate(int Id) const {
    // With three rows, 1 to 3 give items_[0] to items_[2], while 0 and 4 are logged and give null.
    // The cast keeps the comparison signed. As the number is only a position, a row put in the
    // middle shifts the numbers of those behind it.
    if (Id >= 1 && Id <= static_cast<int>(items_.size())) return &items_[Id - 1];
    LogMissingKey(Id);
    return nullptr;
  }
};

// The spelling is part of the file name, "ActivtyOpensConfig". Correcting it in the struct alone
// would make the table look for a file of another name and come out empty.
struct ActivtyOpenTemplate : IGeneratorObject<ActivtyOpenTemplate> {
  int ID = 0, Type = 0;
  std::string ActivityName;
  int ActivityLevelLimit = 0;
  // Each day is a record of its own within the row. Optional keeps a day that isn't given apart
  // from a TableDay with its first values.
  std::optional<TableDay> StartTime, EndTime, DelayTime;
  FIELDS(ActivtyOpenTemplate, ID, Type, ActivityName, ActivityLevelLimit, StartTime, EndTime, DelayTime)
};

class ActivtyOpenTemplateManager
    : public ConfigSingleExtend<ActivtyOpenTemplateManager, ActivtyOpenTemplate, &ActivtyOpenTemplate::ID> {
 public:
  const ActivtyOpenTemplate* GetActivtyOpenTemplate(int Id) const { return Find(Id); }
};

struct FarmPriceTemplate : IGeneratorObject<FarmPriceTemplate> {
  int Id = 0, UndoBasePrice = 0, FiveMovesBasePrice = 0;
  int Prop1BasePrice = 0, Prop2BasePrice = 0, Prop3BasePrice = 0, Prop4BasePrice = 0;
  int Boost1BasePrice = 0, Boost2BasePrice = 0, Boost3BasePrice = 0;
  // Declared last but also listed last in FIELDS, and only the latter counts for the file:
  // UndoIncreaseRate is number 11 and BoostIncreaseRate number 14.
  double UndoIncreaseRate = 0, FiveMoveIncreaseRate = 0, PropIncreaseRate = 0, BoostIncreaseRate = 0;
  FIELDS(FarmPriceTemplate, Id, UndoBasePrice, FiveMovesBasePrice, Prop1BasePrice, Prop2BasePrice, Prop3BasePrice,
         Prop4BasePrice, Boost1BasePrice, Boost2BasePrice, Boost3BasePrice, UndoIncreaseRate, FiveMoveIncreaseRate,
         PropIncreaseRate, BoostIncreaseRate)
};

// The key column is written Id here, not ID as in most tables of this file.
class FarmPriceTemplateManager
    : public ConfigSingleExtend<FarmPriceTemplateManager, FarmPriceTemplate, &FarmPriceTemplate::Id> {
 public:
  const FarmPriceTemplate* GetFarmPriceTemplate(int Id) const { return Find(Id); }
};

struct PlantDataTemplate : IGeneratorObject<PlantDataTemplate> {
  int ID = 0;
  std::string PlantName;
  int Value = 0, StartLevel = 0, EndLevel = 0, Chapter = 0;
  // Number 4 is StartLevel and 5 is EndLevel. Both are ints, so swapping them here would exchange
  // their values without any error from the reader.
  FIELDS(PlantDataTemplate, ID, PlantName, Value, StartLevel, EndLevel, Chapter)
};

class PlantDataTemplateManager
    : public ConfigSingleExtend<PlantDataTemplateManager, PlantDataTemplate, &PlantDataTemplate::ID> {
 public:
  const PlantDataTemplate* GetPlantDataTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
