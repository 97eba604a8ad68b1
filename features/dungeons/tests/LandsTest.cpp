#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/draw/Sprite.h"
#include "map/ChapterLand.h"

TEST(DungeonLands, EachHasItsRoadAndRoomForFiveChests) {
  TestBench bench;
  for (std::string bundle : {"dungeon", "dungeonmunarvagr", "dungeoncracken"}) {
    SCOPED_TRACE(bundle);
    auto record = Assets::LoadRecord<ChapterLand>(bundle + ":Land");
    ASSERT_TRUE(record);
    const ChapterLand& land = record->value;
    ASSERT_EQ(land.levels.size(), 15u);
    ASSERT_EQ(land.chests.size(), 5u);
    for (const std::string& page : land.pages) EXPECT_TRUE(Assets::Exists<Sprite>(page)) << page;
    // The fog of the next level must not lie over the one that is open.
    for (size_t i = 1; i < land.levels.size(); ++i) EXPECT_GT(land.levels[i].y, land.levels[i - 1].y + 70) << i;
    for (size_t i = 0; i < land.chests.size(); ++i) {
      Vec2 chest = land.chests[i];
      EXPECT_LT(std::abs(chest.x), 440);  // a phone shows it whole
      EXPECT_LT((chest - land.levels[3 * i + 2]).Length(), 360) << i;
      for (Vec2 level : land.levels) EXPECT_GT((chest - level).Length(), 150) << i;
    }
  }
}
