// How a level ends: what a win counts and saves, what is left to do without moves, and what a restart loses.
#include <gtest/gtest.h>

#include <algorithm>
#include <limits>
#include <set>

#include "activities/tasks/RecordManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/RetrieveManager.h"
#include "engine/app/Sight.h"
#include "engine/core/Str.h"
#include "engine/objects/World.h"
#include "engine/services/Analytics.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/text/WorldText.h"
#include "engine/time/Time.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "level/around/EnergySupple.h"
#include "level/around/GameScoreSystem.h"
#include "level/board/Ball.h"
#include "level/board/PopupScoreInfo.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelQuestions.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/start/LevelEntry.h"
#include "level/specials/BallManager.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"

namespace {

std::string TwoColors(int moves) {
  return SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n0 0 0 1 1 4 0 0 0 0 0\n",
                    {.moves = moves, .order = "rbr", .usesEnergy = true});
}

int CoinsToCome() { return RetrieveManager::Instance().Pending().GetItemNum(TotalItemType::Coin); }

bool IsOpen(const Ref<Object>& panel) { return panel && panel->ActiveInHierarchy(); }

// The last event of that name; null when there was none.
const Analytics::Event* LastSent(const std::string& name) {
  FirebaseRecordManager::CheckRecordBufferPool();
  auto& sent = Analytics::Sent();
  auto found = std::find_if(sent.rbegin(), sent.rend(), [&](auto& event) { return event.name == name; });
  return found == sent.rend() ? nullptr : &*found;
}

void ClearTwoColors(LevelBench& level) {
  for (auto [row, column] : {std::pair{2, 4}, {2, 5}, {1, 8}}) {
    ASSERT_TRUE(level.Shoot(row, column));
    ASSERT_TRUE(level.WaitForTurn());
  }
}

// Red beside blue ones, then blue beside red ones; the second is still on its way.
void MissTwice(LevelBench& level) {
  ASSERT_TRUE(level.Shoot(1, 6));
  ASSERT_TRUE(level.WaitForTurn());
  ASSERT_TRUE(level.Shoot(1, 8));
}

TEST(LevelEnd, AWinCountsTheMovesThatAreLeft) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  Preferences::SetInt("NowLevel", 7);
  std::map<RecordType, int> records;
  RecordManager::Instance().recordUpdateEvent.Add([&](RecordType type, int count, int) { records[type] += count; });
  LevelEntry::Open({.number = 7});  // the newest
  ClearTwoColors(level);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinProccess; }, 3));
  EXPECT_EQ(mainscript::maxScore, 310 + 500 * 17 * 18);
  EXPECT_EQ(mainscript::Instance()->stars, 3);
  EXPECT_EQ(Preferences::GetInt("NowLevel"), 8);
  EXPECT_EQ(Preferences::GetInt("Score7"), 153310);
  EXPECT_EQ(CoinsToCome(), 30);
  EXPECT_EQ(records[RecordType::DestroyBall], 17);

  std::vector<GameState> seen;
  GameEvent::OnStatus().Add([&](GameState state) { seen.push_back(state); });
  GameEvent& game = *GameEvent::Instance();
  ASSERT_TRUE(level.StepUntil([&] { return game.pushBallNum > 0; }, 5));
  double first = Time::Now();
  ASSERT_TRUE(level.StepUntil([&] { return game.pushBallNum == 11; }, 1, 0.001));
  EXPECT_NEAR(Time::Now() - first, 10 * 0.05, 0.015);
  EXPECT_TRUE(level.Shows("Tap to skip"));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinBanner; }, 20));
  EXPECT_FALSE(level.Shows("Tap to skip")) << "it would lie over the face of who cheers";
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinMenu; }, 20));
  EXPECT_EQ(seen, (std::vector{GameState::WinBanner, GameState::WinMenu}));
  EXPECT_EQ(GameEvent::Instance()->pushBallNum, 11);

  level.Step(20);  // a tap on the panel shows all of it
  level.Tap({540, 1000});
  Object* panel = MenuManager::Instance()->MenuWin.Get();
  level.Step();
  EXPECT_EQ(panel->GetBelow<MenuComplete>()->score->content, "153,310");
}

