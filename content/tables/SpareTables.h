// Tables whose files ship and can be read with Load, though nothing in the game asks for them yet.
#pragma once

#include <optional>
#include <string>

#include "content/tables/GeneratorUtility.h"
#include "foundation/data/SimpleDateTime.h"

namespace Orbis::Config {

struct PropTemplate : IGeneratorObject<PropTemplate> {
  int ID = 0;
  std::string Name, ResName;
  FIELDS(PropTemplate, ID, Name, ResName)
};

struct GuideTemplate : IGeneratorObject<GuideTemplate> {
  int GuideID = 0, Type = 0, IsOpen = 0, Condition = 0;
  FIELDS(GuideTemplate, GuideID, Type, IsOpen, Condition)
};

struct LevelRewardTemplate : IGeneratorObject<LevelRewardTemplate> {
  int ID = 0, LevelCost = 0, TotalReward = 0, TotalRewardVolatility = 0, MinPassReward = 0;
  FIELDS(LevelRewardTemplate, ID, LevelCost, TotalReward, TotalRewardVolatility, MinPassReward)
};

struct ActivityDataTemplate : IGeneratorObject<ActivityDataTemplate> {
  std::string ActivityName;
  FIELDS(ActivityDataTemplate, ActivityName)
};

struct ActivtyOpenTemplate : IGeneratorObject<ActivtyOpenTemplate> {
  int ID = 0, Type = 0;
  std::string ActivityName;
  int ActivityLevelLimit = 0;
  std::optional<SimpleDateTime> StartTime, EndTime, DelayTime;
  FIELDS(ActivtyOpenTemplate, ID, Type, ActivityName, ActivityLevelLimit, StartTime, EndTime, DelayTime)
};

struct FarmPriceTemplate : IGeneratorObject<FarmPriceTemplate> {
  int Id = 0, UndoBasePrice = 0, FiveMovesBasePrice = 0;
  int Prop1BasePrice = 0, Prop2BasePrice = 0, Prop3BasePrice = 0, Prop4BasePrice = 0;
  int Boost1BasePrice = 0, Boost2BasePrice = 0, Boost3BasePrice = 0;
  double UndoIncreaseRate = 0, FiveMoveIncreaseRate = 0, PropIncreaseRate = 0, BoostIncreaseRate = 0;
  FIELDS(FarmPriceTemplate, Id, UndoBasePrice, FiveMovesBasePrice, Prop1BasePrice, Prop2BasePrice, Prop3BasePrice,
         Prop4BasePrice, Boost1BasePrice, Boost2BasePrice, Boost3BasePrice, UndoIncreaseRate, FiveMoveIncreaseRate,
         PropIncreaseRate, BoostIncreaseRate)
};

struct PlantDataTemplate : IGeneratorObject<PlantDataTemplate> {
  int ID = 0;
  std::string PlantName;
  int Value = 0, StartLevel = 0, EndLevel = 0, Chapter = 0;
  FIELDS(PlantDataTemplate, ID, PlantName, Value, StartLevel, EndLevel, Chapter)
};

}  // namespace Orbis::Config
