#include "map/ChapterLand.h"

#include <gtest/gtest.h>

#include <cmath>

#include "content/tables/ChapterTemplateManager.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/draw/Sprite.h"

TEST(ChapterLands, EveryChapterHasItsPicturesAndAPlaceForEachLevel) {
  constexpr double kClearOfTheColumns = 290;
  TestBench bench;
  const auto& chapters = Orbis::Config::ChapterTemplateManager::Instance().GetAllChapters();
  ASSERT_FALSE(chapters.empty());
  for (const auto& chapter : chapters) {
    SCOPED_TRACE(chapter.Map);
    auto record = Assets::LoadRecord<ChapterLand>(chapter.Map + ":Land");
    ASSERT_TRUE(record);
    const ChapterLand& land = record->value;
    EXPECT_EQ(std::ssize(land.levels), chapter.AllLevels);
    for (const std::string& page : land.pages) EXPECT_TRUE(Assets::Exists<Sprite>(page)) << page;
    for (Vec2 place : land.levels) {
      EXPECT_LT(std::abs(place.x), kClearOfTheColumns);
      EXPECT_LT(place.y, land.pageSize.y * land.pages.size());
    }
    EXPECT_TRUE(Assets::Exists<Sprite>(chapter.Map + ":" + chapter.Texture));
    for (int stretch = chapter.BG == 1 ? 1 : 0; stretch * 5 < chapter.AllLevels; ++stretch) {
      std::string picture = Str("BattleScene", chapter.BG, stretch ? Str("-", stretch + 1) : "", "_1");
      EXPECT_TRUE(Assets::Exists<Sprite>("battlescene:" + picture)) << picture;
    }
  }
}