TEST(LevelEnd, EachMoveLeftFliesAsABubble) {
  for (bool boardMoves : {false, true}) {
    LevelBench level(TwoColors(3));
    ASSERT_TRUE(level.Started());
    mainscript::SetScore(1000);
    mainscript::Instance()->turn.isSeekAloneOrLevelMove = boardMoves;
    BallManager::instance()->isGettingPower = boardMoves;  // a prop out of an apple is on its way, with its move
    LevelData::SetLimitAmount(LevelData::LimitAmount() + boardMoves);
    GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
    ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinBanner; }, 20));
    EXPECT_EQ(GameEvent::Instance()->pushBallNum, 3);
    EXPECT_EQ(level.Moves(), 0);
    EXPECT_EQ(mainscript::Score(), 7000);
    EXPECT_EQ(level.TakeErrors(), "");
  }
}

TEST(LevelEnd, ShowsPointsForTheMovesLeftAlone) {
  for (int moves : {0, 2}) {
    LevelBench level(TwoColors(20));
    ASSERT_TRUE(level.Started());
    LevelData::SetLimitAmount(moves);
    GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
    std::set<std::string> shown;
    auto isOver = [&] {
      for (auto* number : GameScoreSystem::Instance()->object->GetAllBelow<PopupScoreInfo>())
        shown.insert(number->scoreText->content);
      return level.State() == GameState::WinBanner;
    };
    ASSERT_TRUE(level.StepUntil(isOver, 20));
    EXPECT_EQ(shown, moves ? std::set<std::string>({"1000", "2000"}) : std::set<std::string>());
    EXPECT_EQ(GameEvent::Instance()->pushBallNum, std::max(1, moves));
  }
}

TEST(LevelEnd, APropThatLiesReadyGoesBackWithItsMove) {
  LevelBench level(TwoColors(3));
  PropsJson::SaveData({1, 1, 1, 1});
  ASSERT_TRUE(level.Tap("Buttons/Bomb"));
  ASSERT_EQ(level.Moves(), 4);
  ASSERT_EQ(PropsJson::Count(PropType::BombBallBoost), 0);
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinBanner; }, 20));
  EXPECT_EQ(GameEvent::Instance()->pushBallNum, 3);
  EXPECT_EQ(PropsJson::Count(PropType::BombBallBoost), 1);
}

// The last shot has landed far down, where its cell would catch them.
TEST(LevelEnd, BubblesOfTheMovesLeftFlyPastTheLastShotsCell) {
  std::string rows;
  for (int row = 0; row < 12; ++row) rows += "0 0 0 0 0 1\n";
  LevelBench level(SmallLevel(rows, {.moves = 8}));
  ASSERT_TRUE(level.Started() && level.Shoot(12, 5));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinBanner; }, 20));
  EXPECT_EQ(GameEvent::Instance()->pushBallNum, 7);
}

TEST(LevelEnd, SomeEventsDontWaitForTheService) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Start(TwoColors(20), 5));
  GameInfoManager::Instance().AddGameTempData("EnterByMessageNotification", true);
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  level.Step(60);
  EXPECT_TRUE(LastSent("First_Level_Pass"));
  EXPECT_FALSE(LastSent("First_Level_Pass_5"));
  EXPECT_FALSE(LastSent("EnterByMessageNotification"));
}

