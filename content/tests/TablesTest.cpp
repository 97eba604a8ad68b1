#include <gtest/gtest.h>

#include "content/tables/AdsIdDataTemplateManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "content/tables/CyclicityActivityShopTemplateManager.h"
#include "content/tables/MaxLevelTimeLimitTemplateManager.h"
#include "content/tables/PurchaseItemTemplateManager.h"
#include "content/tables/TableCheck.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"

using namespace Orbis::Config;

namespace {

// What is logged as long as it lives.
struct Lines {
  std::vector<std::string> errors;
  int number = AddLogListener([this](LogLevel level, const std::string& line) {
    if (level == LogLevel::Error) errors.push_back(line);
  });
  ~Lines() { RemoveLogListener(number); }
};

std::string BytesOf(std::string_view name) {
  return Files::Read(Files::In(Files::Folder::Content, Str("Config_Protobuff/", name, ".bytes"))).value();
}

template <class Row>
std::vector<Row> Tried(std::string bytes) {
  return GeneratorUtility::Read<Row>("TriedConfig", std::move(bytes));
}

}  // namespace

TEST(Tables, BrokenFileKeepsItsGoodRows) {
  std::string whole = BytesOf("ChaptersConfig");
  Lines log;
  EXPECT_EQ(Tried<ChapterTemplate>(whole).size(), 7u);
  EXPECT_EQ(Tried<ChapterTemplate>("").size(), 0u);
  EXPECT_TRUE(log.errors.empty());

  for (size_t length : {whole.size() - 1, whole.size() - 20}) {
    log.errors.clear();
    auto rows = Tried<ChapterTemplate>(whole.substr(0, length));
    ASSERT_EQ(rows.size(), 6u);
    EXPECT_EQ(rows[2].Map, "chapter3");
    ASSERT_EQ(log.errors.size(), 1u);
    EXPECT_NE(log.errors[0].find("TriedConfig.bytes: broken off after 6 rows"), std::string::npos);
  }

  // One bad row costs no other: its first number now claims to be a text that is longer than the row.
  log.errors.clear();
  std::string bad = whole;
  bad[2] = 0x12, bad[3] = 0x7f;
  EXPECT_EQ(Tried<ChapterTemplate>(bad).size(), 6u);
  EXPECT_EQ(log.errors.size(), 1u);

  log.errors.clear();
  EXPECT_TRUE(GeneratorUtility::Load<ChapterTemplate>("AbsentConfig").empty());
  EXPECT_EQ(log.errors.size(), 1u);
  for (const char* error : {"broken off after 6 rows", "row 1 can't be read", "AbsentConfig"})
    EXPECT_TRUE(TestBench::TakeError(error)) << error;
}

// Files of an older or newer game: fields that are missing keep their first value, unknown ones are passed over, and
// numbers of a list may stand packed or each by itself.
TEST(Tables, ReadsFilesOfOtherVersions) {
  auto rows = Tried<MaxLevelTimeLimitTemplate>(
      std::string("\x0a\x0f\x08\x07\x10\x05\x10\x06\x12\x02\x07\x08\x4a\x03new\x0a\x02\x20\x50", 21));
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(rows[0].ID, 7);
  EXPECT_EQ(rows[0].Time_Androids, (std::vector{5, 6, 7, 8}));
  EXPECT_EQ(rows[0].MaxLevel, 0);
  EXPECT_EQ(rows[1].MaxLevel, 80);
}

TEST(Tables, FirstRowOfAKeyCounts) {
  auto& manager = ChapterTemplateManager::Instance();
  Lines log;
  manager.Init({{.Chapter = 5, .AllLevels = 1}, {.Chapter = 7, .AllLevels = 2}, {.Chapter = 5, .AllLevels = 3}});
  EXPECT_EQ(manager.Items().size(), 3u);
  EXPECT_EQ(manager.Indexed().size(), 2u);
  EXPECT_EQ(manager.GetChapterData(5)->AllLevels, 1);
  ASSERT_EQ(log.errors.size(), 1u);
  EXPECT_NE(log.errors[0].find("5 is already in Orbis::Config::ChapterTemplateManager"), std::string::npos);
  EXPECT_TRUE(TestBench::TakeError("5 is already in"));
}

