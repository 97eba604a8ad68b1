// The map's size, challenge levels, and how levels are eased.
#include <gtest/gtest.h>

#include "content/tables/ChapterTemplateManager.h"
#include "content/tables/MaxLevelTimeLimitTemplateManager.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/time/Calendar.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelDifficultyManager.h"
#include "level/plan/LevelModel.h"
#include "level/road/AnimationManager.h"
#include "level/tests/support/SmallLevel.h"

using namespace Orbis::Config;

namespace {

// Chapters of 20, 20 and some more levels; until the end of the 10th none above the cap can be played.
struct Chapters {
  explicit Chapters(int cap, int lastChapter = 30) {
    Calendar::SetNow(DateTime(2024, 5, 10, 23, 59, 50));
    std::vector<ChapterTemplate> chapters(3);
    for (int i = 0; i < 3; ++i) {
      chapters[i].Chapter = i + 1;
      chapters[i].AllLevels = i < 2 ? 20 : lastChapter;
    }
    ChapterTemplateManager::Instance().Init(chapters);
    MaxLevelTimeLimitTemplate row;
    row.ID = 1;
    row.Time_Androids = {2024, 5, 10};
    row.MaxLevel = cap;
    MaxLevelTimeLimitTemplateManager::Instance().Init({row});
    Preferences::Delete("LevelModel_LocalSaveMaxLevel");  // what the game's own chapters granted
    LevelModel::Instance().LoadLevelNumAndChapterNum(true);
  }
};

void Raise(RecordType type) { ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {type}); }

int Saved(const char* key) { return Preferences::GetInt(key); }

}  // namespace

TEST(LevelModel, MoreLevelsOpenWhenTheirDayComes) {
  Calendar::SetNow(DateTime(2024, 5, 10, 23, 59, 40));
  TestBench bench("menu");  // where the program's timers begin to run
  bench.Step(2);
  Chapters table(45);
  LevelModel& map = LevelModel::Instance();
  EXPECT_EQ(map.LEVEL_NUM(), 45);
  EXPECT_EQ(map.CHAPTER_NUM(), 3);
  EXPECT_EQ(map.ChapterLevels(), (std::vector{20, 20, 5}));
  CommonModel::Instance().SetLevelStarsCount(40, 1);
  EXPECT_TRUE(map.IsPassLastChapterLastLevel());
  EXPECT_FALSE(map.IsPassMaxChpaterFirstLevel());

  Calendar::SetNow(DateTime(2024, 5, 11, 0, 0, 1));
  bench.Step();
  EXPECT_EQ(map.LEVEL_NUM(), 70);
  EXPECT_EQ(map.ChapterLevels(), (std::vector{20, 20, 30}));
}

TEST(LevelModel, ACapBeyondTheChaptersOpensThemAll) {
  TestBench bench;
  Chapters table(500);
  EXPECT_EQ(LevelModel::Instance().LEVEL_NUM(), 70);
  EXPECT_EQ(LevelModel::Instance().ChapterLevels(), (std::vector{20, 20, 30}));
}

TEST(LevelModel, AChallengeIsOneUntilItsFirstTryIsOver) {
  TestBench bench;
  LevelModel& levels = LevelModel::Instance();
  CommonModel::Instance().SetOpenLevel(1);
  // Whether it counts as one within the level, in its menu, on the map, and for the record of a failure.
  auto asked = [&] {
    return std::array{levels.IsFirstChallengeLevel(), levels.IsFirstChallengeLevel(true),
                      levels.IsFirstChallengeLevel(false, true), levels.IsFirstChallengeLevel(false, false, true)};
  };
  EXPECT_EQ(asked(), (std::array{true, true, true, true}));
  levels.SetChallengeLevelResult(LevelModel::Started);
  EXPECT_EQ(asked(), (std::array{true, false, false, true}));
  levels.SetChallengeLevelResult(LevelModel::Won);
  EXPECT_EQ(asked(), (std::array{true, false, false, true}));
  levels.SetChallengeLevelResult(LevelModel::Started);
  EXPECT_EQ(levels.GetChallengeLevelResult(1), LevelModel::Won);
  levels.SetChallengeLevelResult(LevelModel::GivenUp);
  EXPECT_EQ(asked(), (std::array{false, false, false, true}));

  ItemPackage reward = levels.AwardChallengeLevelReward();
  EXPECT_EQ(reward.coinNum(), 300);
  EXPECT_EQ(reward.GetItemCount(), 3) << reward.ToString();
  Preferences::Forget();  // as after a kill: he has seen them
  EXPECT_EQ(levels.AwardChallengeLevelReward().ToString(), reward.ToString());
  levels.ClearChallengeLevelReward();
  EXPECT_FALSE(Preferences::Has("LevelModel_ChallengeLevelReward"));
}

TEST(LevelDifficultyManager, EasesLevelsUntilTheDaysLimit) {
  TestBench bench;
  Chapters table(140, 100);
  Preferences::SetInt("LocalBehaviourScore", 16);
  Preferences::SetInt("NowLevel", 50);
  std::string rows;
  for (int i = 0; i < 100; ++i) rows += "7 7 7 7 7 7 7 7 7 7 7\n";
  Assets::Put("level:50.txt", SmallLevel(rows));
  LevelData::ClearTemporaryLevelDataDict();  // the shipped one is hard
  LevelDifficultyManager& ease = LevelDifficultyManager::Instance();
  ease.Init();
  LevelData::difficult = LevelDifficult::CHALLENGE;  // of the level before
  CommonModel::Instance().SetOpenLevel(50);
  AnimationManager::Instance()->StartGameAfterCheckAd();
  EXPECT_EQ(ease.nowDifficultChangeLevel, 3);
  EXPECT_FLOAT_EQ(ease.ElfCreateChance(), 0.12f);
  EXPECT_EQ(Saved("GuaranteedCount"), 1);
  ASSERT_TRUE(bench.StepUntil([] { return !BallInfoManager::BoardBalls().empty(); }, 10));
  auto isElf = [](const Ref<Ball>& ball) { return ball->IsType(ItemTypes::Elf); };
  EXPECT_NEAR(std::ranges::count_if(BallInfoManager::BoardBalls(), isElf), 126, 30);  // of 1,050

  Raise(RecordType::USE_COIN_MOREMOVE);
  EXPECT_EQ(Saved("LocalBehaviourScore"), 30);
  Raise(RecordType::LEVEL_PASS);
  EXPECT_EQ(Saved("LocalBehaviourScore"), 22);
  Preferences::SetInt("LocalBehaviourScore", INT_MAX);
  Raise(RecordType::USE_PROP);
  EXPECT_EQ(Saved("LocalBehaviourScore"), 30);
  Raise(RecordType::LEVEL_PASS);

  for (int i = 0; i < 5; ++i) Raise(RecordType::LEVEL_START);
  EXPECT_EQ(Saved("GuaranteedCount"), 5);
  EXPECT_EQ(ease.nowDifficultChangeLevel, -1);
  EXPECT_FLOAT_EQ(ease.ElfCreateChance(), 0.03f);
  Raise(RecordType::LEVEL_RETRY);
  EXPECT_EQ(Saved("LocalBehaviourScore"), 22);

  Calendar::Advance(TimeSpan(4, 0, 0, 0));
  ease.NewDayDataChange();
  Raise(RecordType::LEVEL_START);
  EXPECT_EQ(ease.nowDifficultChangeLevel, 3);
}
