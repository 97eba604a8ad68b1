// Plays levels that ship to their end. All of them are played by tools/levels/tune_levels.py --check.
#include <gtest/gtest.h>

#include <set>

#include "content/remote/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Scenes.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/FirstLevels.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kMostTries = 20;
constexpr int kShares = 8;  // of the spread, which run side by side

// The level in which each kind is first met, and the last one.
std::vector<int> Spread() {
  TestBench bench;
  FirstLevels first = FirstLevels::Find();
  std::set<int> levels{LevelModel::GetAllLevelNum()};
  for (auto [item, level] : first.ofItem) levels.insert(level);
  for (auto [attachment, level] : first.ofAttachment) levels.insert(level);
  return {levels.begin(), levels.end()};
}

std::string TextOf(int number) {
  TestBench bench;
  return LevelData::GetLevelstring(number);
}

bool IsWonAtLast(int number) {
  std::string text = TextOf(number);
  for (int seed = 0; seed < kMostTries; ++seed) {
    LevelBench level(text, number, {.seed = seed, .frame = LevelBench::kLongFrame});
    bool won = level.Started() && SimplePlayer(level).Play();
    EXPECT_EQ(level.TakeErrors(), "") << "level " << number;
    EXPECT_TRUE(won || level.Moves() <= 0) << "a turn of level " << number << " doesn't end, seed " << seed;
    if (won) return true;
  }
  return false;
}

class LevelSpread : public testing::TestWithParam<int> {};

}  // namespace

TEST_P(LevelSpread, IsWonByASimplePlayer) {
  std::vector<int> levels = Spread();
  for (size_t i = GetParam(); i < levels.size(); i += kShares)
    EXPECT_TRUE(IsWonAtLast(levels[i])) << "level " << levels[i];
}
INSTANTIATE_TEST_SUITE_P(Levels, LevelSpread, testing::Range(0, kShares));

TEST(Levels, PropsComeWithTheLevelsThatBringThem) {
  using Props = std::array<int, 4>;
  for (auto [number, props] : {std::pair{3, Props{}}, {17, {0, 0, 1, 0}}, {28, {1, 0, 1, 1}}, {30, {1, 1, 1, 1}}}) {
    LevelBench level(TextOf(number), number);
    EXPECT_EQ(*LevelData::powerups, props) << "level " << number;
  }
}

// The lesson on spiders begins when just so many bubbles are left.
TEST(Levels, TheSpidersLevelComesToItsLesson) {
  constexpr int kLevel = 42, kBubbles = 62;
  LevelBench level(TextOf(kLevel), kLevel);
  SimplePlayer player(level);
  while (mainscript::Instance()->LastBalls > kBubbles) {
    ASSERT_TRUE(player.Shoot());
    ASSERT_TRUE(level.WaitForTurn());
  }
  EXPECT_EQ(mainscript::Instance()->LastBalls, kBubbles);
}

TEST(Levels, AShotStraightUpBringsTheLessonOnTheLampWhereASettingAsksForIt) {
  constexpr int kLevel = 17;
  LevelBench level(TextOf(kLevel), kLevel, {});
  ConfigManager::Instance().BackupStorage<int>(GameStrings::REMOTE_CONFIG_TUTORIAL_LEVEL_ENERGY_SUPPLY, kLevel);
  level.Restart("Null");
  ASSERT_TRUE(level.Start(TextOf(kLevel), kLevel));
  level.Tap(Vec2{540, 1200});
  EXPECT_TRUE(level.See("Fill the Magic Orb!", 10));
}

TEST(Levels, OneThatCannotBeReadLeadsBackToTheMap) {
  TestBench bench("map");
  Assets::Put("level:901.txt", "MODE 0\nSIZE 11/200\nLIMIT 0/20\n1 1 x\n");
  for (int level : {900, 901}) {  // the first has no text
    CommonModel::Instance().SetOpenLevel(level);
    Scenes::Load("game");
    bench.Step(2);
    EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 5)) << level;
  }
  for (const char* error :
       {"target Level 900", "level 901 can't be read: line 4", "MapTest=null", "is Contain levelNum"})
    EXPECT_TRUE(bench.TakeError(error)) << error;
}
