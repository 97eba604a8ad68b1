#include <gtest/gtest.h>

#include "content/tables/AllTables.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"

namespace {

// What is logged as long as it lives.
struct Lines {
  std::vector<std::string> errors;
  int number = AddLogListener([this](LogLevel level, const std::string& line) {
    if (level == LogLevel::Error) errors.push_back(line);
  });
  ~Lines() { RemoveLogListener(number); }
};

// A table's file with other bytes, under a name of its own.
class TableFile {
 public:
  explicit TableFile(std::string_view bytes) { Files::Write(path_, bytes); }
  ~TableFile() { Files::Delete(path_); }
  static std::string BytesOf(std::string_view name) {
    return Files::Read(Files::In(Files::Folder::Content, Str("Config_Protobuff/", name, ".bytes"))).value();
  }

 private:
  std::filesystem::path path_ = Files::In(Files::Folder::Content, "Config_Protobuff/TriedConfig.bytes");
};

template <class Row>
std::vector<Row> Tried(std::string_view bytes) {
  TableFile file(bytes);
  return GeneratorUtility::Load<Row>("TriedConfig");
}

ChapterTemplate Chapter(int number, int levels) {
  ChapterTemplate chapter;
  chapter.Chapter = number;
  chapter.AllLevels = levels;
  return chapter;
}

MaxLevelTimeLimitTemplate Cap(int id, std::vector<int> time, int level) {
  MaxLevelTimeLimitTemplate cap;
  cap.ID = id;
  cap.Time_Androids = std::move(time);
  cap.MaxLevel = level;
  return cap;
}

}  // namespace

TEST(Tables, BrokenFileKeepsItsGoodRows) {
  std::string whole = TableFile::BytesOf("ChaptersConfig");
  Lines log;
  EXPECT_EQ(Tried<ChapterTemplate>(whole).size(), 4u);
  EXPECT_EQ(Tried<ChapterTemplate>("").size(), 0u);
  EXPECT_TRUE(log.errors.empty());

  for (size_t length : {whole.size() - 1, whole.size() - 20}) {
    log.errors.clear();
    auto rows = Tried<ChapterTemplate>(whole.substr(0, length));
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_EQ(rows[2].Map, "chapter3");
    ASSERT_EQ(log.errors.size(), 1u);
    EXPECT_NE(log.errors[0].find("TriedConfig.bytes: broken off after 3 rows"), std::string::npos);
  }

  // One bad row costs no other: its first number now claims to be a text that is longer than the row.
  log.errors.clear();
  std::string bad = whole;
  bad[2] = 0x12, bad[3] = 0x7f;
  EXPECT_EQ(Tried<ChapterTemplate>(bad).size(), 3u);
  EXPECT_EQ(log.errors.size(), 1u);

  log.errors.clear();
  EXPECT_TRUE(GeneratorUtility::Load<ChapterTemplate>("AbsentConfig").empty());
  EXPECT_EQ(log.errors.size(), 1u);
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
  manager.Init({Chapter(5, 1), Chapter(7, 2), Chapter(5, 3)});
  EXPECT_EQ(manager.Items().size(), 3u);
  EXPECT_EQ(manager.Indexed().size(), 2u);
  EXPECT_EQ(manager.GetChapterData(5)->AllLevels, 1);
  ASSERT_EQ(log.errors.size(), 1u);
  EXPECT_NE(log.errors[0].find("5 is already in Orbis::Config::ChapterTemplateManager"), std::string::npos);
}

TEST(Tables, LevelsRunThroughTheChapters) {
  auto& chapters = ChapterTemplateManager::Instance();
  chapters.Init({Chapter(1, 20), Chapter(2, 30), Chapter(3, 25)});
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
  caps.Init({Cap(1, {2024, 5, 1}, 100), Cap(2, {2024, 6, 1}, 150), Cap(3, {2024, 7, 1, 12}, 200), Cap(4, {2024}, 250)});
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
}
