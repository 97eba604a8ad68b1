#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

#include "engine/store/Preferences.h"
#include "features/rogue/tables/RogueTables.h"
#include "level/plan/BoardRules.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"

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

// Blocks of rows are put upon one another in any order: what didn't hang from a block's own first row would fall at
// once.
TEST(Tables, TowerRowsHangTogetherAndHoldApples) {
  for (const RogueLevelTemplate& rows : RogueLevelTemplateManager::Instance().Items()) {
    for (int level = rows.StartOrder; level <= rows.EndOrder; ++level) {
      std::vector<int> cells = LevelData::LoadLevelLines(level, rows.UseLinesNum).first;
      ASSERT_EQ(std::ssize(cells), rows.UseLinesNum * LevelText::kColumns) << level;
      auto isBubble = [&](GridCell cell) { return cells[BoardRules::IndexOf(cell)] != 0; };
      auto isWeb = [](GridCell) { return false; };
      EXPECT_TRUE(BoardRules::FindLoose(rows.UseLinesNum, isBubble, isWeb).empty()) << "loose ones in " << level;
      auto isApple = [](int item) {
        return item != 0 && LevelEditorBase::THIS()->Item(item)->powerUp == Powerups::APPLE;
      };
      EXPECT_GE(std::ranges::count_if(cells, isApple), 2) << level;
    }
  }
}

// On the way up a tower, from its first chapter to the last.
TEST(Tables, NoTowerShowsABoardTwice) {
  std::map<int, std::set<int>> seen;
  for (const RogueChapterTemplate& chapter : RogueChapterTemplateManager::Instance().Items()) {
    const RogueStatusTemplate& stage =
        *RogueStatusTemplateManager::Instance().GetRogueStatusTemplate(chapter.StatusUse);
    for (int id = stage.StartOrder; id < stage.StartOrder + stage.TotalLength; ++id) {
      const RogueLevelTemplate& rows = *RogueLevelTemplateManager::Instance().GetRogueLevelTemplate(id);
      for (int level = rows.StartOrder; level <= rows.EndOrder; ++level)
        EXPECT_TRUE(seen[chapter.Belong].insert(level).second) << "chapter " << chapter.ID << ", board " << level;
    }
  }
}