TEST(LevelEnd, AChangedSpeedIsReportedOnceAndNeverBuffered) {
  LevelBench level(TwoColors(20));
  auto reportsAfter = [&](int taps) {
    for (int i = 0; i < taps; ++i) level.Tap("Speed");
    EXPECT_TRUE(level.Start(TwoColors(20)));
    FirebaseRecordManager::CheckRecordBufferPool();
    return std::ranges::count(Analytics::Sent(), "SpeedChange", &Analytics::Event::name);
  };
  EXPECT_EQ(reportsAfter(2), 0);
  Object::Create("Services")->Add<FirebaseInit>();
  ASSERT_TRUE(level.StepUntil(FirebaseInit::IsInit, 5));
  EXPECT_EQ(reportsAfter(0), 0);
  ASSERT_EQ(reportsAfter(3), 1);
  EXPECT_EQ(LastSent("SpeedChange")->parameters, (Analytics::Parameters{{"ChangeMode", "1"}}));
}

TEST(LevelEnd, AMemberWinsTwiceTheCoins) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  auto member = LevelQuestions::isSubscribed.Pretend([] { return true; });
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  EXPECT_EQ(CoinsToCome(), 60);
}

TEST(LevelEnd, AWinWithEndlessMovesStillCounts) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  LevelData::SetLimitAmount(std::numeric_limits<float>::max());
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  LevelData::SetLimitAmount(0);
  EXPECT_GT(mainscript::maxScore, 1000000);
}

TEST(LevelEnd, ATapSkipsTheCeremonies) {
  for (bool withAdverts : {true, false}) {
    SCOPED_TRACE(withAdverts);
    LevelBench level(TwoColors(20));
    ASSERT_TRUE(level.Started());
    Preferences::SetInt("NowLevel", 7);
    if (!withAdverts) CommonModel::Instance().IsNoAds.SetValue(1);  // the panel comes while the last shots still fly
    ClearTwoColors(level);
    ASSERT_TRUE(level.StepUntil([&] { return GameEvent::Instance()->canSkip; }, 5));
    level.Step(10);
    level.Tap({540, 1000});
    EXPECT_EQ(mainscript::Score(), 153310);
    EXPECT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinMenu; }, 1));
    level.Step(60 * 3);
    EXPECT_TRUE(MenuManager::Instance()->MenuWin->ActiveInHierarchy());
    EXPECT_EQ(level.State(), GameState::WinMenu);
    EXPECT_EQ(mainscript::Score(), 153310);
  }
}

TEST(LevelEnd, AModeWithoutItsPanelShowsTheUsualOne) {
  LevelBench level(TwoColors(20));
  PlayMode::Level mode{.number = 7, .showsScore = false};
  mode.winPanel = {"gameui", "NoSuchPanel"};
  LevelEntry::Open(mode);
  ASSERT_TRUE(level.Start(TwoColors(20)));
  EXPECT_FALSE(level.Shows("Score"));
  level.TakeErrors();
  GameEvent::Instance()->SetGameStatus(GameState::WinMenu);
  EXPECT_TRUE(level.StepUntil([] { return IsOpen(MenuManager::Instance()->MenuWin); }, 1));
  EXPECT_NE(level.TakeErrors().find("NoSuchPanel"), std::string::npos);
}

TEST(LevelEnd, AFeaturesPanelGoesBeforeThatOfTheMode) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  PlayMode::Level mode{.number = 7};
  mode.winPanel = {"gameui", "NoSuchPanel"};
  LevelEntry::Open(mode);
  MenuManager& hub = *MenuManager::Instance();
  hub.gameStateLoadExtraTarget[GameState::WinMenu] = {"uicommon", "MenuPlay"};
  GameEvent::Instance()->SetGameStatus(GameState::WinMenu);
  EXPECT_TRUE(level.StepUntil([&] { return hub.targetPopPanel->Find("MenuPlay"); }, 1));
  EXPECT_FALSE(hub.MenuWin);
  EXPECT_EQ(level.TakeErrors(), "");
}

// What the last shot has set going may win the level when it is out of moves already, or behind the pause.
TEST(LevelEnd, ALateWinStaysAWin) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  LevelData::SetLimitAmount(0);
  GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
  MenuManager::Instance()->ShowGamePauseMenu();
  level.Step(30);
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  ASSERT_TRUE(level.Tap("Restart"));
  EXPECT_TRUE(level.StepUntil([] { return IsOpen(MenuManager::Instance()->MenuWin); }, 20));
  EXPECT_FALSE(MenuManager::Instance()->preFailedBanner);
  EXPECT_FALSE(LastSent("Level_Fail"));
}