TEST(Tables, TheCheckNamesGapsAndUnknownItems) {
  PurchaseItemTemplateManager::Instance().Init(
      {{.ItemId = ShopItemType{1}}, {.ItemId = ShopItemType{3}, .Subtances = {{"Coal", 1}}}});
  ContentProblems problems;
  TableCheck check(problems);
  check.ExpectSound(Tables::Describe<PurchaseItemTemplateManager>());
  check.ExpectNumbered<PurchaseItemTemplateManager>(1);
  ASSERT_EQ(problems.size(), 2u);
  EXPECT_EQ(problems[0].found, "Coal");
  EXPECT_EQ(problems[1].file, "data/tables/PurchaseItemsConfig.txt");
  EXPECT_EQ(problems[1].path, "row 3, number");
  CyclicityActivityShopTemplateManager::Instance().Init(
      {{.ID = 1, .ShopItemParamss = {ShopItemType{3}, ShopItemType{4}}}});
  check.ExpectSound(Tables::Describe<CyclicityActivityShopTemplateManager>());
  ASSERT_EQ(problems.size(), 3u);
  EXPECT_EQ(problems[2].found, "the product 4");
}

TEST(Tables, LevelsRunThroughTheChapters) {
  auto& chapters = ChapterTemplateManager::Instance();
  chapters.Init({{.Chapter = 1, .AllLevels = 20}, {.Chapter = 2, .AllLevels = 30}, {.Chapter = 3, .AllLevels = 25}});
  EXPECT_EQ(chapters.GetAllLevelNum(), 75);
  EXPECT_EQ(chapters.GetLevelNum(2), 50);
  for (auto [level, chapter] : {std::pair{20, 1}, {21, 2}, {75, 3}, {76, 1}})
    EXPECT_EQ(chapters.GetChapterNum(level), chapter) << level;
  for (auto [asked, level, chapter] : {std::tuple{60, 60, 3}, {80, 75, 0}, {0, 0, 1}}) {
    auto newest = chapters.GetLevelNumAndChapterNum(asked);
    EXPECT_EQ(std::pair(newest.levelNum, newest.chapterNum), std::pair(level, chapter)) << asked;
  }
  EXPECT_EQ(chapters.GetBattleSence(4), -1);
  EXPECT_EQ(chapters.GetChapterABName(4), "");
}

TEST(Tables, LevelsOpenByDates) {
  auto& caps = MaxLevelTimeLimitTemplateManager::Instance();
  caps.Init({{.ID = 1, .Time_Androids = {2024, 5, 1}, .MaxLevel = 100},
             {.ID = 2, .Time_Androids = {2024, 6, 1}, .MaxLevel = 150},
             {.ID = 3, .Time_Androids = {2024, 7, 1, 12}, .MaxLevel = 200},
             {.ID = 4, .Time_Androids = {2024}, .MaxLevel = 250}});
  DateTime next;
  auto note = [&](DateTime end) { next = end; };
  EXPECT_EQ(caps.GetMaxLevelByTime({2024, 5, 15}, 300, 100, note), 150);
  EXPECT_EQ(next, DateTime(2024, 6, 2));
  EXPECT_EQ(caps.GetMaxLevelByTime({2024, 5, 1}, 300, 120), 150);  // never closes what was open
  EXPECT_EQ(caps.GetMaxLevelByTime({2024, 7, 2, 11}, 300, 0), 200);
  EXPECT_EQ(caps.GetMaxLevelByTime({2024, 7, 2, 12}, 300, 0), 300);
  EXPECT_EQ(caps.GetLimitDateTimeByLevel(100), DateTime(2024, 5, 2));
  EXPECT_EQ(caps.GetLimitDateTimeByLevel(250), DateTime());  // the last row is no cap
  EXPECT_EQ(caps.GetLimitDateTime(9), DateTime());
  EXPECT_ANY_THROW(caps.GetLimitDateTime(4));
  EXPECT_TRUE(TestBench::TakeError("Times.Length<3"));
}

