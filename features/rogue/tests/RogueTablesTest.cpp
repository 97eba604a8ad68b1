#include <gtest/gtest.h>

#include "engine/store/Preferences.h"
#include "features/rogue/tables/RogueTables.h"

using namespace Orbis::Config;

TEST(Tables, TowerRunsPayByRows) {
  auto& chapters = RogueChapterTemplateManager::Instance();
  chapters.Init({{.ID = 1,
                  .Belong = 1,
                  .BasicRewards = {{"Coin", 5}},
                  .ClearBonuss = {{"Coin", 10}},
                  .LineBonuss = {{"Life", 0.5}, {"RogueCoin", 1.2}}},
                 {.ID = 2, .Belong = 1}});
  using enum TotalItemType;
  auto reward = chapters.GetCompleteReward(1, 2, false);
  EXPECT_EQ(reward.items(), (std::vector<SubItemData>{{Coin, 5}, {RogueCoin, 1}}));
  reward = chapters.GetCompleteReward(1, 3, true);
  EXPECT_EQ(reward.items(), (std::vector<SubItemData>{{Coin, 15}, {Life, 1}, {RogueCoin, 3}}));

  EXPECT_EQ(chapters.GetTargetBelongChaptersProgress(1), 0);
  Preferences::SetInt("R_C_1_C", 1);
  EXPECT_EQ(chapters.GetTargetBelongChaptersProgress(1), 1);
  Preferences::SetInt("R_C_2_C", 1);
  EXPECT_EQ(chapters.GetTargetBelongChaptersProgress(1), 2);
}