// A crash right after the win can't pay its coins twice: the stars are on disk with them.
TEST(LevelEnd, AWinIsSavedAsAWhole) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  ClearTwoColors(level);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinProccess; }, 3));
  level.Kill("map");
  EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(7), 3);
  EXPECT_EQ(CoinsToCome(), 30);

  ASSERT_TRUE(level.Start(TwoColors(20)));
  ClearTwoColors(level);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinProccess; }, 3));
  EXPECT_EQ(CoinsToCome(), 30);
}

TEST(LevelEnd, WithoutMovesItCanGoOnOrBeGivenUp) {
  LevelBench level(TwoColors(2));
  ASSERT_TRUE(level.Started());
  ASSERT_NO_FATAL_FAILURE(MissTwice(level));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::OutOfMoves; }, 8));
  EXPECT_FALSE(level.StepUntil([&] { return level.State() == GameState::PreFailed; }, 0.75));
  EXPECT_TRUE(level.StepUntil([&] { return level.State() == GameState::PreFailed; }, 0.1));
  ASSERT_TRUE(LastSent("Level_Out_Of_Moves"));
  EXPECT_EQ(LastSent("Level_Out_Of_Moves")->parameters,
            (Analytics::Parameters{{"LevelNum", 7}, {"TargetDelta", 16}, {"Times", 1}}));
  EXPECT_TRUE(LastSent("AlmostWin"));

  level.Step(10);
  MenuManager::Instance()->preFailedBanner->SetActive(false);
  mainscript::Instance()->ShowBonus(5);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 4));
  EXPECT_EQ(level.Moves(), 5);
  level.Step(5 * 60);  // the banner has gone and gives nothing up any more
  EXPECT_EQ(level.State(), GameState::Playing);
  EXPECT_TRUE(EnergySupple::Instance()->IsShown());
  level.SetShotColor(ItemColor::GREEN);
  ASSERT_TRUE(level.Shoot(2, 4));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.Moves(), 4);

  int ends = 0;
  GameEvent::OnGameEnd().Add([&](int, int) { ++ends; });
  LevelData::SetLimitAmount(0);
  GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
  ASSERT_TRUE(level.Tap("PreFailedBanner/Panel/Close"));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::GameOver; }, 5));
  EXPECT_TRUE(LastSent("Level_Fail"));
  EXPECT_TRUE(level.StepUntil([] { return IsOpen(MenuManager::Instance()->MenuFailed); }, 1));
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(Preferences::GetInt("levelFailTimes_7"), 1);
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(LevelEnd, AFullLampIsOneMoreShot) {
  LevelBench level(TwoColors(2));
  ASSERT_TRUE(level.Started());
  ASSERT_NO_FATAL_FAILURE(MissTwice(level));
  EnergySupple::Instance()->AddEnergy(100);
  level.Step(5 * 60);
  EXPECT_EQ(level.State(), GameState::Playing);
  EXPECT_EQ(level.Moves(), 1);
  EXPECT_FALSE(LastSent("Level_Out_Of_Moves"));
}

TEST(LevelEnd, ADearContinueBringsABoosterAlong) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  std::set<double> moves;
  for (int bought = 0; bought < 8; ++bought) {
    LevelData::SetLimitAmount(0);
    (*InitScript::bUseBoost)[InitScript::kFiveMovesBoost] = true;
    mainscript::Instance()->ShowRandomBoost();
    level.Step(40, 0.1);
    moves.insert(level.Moves());
  }
  EXPECT_EQ(moves, (std::set<double>{5, 8}));
  EXPECT_EQ(*InitScript::bUseBoost, (std::array<bool, InitScript::kBoosts>{}));
}

