// The lessons of the levels that ship, by real taps.
#include <gtest/gtest.h>

#include <set>

#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/app/Sight.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "level/around/lessons/LevelTutorials.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/around/props/MenuAddProp.h"
#include "level/around/props/Prop.h"
#include "level/launcher/DrawLine.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "ui/kit/tests/support/PanelCheck.h"
#include "ui/shell/MenuManager.h"

namespace {

using Kind = LevelTutorial::Kind;

class Lessons : public testing::Test {
 protected:
  // True when it begins with a lesson.
  bool Enter(int number) {
    level.Load(LevelData::GetLevelstring(number), number);
    EXPECT_TRUE(level.StepUntil([this] { return level.IsTurn() || level.State() == GameState::Tutorial; }, 30,
                                LevelBench::kLongFrame));
    return level.State() == GameState::Tutorial;
  }
  LevelBench level{SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n"), 8, {.frame = LevelBench::kLongFrame}};
};

TEST_F(Lessons, EachOneIsShownAndCostsNoShot) {
  std::set<int> numbers;
  for (const LevelTutorial& row : Assets::LoadRecord<LevelTutorials>("LevelTutorials")->value.rows) {
    if (row.kind == Kind::Lesson || row.kind == Kind::Prop) numbers.insert(row.level);
  }
  for (int number : numbers) {
    ASSERT_TRUE(Enter(number)) << number;
    double moves = level.Moves();
    for (const LevelTutorial& row : LevelTutorials::Of(number)) {
      if (row.kind == Kind::Booster) continue;
      ASSERT_TRUE(level.See(row.term)) << number;
      level.Step(12, 0.05);
      EXPECT_EQ(Sight::Holes().size(), row.scene ? 0 : 1) << row.term;
      level.Tap(Vec2(1, Screen::Height() / 2));
      EXPECT_EQ(level.State(), GameState::Tutorial);
      ASSERT_TRUE(level.Tap("OK"));
    }
    ASSERT_TRUE(level.WaitForTurn()) << number;
    EXPECT_EQ(level.Moves(), moves) << number;
  }
}

TEST_F(Lessons, ElvesAreExplainedOnceWhenTheyFirstAct) {
  constexpr std::array kElves{true, false, false, false};
  EXPECT_FALSE(Enter(11));  // without them
  InitScript::bUseBoost = kElves;
  EXPECT_TRUE(Enter(4));
  EXPECT_TRUE(level.See("Lesson_FiveElves"));
  ASSERT_TRUE(level.ReadLessons());
  for (int later : {8, 9, 11}) {
    InitScript::bUseBoost = kElves;
    EXPECT_FALSE(Enter(later)) << later;
  }
}

TEST_F(Lessons, APropIsHandedOverOnceAlsoAfterAKillBeforeIt) {
  constexpr PropType kLine = PropType::LineEliminationBallBoost;
  int before = PropsJson::Count(kLine);
  ASSERT_TRUE(Enter(13));
  Preferences::SetInt("RetryCountLevel13", 1);
  Preferences::Save();
  level.Kill("Null");

  ASSERT_TRUE(Enter(13));
  ASSERT_TRUE(level.See("Summon Thor's Strength to smash everything on a row!"));
  MenuAddProp::Instance()->ButtonOf(kLine).OnClickProp();
  EXPECT_FALSE(level.Shows("Unlock_at_Level_X")) << "this is that level";
  ASSERT_TRUE(level.ReadLessons());
  EXPECT_EQ(PropsJson::Count(kLine), before + 5);
  EXPECT_FALSE(Enter(13));
  EXPECT_EQ(PropsJson::Count(kLine), before + 5);
}

TEST_F(Lessons, OneThatWasReadStaysReadAfterAKill) {
  ASSERT_TRUE(Enter(26));
  ASSERT_TRUE(level.ReadLessons());
  Preferences::Save();
  level.Kill("Null");
  EXPECT_FALSE(Enter(26));
}

// Without it the board looks as if one could shoot.
TEST_F(Lessons, TheLevelsBannerStaysUntilTheyCome) {
  level.Load(LevelData::GetLevelstring(12), 12);
  const Ref<Object>& banner = MenuManager::Instance()->PrePlayBanner;
  ASSERT_TRUE(level.StepUntil([&] { return banner && banner->Active(); }, 10));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Tutorial || !banner->Active(); }, 10));
  EXPECT_EQ(level.State(), GameState::Tutorial);
  EXPECT_FALSE(banner->Active()) << "it would lie on the lesson";
}