TEST(Tables, ShopsSellWhatHasAName) {
  auto& products = PurchaseItemTemplateManager::Instance();
  products.Init({{.ItemId = ShopItemType{1},
                  .Android_ID = "one",
                  .Subtances = {{"Coin", 5}, {"Life", 0}, {"Coin", 2}, {"Nothing", 1}}},
                 {.ItemId = ShopItemType{2}, .Subtances = {{"Coin", 5}}},
                 {.ItemId = ShopItemType{3}, .Android_ID = "three"},
                 {.ItemId = ShopItemType{4}, .Android_ID = "four", .Subtances = {{"Coin", 0}}}});
  auto sold = products.GetData();
  ASSERT_EQ(sold.size(), 3u);
  EXPECT_EQ(sold[0].subtance->items(), std::vector{SubItemData(TotalItemType::Coin, 7)});
  EXPECT_FALSE(sold[1].subtance);
  EXPECT_EQ(sold[2].subtance->GetItemCount(), 0);
  EXPECT_TRUE(TestBench::TakeError("Nothing"));
}

TEST(Tables, OneUnknownAdvertNetworkCostsNoOther) {
  auto& adverts = AdsIdDataTemplateManager::Instance();
  auto place = [](int group, const char* network, const char* id) {
    return AdsIdDataTemplate{
        .ID = group, .Platform = "Android", .ChannelType = network, .AdsType = "Reward", .AdsId = id};
  };
  adverts.Init({place(2, "Local1", "a"), place(1, "Nobody", "b"), place(1, "Local2", "c"), place(2, "Local3", "d")});
  auto groups = adverts.GetAdsIds("Android", "Reward");
  ASSERT_EQ(groups.size(), 2u);
  EXPECT_EQ(groups[0].ID, 2);
  EXPECT_EQ(groups[0].places[1].AdsId, "d");
  EXPECT_EQ(groups[1].places.at(0).AdsId, "c");
  EXPECT_TRUE(adverts.GetAdsIds("Android", "Banner").empty());
  EXPECT_TRUE(TestBench::TakeError("no known network"));
}

// A figure whose bundle isn't there never shows, and no name leads to a bundle that can't be.
TEST(Tables, FiguresFallBackToTheFirst) {
  auto& figures = CharacterTemplateManager::Instance();
  EXPECT_EQ(figures.GetNowCharacter("").ID, 1701);
  EXPECT_EQ(figures.GetNowCharacter("Nobody").ID, 1701);
  EXPECT_EQ(figures.GetNowCharacterABName(""), "gameui");
  EXPECT_EQ(figures.GetNowCharacterABName("Vidir_Witch"), "character_3");
  CommonModel::Instance().SetCharacterPortrait(1704);
  EXPECT_EQ(figures.GetNowCharacter("").ID, 1704);
  CommonModel::Instance().SetCharacterPortrait(1799);
  EXPECT_EQ(figures.GetNowCharacter("").ID, 1701);
}

TEST(Tables, FigurePictureShowsOnceItHasCome) {
  TestBench bench("Null");
  Image& image = Object::Create("Figure")->Add<Image>();
  CharacterTemplateManager::Instance().SetSpriteToTargetImage(3, image);
  EXPECT_FALSE(image.Enabled());
  bench.Step(10);
  EXPECT_TRUE(image.Enabled());
  EXPECT_EQ(image.PreferredWidth(), 160);
}