TEST(LevelEnd, FailsOnceAlsoWhereTheBoarIsDue) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  int failed = 0;
  GameEvent::OnGameFailed().Add([&](int, int) { ++failed; });
  GameInfoManager::Instance().AddGameTempData("GullinBurstiActivityActive", true);
  LevelData::SetLimitAmount(0);
  GameEvent::Instance()->SetGameStatus(GameState::GameOver);
  EXPECT_TRUE(level.StepUntil([&] { return failed > 0; }, 10));
  level.Step(60);
  EXPECT_EQ(failed, 1);
  EXPECT_FALSE(level.At(0, 0)->object->ActiveInHierarchy());
  EXPECT_TRUE(IsOpen(MenuManager::Instance()->MenuFailed));
}

TEST(LevelEnd, ARestartInTheMiddleLosesNothingSaved) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  Preferences::SetInt("NowLevel", 7);
  Preferences::SetInt("Score6", 4000);
  CommonModel::Instance().SetLevelStarsCount(6, 2);
  RetrieveManager::Instance().RecordItems(TotalItemType::Coin, 20);
  ASSERT_TRUE(level.Shoot(2, 4));
  level.Restart("map");
  level.Step(60);
  EXPECT_EQ(CommonModel::Instance().NowLevel(), 7);
  EXPECT_EQ(Preferences::GetInt("Score6"), 4000);
  EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(6), 2);
  EXPECT_EQ(CoinsToCome(), 20);
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Pause, LeadsBackToTheStateBefore) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  GameEvent::Instance()->SetGameStatus(GameState::Pause);
  level.Step(40);
  ASSERT_TRUE(level.Tap("Continue"));
  level.Step(40);
  EXPECT_EQ(level.State(), GameState::Playing);
  EXPECT_TRUE(level.Shoot(2, 4));
}

TEST(Pause, ASecondTapOnWhatClosesItDoesNotShoot) {
  for (const char* closes : {"Continue", "MenuQuit/Close"}) {
    SCOPED_TRACE(closes);
    LevelBench level(TwoColors(20));
    ASSERT_TRUE(level.Started() && level.Tap("Pause"));
    if (closes != std::string("Continue")) ASSERT_TRUE(level.Tap("GameMenuPause/Restart"));
    level.Step(40);
    Vec2 button = Sight::Find(closes).place;
    for (int taps = 0; taps < 2; ++taps) {
      level.Tap(button);
      level.Step(18);
    }
    level.Step(60);
    EXPECT_EQ(level.Moves(), 20);
    EXPECT_TRUE(level.Shoot(2, 4));
  }
}

// Frames that the first shot flies, and that its turn takes after that.
std::pair<int, int> FramesOfAShot(LevelBench& level) {
  EXPECT_TRUE(level.Start(TwoColors(20)));
  EXPECT_TRUE(level.Shoot(2, 4));
  auto count = [&](GameState until) {
    int frames = 0;
    while (level.State() != until && frames < 600) level.Step(), ++frames;
    return frames;
  };
  int flight = count(GameState::BlockedGame);
  return {flight, count(GameState::Playing)};
}

TEST(GameSpeed, ShortensTheTurnButNotTheFlight) {
  LevelBench level(TwoColors(20));
  auto [flight, turn] = FramesOfAShot(level);
  ASSERT_TRUE(level.Tap("Speed"));
  EXPECT_EQ(Preferences::GetFloat("LocalGameSpeed"), 1.25f);
  EXPECT_EQ(World::Get().Find("Speed")->GetBelow<Text>()->content, "x2");
  auto [fastFlight, fastTurn] = FramesOfAShot(level);
  EXPECT_NEAR(fastFlight, flight, 1);
  EXPECT_NEAR(fastTurn, turn / 1.25, 5);
  EXPECT_EQ(Time::Scale(), 1);
  ASSERT_TRUE(level.Tap("Speed"));
  EXPECT_EQ(Preferences::GetFloat("LocalGameSpeed"), 1);
}

}  // namespace
