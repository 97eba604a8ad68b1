// What the player sees beside the board: the lamp, the counters, the score.
#include <gtest/gtest.h>

#include "content/bundles/AssetBundleDataManager.h"
#include "engine/draw/PictureStore.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/data/SerializeTools.h"
#include "foundation/plain/CoinText.h"
#include "level/around/Background.h"
#include "level/around/CounterBloom.h"
#include "level/around/EnergySupple.h"
#include "level/around/GameComboManager.h"
#include "level/around/ProgressBarScript.h"
#include "level/board/Ball.h"
#include "level/board/GameSceneFactory.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/BoarFarewell.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/start/LevelEntry.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/BonusFly.h"
#include "level/turn/mainscript.h"

namespace {

const std::string kLevel = SmallLevel(
    "1 2 1 2 1 2 1 2 1 2 1\n2 2 4 4 1 1 2 2 4 4\n",
    {.moves = 9, .colors = 5, .stars = "100/200/300", .randomColors = "0/0/0/0/0", .order = "", .usesEnergy = true});

const std::string& TextOf(std::string_view object) { return World::Get().Find(object)->Get<Text>()->content; }

TEST(EnergyLamp, TakesTheReadyBubbleForAMove) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started()) << level.TakeErrors();
  EnergySupple& lamp = *EnergySupple::Instance();
  ASSERT_TRUE(lamp.IsShown());
  for (int fed = 1; fed <= 4; ++fed) {
    lamp.OnClick();
    lamp.OnClick();  // too soon
    ASSERT_TRUE(level.WaitForTurn());
    EXPECT_EQ(lamp.energyPercent, 20 * fed);
    EXPECT_EQ(level.Moves(), 9 - fed);
  }
  level.Step(60);
  EXPECT_NEAR(lamp.lamp->fillAmount, 0.8 * 0.95, 0.02);
  EXPECT_EQ(lamp.percentText->content, "80%");

  lamp.OnClick();
  ASSERT_TRUE(level.StepUntil([] { return mainscript::Instance()->launcher->IfEnergyBallExist(); }, 5));
  level.Step(5);
  EXPECT_EQ(level.State(), GameState::Playing);
  EXPECT_EQ(level.Moves(), 5);  // the energy bubble is a shot of its own
  EXPECT_FALSE(lamp.IsShown());
  EXPECT_EQ(lamp.energyPercent, 0);
}

TEST(EnergyLamp, WaitsWhenFullUntilTheFingerHasShot) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started() && level.Aim(2, 4));
  Ref<Ball> aimed = mainscript::Instance()->lauchingBall();
  EnergySupple::Instance()->Apply(true, 100);
  level.Step(120);
  EXPECT_EQ(mainscript::Instance()->lauchingBall(), aimed.Get());
  level.Release();
  EXPECT_TRUE(level.StepUntil([] { return mainscript::Instance()->launcher->IfEnergyBallExist(); }, 5));
}

TEST(EnergyLamp, IsNotFilledByLongFrames) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started());
  EnergySupple& lamp = *EnergySupple::Instance();
  for (float percent : {80.f, 18.f}) {  // the second comes while it climbs
    lamp.Apply(true, percent);
    level.Step(2, 0.1);
  }
  level.Step(20, 0.1);
  EXPECT_EQ(lamp.energyPercent, 98);
  EXPECT_NEAR(lamp.lamp->fillAmount, 0.98 * 0.95, 0.001);
}

TEST(EnergyLamp, PointsToItselfWhenNeitherBubbleIsOfUse) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started());
  Object& hand = *EnergySupple::Instance()->tipsImg;
  for (int swap = 1; swap <= 5; ++swap) {
    EXPECT_FALSE(hand.Active());
    mainscript::Instance()->launcher->ChangeBoost();
    level.Step(30);
  }
  EXPECT_TRUE(hand.Active());
  ASSERT_TRUE(level.Shoot(2, 0));
  EXPECT_FALSE(hand.Active());
}

TEST(EnergyLamp, SaysWhyItPointsToItselfInThreeLevelsOnly) {
  for (int played = 1; played <= 4; ++played) {
    LevelBench level(kLevel);
    ASSERT_TRUE(level.Started());
    EnergySupple& lamp = *EnergySupple::Instance();
    lamp.Apply(true, 90);
    level.Step(5);
    ASSERT_TRUE(lamp.tipsImg->Active());
    EXPECT_EQ(lamp.tipsImg->Find("Tip")->Active(), played <= 3) << played;
  }
}

