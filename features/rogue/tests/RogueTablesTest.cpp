#include <gtest/gtest.h>

#include "engine/store/Preferences.h"
#include "features/rogue/tables/CastleBattleTemplateManager.h"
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

TEST(Tables, CastlesCloseUpTheirFloors) {
  auto castle = CastleBattleTemplateManager::TransferData({.Enermy_1_1_Num = 3,
                                                           .Enermy_1_1_Model = 1,
                                                           .Enermy_2_2_Num = 9,
                                                           .Enermy_3_1_Num = 5,
                                                           .Enermy_3_2_Num = 6,
                                                           .Enermy_3_2_Model = 2,
                                                           .Rewards = {{"Coin", 0}}});
  ASSERT_EQ(castle.floors.size(), 2u);
  EXPECT_EQ(castle.floors[0].enermy.size(), 1u);
  EXPECT_EQ(castle.floors[1].enermy.at(1).modelId, 2);
  EXPECT_EQ(castle.reward.value().GetItemCount(), 0);
}