TEST_F(Lessons, TheyWaitForWhoPausesWhileTheLevelComesIn) {
  level.Load(LevelData::GetLevelstring(12), 12);
  level.Step(30);
  ASSERT_TRUE(level.StepUntil([this] { return level.CanTap("Pause"); }, 10) && level.Tap("Pause"));
  ASSERT_TRUE(level.See("PAUSE"));
  level.Step(8 * 60);
  EXPECT_FALSE(level.Shows("Lesson_Rock"));
  ASSERT_TRUE(level.Tap("CONTINUE"));
  EXPECT_TRUE(level.See("Lesson_Rock"));
}

TEST_F(Lessons, TheHoleAndTheBackKeyConfirmToo) {
  ASSERT_TRUE(Enter(12));
  level.Step(40);
  level.Tap(Sight::Holes().at(0).place);
  EXPECT_TRUE(level.WaitForTurn());
  ASSERT_TRUE(Enter(2));
  level.Step(40);
  level.Back();
  EXPECT_TRUE(level.WaitForTurn());
}

TEST_F(Lessons, TheAimSwingsOverTheWallUntilTheFirstTouch) {
  ASSERT_FALSE(Enter(5));
  double moves = level.Moves();
  ASSERT_TRUE(level.See("Lesson_Bounce"));
  const auto& line = *DrawLine::waypoints;
  EXPECT_TRUE(level.StepUntil([&] { return line[1].x < line[0].x && line[2].x > line[1].x + 0.1; }, 2));
  // Where it rests, its shot pops something.
  Vec3 before;
  auto rests = [&] {
    Vec3 now = ReflectionGuide::Instance()->CurrentGuidePos;
    return now == std::exchange(before, now);
  };
  ASSERT_TRUE(level.StepUntil(rests, 4));
  EXPECT_GE(DrawLine::Instance()->simpleBallEffects.used, 2);
  level.Tap(Vec2{500, 900});
  level.Step(2);
  EXPECT_FALSE(ReflectionGuide::Instance()->IsGuiding);
  EXPECT_FALSE(DrawLine::Instance()->draw);
  EXPECT_EQ(level.Moves(), moves) << "a tap closes the lesson";
  level.Step(20);
  level.Tap(Vec2{500, 900});
  level.Step(2);
  EXPECT_EQ(level.Moves(), moves - 1);
}

TEST(LevelTutorials, EveryLessonFitsInAllLanguages) {
  TestBench bench;
  std::vector<std::string> probes;
  auto saying = [](const std::string& part, const std::string& term) {
    return Str("\"Panel/", part, R"(": {"LocalizedText": {"term": ")", term, R"("}})");
  };
  for (const LevelTutorial& row : Assets::LoadRecord<LevelTutorials>("LevelTutorials")->value.rows) {
    if (row.title.empty()) continue;  // told without a panel
    std::string panel = row.scene ? "TutorialScenePanel" : "TutorialBubblePanel";
    std::string hint = row.hint.empty() ? "" : ", " + saying("Body/Hint", row.hint);
    probes.push_back(Str("Lesson", probes.size()));
    Assets::Put(probes.back() + ".json",
                Str(R"({"template": "Panels/)", panel, R"(", "changes": {)", saying("Title/Label", row.title), ", ",
                    saying("Body/Description", row.term), hint, "}}"));
  }
  EXPECT_GT(probes.size(), 50u);
  EXPECT_EQ(CheckPanels(probes), "");
}

TEST(LevelTutorials, TheCheckTellsOfAKindWithoutAWord) {
  TestBench bench;
  Assets::Put("level:3.txt", SmallLevel("1 1 1 60 4 4 4 4 1 1 1\n"));
  ContentProblems problems;
  LevelTutorials::Check(problems);
  ASSERT_EQ(problems.size(), 1);
  EXPECT_EQ(problems[0].path, "level 3");
}

}  // namespace