TEST(EnergyLamp, PointsToItselfNoMoreOnceTheLevelIsWon) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started());
  EnergySupple& lamp = *EnergySupple::Instance();
  lamp.Apply(true, 90);
  level.Step(5);
  ASSERT_TRUE(lamp.tipsImg->Active());
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  level.Step(5);
  EXPECT_FALSE(lamp.tipsImg->Active());
}

TEST(ScoreBar, GivesEachStarAThird) {
  LevelBench level(SmallLevel("1 1\n", {.stars = "100/500/600"}));
  ASSERT_TRUE(level.Started());
  ProgressBarScript& bar = *ProgressBarScript::Instance();
  bar.reduceSpeed = 5;
  auto lit = [&] {
    return std::ranges::count_if(bar.starsObject, [&](auto& star) { return star->sprite == bar.lightStarImg; });
  };
  for (auto [score, fill, stars] : {std::tuple{50, 1 / 6., 0}, {100, 1 / 3., 1}, {550, 5 / 6., 2}, {900, 1, 3}}) {
    mainscript::SetScore(score);
    level.Step(20);
    EXPECT_NEAR(bar.scoreSliderImg->fillAmount, fill, 0.001) << score;
    EXPECT_EQ(mainscript::Instance()->stars, stars) << score;
    EXPECT_EQ(lit(), stars) << score;
  }
  mainscript::SetScore(300);
  bar.TurnBackReset();
  level.Step(4);
  EXPECT_NEAR(bar.scoreSliderImg->fillAmount, 0.5, 0.001);
  EXPECT_EQ(lit(), 1);
}

TEST(MovesCounter, WarnsOfTheLastFive) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started());
  level.Step(21);
  Text& counter = *World::Get().Find("Count")->Get<Text>();
  struct Case {
    float moves;
    const char* text;
    bool red;
  };
  for (const Case& c : {Case{6, "6", false}, Case{5.5f, "5", true}, Case{8, "8", false}}) {
    LevelData::SetLimitAmount(c.moves);
    level.Step(21);
    EXPECT_EQ(counter.content, c.text);
    EXPECT_EQ(counter.color == Color(1, 0, 0, 1), c.red) << c.moves;
  }
}

TEST(BonusMoves, ArriveOneByOne) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started());
  BonusFly& drops = *BonusFly::Instance();
  drops.StartRoutine(drops.ShowBonus(3, {}, true));
  level.Step(30);
  EXPECT_EQ(drops.totalUnfillBonusCount, 3);
  EXPECT_EQ(level.Moves(), 9);
  level.Step(120);
  EXPECT_EQ(drops.totalUnfillBonusCount, 0);
  EXPECT_EQ(level.Moves(), 12);
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Combo, CountsUsefulShotsInARow) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started());
  GameComboManager& combos = *GameComboManager::Instance();
  std::vector<int> passed;
  combos.comboTrigger.Add([&](int count) { passed.push_back(count); });
  for (int shot = 0; shot < 3; ++shot) {
    combos.ComboStateReset();
    combos.TryCombo({}, false);
    combos.TryCombo({}, true);  // the same shot
  }
  EXPECT_EQ(combos.combo(), 3);
  level.Step(60 * 5);
  EXPECT_EQ(passed, (std::vector{1, 2, 3}));
  EXPECT_EQ(TextOf("ComboCount"), "3");
  combos.ComboStateReset();
  combos.TryCombo({}, true);
  EXPECT_EQ(combos.combo(), 1);
}

TEST(Score, GrowsWithUsefulShotsInARow) {
  LevelBench level(SmallLevel("1 1 0 2 2 0 3 3 0 4 4\n", {.colors = 5, .usesEnergy = true}));
  ASSERT_TRUE(level.Started());
  struct Shot {
    ItemColor color;
    int row, column;
    int points;       // of three bubbles that are worth ten each
    float inTheLamp;  // two for each popped bubble
  };
  using enum ItemColor;
  for (const Shot& shot : {Shot{RED, 1, 0, 30, 6},
                           {YELLOW, 1, 3, 60, 12},
                           {GREEN, 1, 6, 90, 18},
                           {VIOLET, 0, 2, 0, 18},
                           {BLUE, 1, 9, 30, 24}}) {
    int before = mainscript::Score();
    level.SetShotColor(shot.color);
    ASSERT_TRUE(level.Shoot(shot.row, shot.column)) << level.Board();
    ASSERT_TRUE(level.WaitForTurn());
    level.Step(60);
    EXPECT_EQ(mainscript::Score() - before, shot.points) << level.Board();
    EXPECT_EQ(EnergySupple::Instance()->energyPercent, shot.inTheLamp);
  }
}

