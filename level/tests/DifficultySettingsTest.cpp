// Scenes' own ways to ease levels, and effects that are shown only so often.
#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/player/CommonModel.h"
#include "level/board/difficulty/LevelDifficultySettingManager.h"
#include "level/board/difficulty/NewLevelDifficultySettingManager.h"

namespace {

TEST(LevelDifficultySetting, ReadsListsOfNumbers) {
  TestBench bench;
  auto read = [](std::string_view text) {
    return LevelDifficultySettingManager::StringConvertToIEnumerable<float>(text, ",");
  };
  EXPECT_EQ(read("1.5,,2"), (std::vector{1.5f, 2.f}));
  EXPECT_TRUE(read("").empty());
  EXPECT_EQ(bench.TakeErrors(), "");
  EXPECT_TRUE(read("1,soon").empty());
  EXPECT_EQ(bench.TakeErrors(), "String Convert To IEnumerable Error:1,soon\n");
}

TEST(LevelDifficultySetting, FollowsTheFails) {
  TestBench bench;
  LevelDifficultySettingManager* usual = nullptr;
  do {
    usual = &Object::Create("Easing")->Add<LevelDifficultySettingManager>();
  } while (usual->FailTimeControl(1, 3) != 1);  // one of the few players for whom fails count otherwise
  LevelDifficultySettingManager& manager = *usual;
  manager.levelDifficultySetting.RandomColorRate.Rate = {1, 0, 0};
  for (int fails : {0, 5}) {
    Preferences::SetInt(Str("LevelDiffculty_FailCountKey_", CommonModel::Instance().OpenLevel()), fails);
    manager.levelDifficultySetting.IsCirculation = true;
    EXPECT_EQ(manager.GetLevelFailTime(3), fails ? 3 : 0);
    manager.levelDifficultySetting.IsCirculation = false;
    EXPECT_EQ(manager.GetLevelFailTime(3), fails ? 2 : 0);
  }
  manager.levelDifficultySetting.IsCirculation = true;
  for (int i = 0; i < 100; ++i) {
    EXPECT_EQ(manager.GetRamdomColorWithRateControl({ItemColor::RED, ItemColor::BLUE}, ItemColor::RED),
              ItemColor::BLUE);
  }
}

TEST(PlayerBehavior, IsCountedByLevel) {
  TestBench bench;
  auto& model = PlayerBehaviorModel::Instance();
  model.SavePlayerBehaviorByLevel(5, {{PlayerBehaviorType::NormalLevelRepeat, 2}, {PlayerBehaviorType::UseProp, 1}});
  EXPECT_EQ(Preferences::GetText("PlayerBehavior_5"), "|1/2|4/1");
  model.ClearAction();
  EXPECT_EQ(model.GetPlayerBehaviorByLevel(5).at(PlayerBehaviorType::NormalLevelRepeat), 2);
  EXPECT_EQ(PlayerBehaviorModel::ToDictionary("|1/2|x/3|4|5/").size(), 1u);
  PlayerBehaviorModel::ClearLocalDataByLevel(5);
  EXPECT_FALSE(Preferences::Has("PlayerBehavior_5"));

  std::string ran;
  for (auto [name, once] : {std::pair{'a', true}, {'b', false}, {'c', true}}) {
    model.SetAction(
        PlayerBehaviorType::LevelWin, [&ran, name] { ran += name; }, once);
  }
  model.PlayAction(PlayerBehaviorType::LevelWin);
  model.PlayAction(PlayerBehaviorType::LevelWin);
  EXPECT_EQ(ran, "abcb");
}

TEST(NewLevelDifficultySetting, TurnsAScoreIntoAStep) {
  NewLevelDifficultySetting setting;
  setting.NormalLevelDifficultys = {{1, 200, {4, 8, 12, 16}}, {201, 300, {1, 2}}};
  for (auto [level, score, ratio] :
       {std::tuple{100, 4, 0.1f}, {100, 5, 0.2f}, {100, 12, 0.3f}, {100, 99, 0.4f}, {999, 99, 0.2f}}) {
    EXPECT_EQ(setting.GetRatio(level, score, LevelDifficult::NORMAL, setting.ElfTargetRatios), ratio) << level << score;
  }
  EXPECT_EQ(setting.GetRatio(100, 99, LevelDifficult::HARD, setting.ElfTargetRatios), 0.1f);
}

TEST(NewLevelDifficultySetting, EasesOnlySoManyLevelsADay) {
  TestBench bench;
  auto& manager = Object::Create("Easing")->Add<NewLevelDifficultySettingManager>();
  manager.NewLevelDifficultySetting.EveryDaySimplestCount = 1;
  manager.NewLevelDifficultySetting.NormalLevelDifficultys = {{1, 999}};
  CommonModel::Instance().SetOpenLevel(100);
  EXPECT_FALSE(manager.IsCanUseDifficultySetting(99));
  EXPECT_EQ(manager.GetElfTargetRatioByLevel(100, LevelDifficult::NORMAL, 20), 0.4f);
  manager.SaveBehavior(PlayerBehaviorType::UseCoinAddStepNum);
  EXPECT_EQ(manager.GetScore(100), 5);
  manager.OnLevelFail();
  EXPECT_FALSE(Preferences::Has("PlayerBehavior_100"));
  EXPECT_EQ(manager.GetElfTargetRatioByLevel(100, LevelDifficult::NORMAL, 20), 0);
  Calendar::Advance(TimeSpan::FromDays(1));
  EXPECT_TRUE(manager.IsCanUseDifficultySetting(100));
}

TEST(MoveLostBurst, IsShownTwiceAtMost) {
  TestBench bench;
  auto burst = Assets::Load<Template>("Bubbles/Pop_MoveLost");
  Ref<Object> shown[4];
  for (int i = 0; i < 3; ++i) shown[i] = Instantiate(burst);
  bench.Step();
  EXPECT_TRUE(shown[0] && shown[1] && !shown[2]);
  shown[0]->SetActive(false);
  shown[3] = Instantiate(burst);
  bench.Step();
  EXPECT_TRUE(shown[3]);
}

}  // namespace
