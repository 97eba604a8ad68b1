#include <gtest/gtest.h>

#include "events/paths/tables/EdenLevelSetTables.h"

using namespace Orbis::Config;

TEST(Tables, AStageOfThePathPaysAllOrNothing) {
  auto& stages = EdenLevelSetTemplateManager::Instance();
  stages.Init({{{.Id = 1, .Rewards = {{"Coin", 5}, {"1008", 2}}}}, {{.Id = 2, .Rewards = {{"Coin", 5}, {"Coal", 1}}}}});
  EXPECT_EQ(stages.GetReward(1).items(), std::vector{SubItemData(TotalItemType::Coin, 7)});
  EXPECT_ANY_THROW(stages.GetReward(2));
}