TEST(GoalCounter, OnlyChangedDigitsFlyIn) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started());
  CounterBloom& counter = *World::Get().Find("targetNum")->Get<CounterBloom>();
  counter.SetEnabled(false);  // the test tells it what to show
  struct Case {
    int goal;
    const char* flying;
  };
  for (const Case& c : {Case{12, "12"}, {13, "3"}, {13, ""}, {9, "9"}, {10, "1"}, {105, "10"}, {125, "2"}}) {
    counter.numChange(c.goal);
    std::string flying;
    for (Object* digit : counter.object->Children()) flying += digit->Get<Text>()->content;
    EXPECT_EQ(flying, c.flying) << c.goal;
    level.Step(30);
    EXPECT_EQ(counter.outputText->content, Str(c.goal));
    EXPECT_EQ(counter.object->ChildCount(), 0);
  }
}

TEST(GoalCounter, NewDigitsLandOnTheirOwnPlaces) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Started());
  CounterBloom& counter = *World::Get().Find("targetNum")->Get<CounterBloom>();
  counter.SetEnabled(false);
  for (int goal : {133, 86, 100, 7}) {
    counter.numChange(goal);
    level.Step();  // the former digits are still on their way
    EXPECT_EQ(counter.outputText->content, Str(goal)) << "an old digit beside them makes another number";
    for (int i = 0; Object * digit : counter.object->Children()) {
      EXPECT_NEAR(digit->LocalPosition().x, counter.outputText->PlaceOf(i++).x, 0.01) << goal;
    }
  }
}

TEST(LevelScore, IsTheSameOnThePanelAndBehindIt) {
  LevelBench level(SmallLevel("1 1\n", {.moves = 30, .colors = 1, .stars = "100/200/300"}));
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(SimplePlayer(level).Play());  // more moves are left than bubbles are shot for them
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinMenu; }, 20));
  level.Step(90);
  EXPECT_GT(mainscript::Score(), 1000 * 30 * 29 / 2 - 1);
  EXPECT_EQ(World::Get().FindFirst<MenuComplete>()->score->content, CoinText(mainscript::Score()));
}

class Boar : public BoarFarewell {
 public:
  int shows = 0;
  Routine GullinburstiShowOut(bool, std::function<void()>) override {
    co_await Seconds(1);
    ++shows;
  }
};

TEST(GoldenBoar, IsWaitedForOnlyWhereItCanCome) {
  auto bundle = BoarFarewell::bundle.Pretend([] { return "boars"; });
  for (bool ships : {false, true}) {
    TestBench bench;
    AssetBundleVersionData pack;
    pack.Name = ships ? "boars" : "other";
    pack.PostionType = ABPostion::Stream;
    Assets::Put("ABVersionData/ABVersionDataJson.data.json", SerializeTools::ListToJson(std::vector{pack}));
    auto& factory = Object::Create("Effects")->Add<GameSceneFactory>();
    int skipped = 0;
    auto show = [&] { return factory.StartRoutine(factory.StartGullinburstiShowOut(true, [&] { ++skipped; })); };
    factory.gullinbursti = Object::Create("NoBoar");
    EXPECT_TRUE(show().IsOver());
    EXPECT_EQ(skipped, ships);

    factory.gullinbursti = Object::Create("Gullinbursti");
    auto& boar = factory.gullinbursti->Add<Boar>();
    RoutineHandle farewell = show();
    bench.Step(61);
    EXPECT_TRUE(farewell.IsOver());
    EXPECT_EQ(boar.shows, ships);
    EXPECT_EQ(skipped, ships);
  }
}

