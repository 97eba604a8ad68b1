#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "ads/tests/support/AdvertBench.h"
#include "economy/InitScript.h"
#include "engine/app/Sight.h"
#include "engine/store/Preferences.h"
#include "foundation/player/GameInfoManager.h"
#include "level/around/BoostAnimController.h"
#include "level/around/EnergySupple.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/tests/support/Undo.h"
#include "level/turn/mainscript.h"
#include "program/tests/support/ScratchPlayer.h"

namespace {

const std::string kLevel = SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n4 4 4 1 1 1 1 4 4 4\n", {.usesEnergy = true});

int Runes() {
  auto isRune = [](auto& ball) { return ball->IsType(ItemTypes::Elf); };
  return static_cast<int>(std::ranges::count_if(BallInfoManager::BoardBalls(), isRune));
}
bool HasEnergyBubble() { return mainscript::Instance()->launcher->IfEnergyBallExist(); }

// From the left.
std::vector<double> PlacesOfArrivals() {
  std::vector<double> places;
  for (Boost* boost : mainscript::Instance()->boostController->object->GetAllBelow<Boost>()) {
    for (Object* shown : boost->object->Children()) {
      if (shown->Active()) places.push_back(std::round(shown->LocalPosition().x));
    }
  }
  std::ranges::sort(places);
  return places;
}

void Arrive() {
  BoostAnimController& boosts = *mainscript::Instance()->boostController;
  boosts.StartRoutine(boosts.ShowBoost());
}

TEST(BoostArrival, TheChosenOnesHaveActedWhenPlayBegins) {
  LevelBench level(kLevel, 6);
  InitScript::bUseBoost = std::array{true, true, true, false};
  ASSERT_TRUE(level.Start(kLevel, 6));
  EXPECT_EQ(Runes(), 5);
  ASSERT_TRUE(level.StepUntil(HasEnergyBubble, 3));
  EXPECT_EQ(level.Moves(), 20 + 3 + 1);  // the energy bubble brings its own
}

TEST(BoostArrival, ATapBringsThemAtOnceAlsoAfterALesson) {
  LevelBench level(kLevel, 6);
  InitScript::bUseBoost = std::array{true, true, false, false};
  GameEvent::Instance()->SetGameStatus(GameState::Tutorial);
  mainscript& play = *mainscript::Instance();
  play.StartRoutine(play.BeforeGamePrepare());
  level.Step(30);
  level.Tap(level.CellOnScreen(2, 4));
  EXPECT_TRUE(level.StepUntil([&] { return level.IsTurn(); }, 0.3));
  EXPECT_EQ(Runes(), 5);
  EXPECT_EQ(level.Moves(), 20 + 3);
}

TEST(BoostArrival, TheSwapThatIsTappedMeanwhileIsDone) {
  LevelBench level(kLevel, 6);
  Vec2 swap = Sight::Find("recycle_circle").place;
  ItemColor next = mainscript::Instance()->launcher->boxSecondSquare->Busy()->ItemKind->color;
  level.SetShotColor(next == ItemColor::BLUE ? ItemColor::RED : ItemColor::BLUE);
  InitScript::bUseBoost = std::array{true, true, false, false};
  GameEvent::Instance()->SetGameStatus(GameState::Tutorial);
  mainscript& play = *mainscript::Instance();
  play.StartRoutine(play.BeforeGamePrepare());
  level.Step(30);
  level.Tap(swap);
  EXPECT_TRUE(level.StepUntil([&] { return level.IsTurn() && level.ShotColor() == next; }, 2));
}

TEST(BoostArrival, TheyStandSideBySide) {
  struct Case {
    int level;
    std::array<bool, 4> chosen;
    int streak;
    std::vector<double> places;
  };
  for (const Case& one : {Case{6, {true, true, true}, 0, {-280, 0, 280}}, Case{4, {true, false, true}, 0, {0}},
                          Case{6, {}, 2, {-218, 218}}, Case{6, {}, 0, {}}}) {
    LevelBench level(kLevel, one.level);
    InitScript::bUseBoost = one.chosen;
    for (const char* gift : {"winningStreak_Bonus", "winningStreak_Rune"})
      GameInfoManager::Instance().AddGameTempData(gift, one.streak);
    Arrive();
    EXPECT_EQ(PlacesOfArrivals(), one.places);
    level.Step(4 * 60);
    EXPECT_EQ(Runes(), one.chosen[InitScript::kRuneBoost] ? 5 : one.streak);
  }
}

TEST(BoostArrival, ThoseOfAdvertsComeOnce) {
  LevelBench level(kLevel, 5);  // too early for energy, also when it is played again
  Preferences::SetInt("NowLevel", 30);
  InitScript::bExtraMoveBeforeGame = true;
  InitScript::bUseRandomBoost = true;
  for (int start = 0; start < 2; ++start) {
    Arrive();
    level.Step(10 * 60);
    EXPECT_EQ(level.Moves(), Runes() == 5 ? 23 : 26);
  }
}

TEST(BoostArrival, TheRunesOfAContinueAreFive) {
  LevelBench level(kLevel);
  InitScript::bUseBoost = std::array{true, false, false, true};
  BoostAnimController& boosts = *mainscript::Instance()->boostController;
  boosts.StartRoutine(boosts.ParallelShowBoost());
  level.Step(4 * 60);
  EXPECT_EQ(Runes(), 5);
  EXPECT_EQ(level.Moves(), 25);
}

int Clouds() {
  int clouds = 0;
  for (auto& ball : BallInfoManager::BoardBalls())
    clouds +=
        std::ranges::count_if(ball->object->Children(), [](Object* part) { return part->name.starts_with("Cloud"); });
  return clouds;
}

TEST(BoostArrival, AnElfUnderACloudAppearsWhenThatOpens) {
  LevelBench level(SmallLevel("2/1 1/1 2/1 4/1\n"));
  ASSERT_TRUE(level.Started());
  RuneBoost& runes = *mainscript::Instance()->boostController->runeBoost;
  runes.runeNum = 6;  // more than bubbles
  runes.AfterShowBoost();
  level.Step(60);
  EXPECT_EQ(Runes(), 4);
  EXPECT_EQ(Clouds(), 4);
  for (auto& ball : BallInfoManager::BoardBalls()) ball->OpenCloud();
  level.Step(180);
  EXPECT_EQ(Clouds(), 0);
}

TEST(BoostArrival, BombsTakeThePlaceOfFiveBubbles) {
  LevelBench level(kLevel);
  RuneBoost& runes = *mainscript::Instance()->boostController->runeBoost;
  BombBoost& bombs = runes.object->Add<BombBoost>();
  bombs.boostFlyEffectGO = runes.boostFlyEffectGO;
  bombs.boostReplaceEffectGO = runes.boostReplaceEffectGO;
  int bubbles = level.BallCount();
  bombs.AfterShowBoost();
  level.Step(60);
  auto isBomb = [](auto& ball) { return ball->powerUp == Powerups::BOMB; };
  EXPECT_EQ(std::ranges::count_if(BallInfoManager::BoardBalls(), isBomb), 5);
  EXPECT_EQ(level.BallCount(), bubbles);
}

// ----- the advert buttons

void NextTurn(LevelBench& level, int moves) {
  LevelData::SetLimitAmount(static_cast<float>(moves));
  GameEvent::Instance()->SetGameStatus(GameState::BlockedGame);
  mainscript::Instance()->BeginNewTurnAct();
  level.Step(40);
}

TEST(LevelAdverts, MovesAreOfferedLateAndOnce) {
  LevelBench level(kLevel);
  ASSERT_TRUE(LoadAdverts(level));
  NextTurn(level, 6);
  EXPECT_FALSE(level.CanTap("MovesAdvert/WatchAdvert"));
  Preferences::SetInt("TodayContinousUse", 5);
  NextTurn(level, 5);
  EXPECT_FALSE(level.CanTap("MovesAdvert/WatchAdvert"));
  Preferences::SetInt("TodayContinousUse", 0);
  NextTurn(level, 5);
  EXPECT_FALSE(level.CanTap("EnergyAdvert/WatchAdvert"));
  ASSERT_TRUE(WatchAdvert(level, "MovesAdvert/WatchAdvert"));
  EXPECT_TRUE(level.StepUntil([&] { return level.Moves() == 8; }, 5));
  EXPECT_EQ(Preferences::GetInt("TodayContinousUse"), 1);
  ASSERT_TRUE(LoadAdverts(level));
  for (int moves : {8, 3}) {
    NextTurn(level, moves);
    EXPECT_FALSE(level.CanTap("WatchAdvert"));
  }
}

TEST(LevelAdverts, DungeonsOfferThemEarlyAndNotWhereALevelCostsAGem) {
  LevelBench level(kLevel);
  ASSERT_TRUE(LoadAdverts(level));
  for (auto [areGemsBlue, dungeonLevel, isOffered] :
       {std::tuple{false, 1, false}, {true, 10, false}, {true, 9, true}}) {
    PlayMode::Dungeon cave{"Cave", true, areGemsBlue};
    auto entered = PlayMode::dungeon.Pretend([&] { return cave; });
    Preferences::SetInt("CaveOpenLevel", dungeonLevel);
    NextTurn(level, 5);
    EXPECT_EQ(level.CanTap("MovesAdvert/WatchAdvert"), isOffered);
  }
}

TEST(LevelAdverts, EnergyIsOfferedFromTheThirdTurn) {
  LevelBench level(kLevel);
  ASSERT_TRUE(LoadAdverts(level));
  for (int turn = 1; turn <= 3; ++turn) {
    NextTurn(level, 20);
    EXPECT_EQ(level.CanTap("EnergyAdvert/WatchAdvert"), turn == 3);
  }
  ASSERT_TRUE(WatchAdvert(level, "EnergyAdvert/WatchAdvert"));
  EXPECT_TRUE(level.StepUntil(HasEnergyBubble, 6));
}

// ----- what they bring, while the player shoots and takes shots back

bool Miss(LevelBench& level, int column) {
  level.SetShotColor(ItemColor::GREEN);
  return level.Shoot(2, column) && level.WaitForTurn();
}

bool TakeBack(LevelBench& level) {
  return level.StepUntil([&] { return level.CanTap("Undo"); }, 6) && level.Tap("Undo") &&
         level.StepUntil([&] { return level.State() == GameState::Loading; }, 0.3) && level.WaitForTurn(2);
}

TEST(LevelAdverts, ThreeMovesAreThree) {
  for (bool shoots : {false, true}) {
    SCOPED_TRACE(shoots ? "shoots while they come" : "takes the shot before back");
    ScratchPlayer player;
    LevelBench level(kLevel);
    UnlockUndo(3);
    ASSERT_TRUE(LoadAdverts(level));
    LevelData::SetLimitAmount(6);
    ASSERT_TRUE(Miss(level, 0));
    ASSERT_TRUE(WatchAdvert(level, "MovesAdvert/WatchAdvert"));
    level.Step(10);
    EXPECT_FALSE(level.CanTap("Undo")) << "it waits for them";
    if (shoots) ASSERT_TRUE(Miss(level, 9));
    ASSERT_TRUE(TakeBack(level));
    level.Step(3 * 60);
    EXPECT_EQ(level.Moves(), (shoots ? 5 : 6) + 3);
  }
}

TEST(LevelAdverts, EnergyThatIsTakenBackLeavesAMove) {
  for (bool shoots : {false, true}) {
    SCOPED_TRACE(shoots ? "shoots while it comes" : "takes the shot before back");
    ScratchPlayer player;
    LevelBench level(kLevel);
    UnlockUndo(3);
    ASSERT_TRUE(LoadAdverts(level));
    for (int column : {0, 9, 1}) ASSERT_TRUE(Miss(level, column));
    ASSERT_TRUE(WatchAdvert(level, "EnergyAdvert/WatchAdvert"));
    level.Step(10);
    if (shoots) ASSERT_TRUE(Miss(level, 8));
    ASSERT_TRUE(level.StepUntil(HasEnergyBubble, 6));
    ASSERT_TRUE(TakeBack(level));
    level.Step(3 * 60);
    EXPECT_EQ(level.Moves(), (shoots ? 17 : 18) + 1);
    EXPECT_FALSE(HasEnergyBubble());
  }
}

TEST(LevelAdverts, EnergyWaitsForALampThatAShotHasFilled) {
  LevelBench level(SmallLevel("4 0 0 0 0 0 0 0 0 0 4\n", {.usesEnergy = true}));  // a shot between them fills nothing
  ASSERT_TRUE(LoadAdverts(level));
  for (int turn = 1; turn <= 3; ++turn) NextTurn(level, 20);
  ASSERT_TRUE(WatchAdvert(level, "EnergyAdvert/WatchAdvert"));
  EnergySupple::Instance()->AddEnergy(100);
  for (int bubble = 0; bubble < 2; ++bubble) {
    ASSERT_TRUE(level.StepUntil(HasEnergyBubble, 6)) << bubble;
    ASSERT_TRUE(level.StepUntil([&] { return level.IsTurn(); }, 2));
    level.Step(2 * 60);  // that of the advert has come
    ASSERT_TRUE(level.Shoot(0, 5));
    ASSERT_TRUE(level.StepUntil([] { return !HasEnergyBubble(); }, 1) && level.WaitForTurn());
  }
}

// The lamp is away as long as its bubble waits in the launcher.
TEST(LevelAdverts, EnergyAlsoComesWhenALostMoveHasTakenTheLampsBubble) {
  LevelBench level(SmallLevel("4 4 4 1 1 58 4 4 4 4 4\n", {.moves = 1, .order = "rrr", .usesEnergy = true}));
  ASSERT_TRUE(level.Started());
  EnergySupple::Instance()->AddEnergy(100);
  ASSERT_TRUE(level.StepUntil(HasEnergyBubble, 5) && level.StepUntil([&] { return level.IsTurn(); }, 5));
  mainscript::Instance()->launcher->ChangeBoost();
  level.Step(60);
  level.SetShotColor(ItemColor::RED);
  mainscript::Instance()->ShowEnergyBonus();
  level.Step(30);
  ASSERT_TRUE(level.Shoot(1, 4));
  ASSERT_TRUE(level.StepUntil([] { return !HasEnergyBubble(); }, 5));
  EXPECT_TRUE(level.StepUntil(HasEnergyBubble, 8));
}

}  // namespace