TEST(ExtraInterface, HangsWhereItBelongs) {
  LevelBench level(kLevel);
  Asset<Template> extra = Assets::Load<Template>("Effects/SplitBomb");
  using enum GameSceneAttachPosition;
  for (auto [position, parent] :
       {std::pair{NONE, "Safe"}, {UP_TARGET, "FeatureArea"}, {GAME_FOLLOW, "Top"}, {UP_TOP, "topBorder"}}) {
    EXPECT_EQ(GameSceneFactory::Instance()->ExtraUIAttach(extra, position)->Parent()->name, parent);
  }
  EXPECT_EQ(GameSceneFactory::Instance()->ExtraUIAttach(extra, CHARACTER)->Parent(), nullptr);
}

TEST(Background, BelongsToTheChapter) {
  LevelBench level(kLevel);
  struct Case {
    int level;
    const char* displaced;
    const char* picture;
  };
  for (const Case& c : {Case{3, "", "Level_Meadow"}, Case{7, "", "BattleScene1-2_1"}, Case{45, "", "BattleScene3_1"},
                        Case{206, "", "BattleScene_dungeon1_1"}, Case{45, "BattleScene2", "BattleScene2_1"},
                        Case{7, "nowhere", "Level_Meadow"}}) {
    LevelEntry::Open({.number = c.level, .scenery = c.displaced});
    ASSERT_TRUE(level.Start(kLevel, c.level));
    EXPECT_EQ(World::Get().FindFirst<Background>()->up->sprite->name, c.picture) << c.level << c.displaced;
  }
}

TEST(Background, IsDarkBesideTheBoardWheneverTheScreenIsWider) {
  LevelBench level(kLevel);
  for (bool isWide : {false, true, false}) {
    Screen::SetSize(isWide ? 958 : 540, 960);
    EXPECT_EQ(World::Get().FindFirst<Background>()->blur->Active(), isWide);
  }
}

TEST(Background, ShowsAnotherHourEveryFiveLevels) {
  LevelBench level(kLevel);
  std::vector<bool> isNoon;
  for (int number : {5, 6, 11, 16, 21}) {
    LevelEntry::Open({.number = number});
    ASSERT_TRUE(level.Start(kLevel, number));
    const Sprite* shown = World::Get().FindFirst<Background>()->up->sprite.Get();
    std::string drawn = number == 5 ? "Backgrounds/Level_Meadow" : "battlescene:" + shown->name;
    isNoon.push_back(shown == Assets::Load<Sprite>(drawn).Get());
  }
  EXPECT_EQ(isNoon, (std::vector{true, false, false, false, true}));
}

// Of all its colours; 0 is grey.
double Saturation(const Sprite& picture) {
  double sum = 0;
  int count = 0;
  PictureStore::Recoloured(picture, [&](Color own) {
    auto [least, most] = std::minmax({own.r, own.g, own.b});
    sum += most > 0 ? 1 - least / most : 0;
    ++count;
    return own;
  });
  return sum / count;
}

TEST(Background, NoHourTurnsALandGrey) {
  LevelBench level(kLevel);
  for (int number : {28, 138, 158}) {
    LevelEntry::Open({.number = number});
    ASSERT_TRUE(level.Start(kLevel, number));
    const Sprite& shown = *World::Get().FindFirst<Background>()->up->sprite;
    double asDrawn = Saturation(*Assets::Load<Sprite>("battlescene:" + shown.name));
    EXPECT_GT(Saturation(shown), 0.85 * asDrawn) << number;
  }
}

TEST(Background, ShowsThePlacesOfAnIsland) {
  LevelBench level(kLevel);
  auto inside = PlayMode::dungeon.Pretend([] { return PlayMode::Dungeon{.name = "Cave", .scenery = "BattleScene19"}; });
  for (auto [number, picture] :
       {std::pair{5, "BattleScene19_1"}, {6, "BattleScene19-2_1"}, {15, "BattleScene19-3_1"}}) {
    LevelEntry::Open({.number = 3, .dungeonLevel = number});
    ASSERT_TRUE(level.Start(kLevel, 3));
    EXPECT_EQ(World::Get().FindFirst<Background>()->up->sprite->name, picture);
  }
}

TEST(Background, ShowsTheOtherSideWhereNoOtherPlaceIsDrawn) {
  LevelBench level(kLevel);
  for (auto [number, side] : {std::pair{16, 1}, {201, 1}, {206, -1}}) {
    LevelEntry::Open({.number = number});
    ASSERT_TRUE(level.Start(kLevel, number));
    EXPECT_EQ(World::Get().FindFirst<Background>()->up->object->LocalScale().x, side) << number;
  }
}

}  // namespace
