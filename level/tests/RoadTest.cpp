// From the map into a level and out of it again, by a player's taps: what each way costs, and that it costs it once.
#include <gtest/gtest.h>

#include <algorithm>

#include "ads/tests/support/AdvertBench.h"
#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/RetrieveManager.h"
#include "engine/app/Sight.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Adverts.h"
#include "engine/services/Analytics.h"
#include "engine/time/Calendar.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/CommonModel.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/start/BoostSlots.h"
#include "level/road/start/LevelEntry.h"
#include "level/road/start/MenuPlay.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/tests/support/TapsInARow.h"

namespace {

int Sent(const std::string& name) {
  FirebaseRecordManager::CheckRecordBufferPool();
  return static_cast<int>(std::ranges::count(Analytics::Sent(), name, &Analytics::Event::name));
}

class Road : public testing::Test {
 protected:
  // Of a player whose newest level it is.
  void OpenPanel(int level) {
    InitScript::Instance();
    Preferences::SetInt("NowLevel", level);
    bench.Step(5);
    ASSERT_TRUE(bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 10));
    InitScript::Instance()->SelectLevel(level);
    ASSERT_TRUE(bench.StepUntil([] { return MenuPlay::OfHub()->object->Active(); }, 5));
    bench.Step(40);
  }
  bool Enters() {
    int scene = Scenes::Switches();
    return bench.StepUntil([&] { return Scenes::Switches() > scene; }, 30) && game.ReadLessons();
  }
  void Play(int level) {
    OpenPanel(level);
    ASSERT_TRUE(bench.Tap("PlayButton"));
    ASSERT_TRUE(Enters());
  }
  void GiveUp(const char* button) {
    game.DismissLesson();
    ASSERT_TRUE(bench.Tap("Pause"));
    ASSERT_TRUE(bench.Tap(Str("GameMenuPause/", button)));
    EXPECT_TRUE(bench.See("Quit_LostLife"));
    ASSERT_TRUE(bench.Tap(Str("MenuQuit/", button)));
  }
  bool IsOnMap() {
    return bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 5);
  }
  static void LoseAllLives() {
    InitScript::SetLifes(0);
    InitScript::ResetLifeTime();
  }
  static SelectBoostItem& Slot(int index) { return *MenuPlay::OfHub()->selectBoostItems[index]; }

  TestBench bench{"map"};
  LevelBench game{TestBench::Running{}};
};

TEST_F(Road, AStartTakesOneLifeAndTheChosenBoostersOnceHoweverFastTheFingerIs) {
  OpenPanel(6);
  int starts = Sent("Level_Start");
  for (const char* slot : {"RuneBoost", "MovesBoost", "EnergyBoost", "MovesBoost"}) ASSERT_TRUE(bench.Tap(slot));
  Vec2 play = Sight::Find("PlayButton").place;
  for (int tap = 0; tap < 30; ++tap) {
    bench.Tap(play);
    MenuPlay::OfHub()->OnPlayClick();  // as if it had slipped past the blocker
  }
  ASSERT_TRUE(Enters());
  EXPECT_EQ(Sent("Level_Start"), starts + 1);
  EXPECT_TRUE(MenuPlay::CheckIsNewestLevelFlag());
  EXPECT_EQ(*InitScript::bUseBoostNoInfiniteBoost, (std::array{true, false, true, false}));
  bench.Kill("Null");
  EXPECT_EQ(InitScript::Lifes(), 4);
  EXPECT_EQ((std::array{InitScript::boostNum(0), InitScript::boostNum(1), InitScript::boostNum(2)}),
            (std::array{2, 3, 2}));
}

TEST_F(Road, TheChosenBoostersActInTheLevel) {
  OpenPanel(6);
  for (const char* button : {"RuneBoost", "MovesBoost", "EnergyBoost", "PlayButton"}) ASSERT_TRUE(bench.Tap(button));
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 5) && bench.Tap("OK", 20));
  ASSERT_TRUE(bench.See("Lesson_FiveElves", 5) && bench.Tap("OK", 20));
  ASSERT_TRUE(bench.See("+3", 20));
  float moves = LevelData::LimitAmount();
  ASSERT_TRUE(bench.StepUntil([] { return mainscript::Instance()->launcher->IfEnergyBallExist(); }, 8));
  EXPECT_EQ(LevelData::LimitAmount(), moves + 3 + 1);  // the energy bubble brings its own
  auto isRune = [](auto& ball) { return ball->IsType(ItemTypes::Elf); };
  EXPECT_GE(std::ranges::count_if(BallInfoManager::BoardBalls(), isRune), 5);
}

TEST_F(Road, AnOrbIsNotOfferedWhereNoLampTakesIt) {
  OpenPanel(5);
  EXPECT_TRUE(Slot(1).object->ActiveInHierarchy());
  EXPECT_FALSE(Slot(2).object->ActiveInHierarchy());
  InitScript::Instance()->AddBoostUnlimitedTime(2, 125);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Enters());
  EXPECT_FALSE((*InitScript::bUseBoost)[2]);
}

TEST_F(Road, WithoutALifeTheShopComesBetweenAndUnlimitedTimeLetsThePlayerIn) {
  OpenPanel(6);
  LoseAllLives();
  for (int visit = 0; visit < 2; ++visit) {
    ASSERT_TRUE(bench.Tap("RuneBoost"));
    ASSERT_TRUE(bench.Tap("PlayButton"));
    ASSERT_TRUE(bench.See("Lives_Title"));
    EXPECT_FALSE(bench.Shows("Play_Boosters"));
    ASSERT_TRUE(bench.Tap("Close"));
    ASSERT_TRUE(bench.See("Play_Boosters"));
    EXPECT_EQ(*ProcessManager::Instance().BlockProcessName(), "OpenPlay");
  }
  EXPECT_EQ(InitScript::boostNum(0), 3);
  InitScript::Instance()->AddUnlimitedTime(600);
  InitScript::Instance()->AddUnlimitedTimeApply();
  InitScript::Instance()->AddBoostUnlimitedTime(0, 125);
  EXPECT_TRUE(bench.See("2:04:58"));
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Enters());
  EXPECT_EQ(Sent("Start_Game_With_Ulimited_Life"), 1);
  EXPECT_TRUE((*InitScript::bUseBoost)[0]);
  EXPECT_EQ(InitScript::boostNum(0), 3);
}

TEST_F(Road, UnlimitedTimeThatEndsOnThePanelLeavesNothingChosen) {
  OpenPanel(6);
  InitScript::Instance()->AddBoostUnlimitedTime(0, 1);
  EXPECT_TRUE(bench.See("0:00:58"));
  Calendar::Advance(TimeSpan::FromMinutes(1));
  bench.Step();
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Enters());
  EXPECT_FALSE((*InitScript::bUseBoost)[0]);
  EXPECT_EQ(InitScript::boostNum(0), 3);
}

TEST_F(Road, ClosingThePanelFreesTheMapAndForgetsWhatAnEventHadSet) {
  int closed = 0;
  MenuPlay::closeEvent->Add([&] { ++closed; });
  MenuPlay::LevelLocalBtnType = LevelLocalBtnType::Person;
  auto pays = MenuPlay::activityReward.Pretend([] { return SubItemData(TotalItemType::Shovel, 2); });
  auto doubles = MenuPlay::hasFirstReward.Pretend([] { return true; });
  OpenPanel(3);
  EXPECT_TRUE(bench.Shows("x2"));
  ASSERT_TRUE(bench.Tap("FirstTipButton"));
  EXPECT_TRUE(bench.See("Play_FirstTryTip"));
  bench.Back();
  bench.Back();
  ASSERT_TRUE(bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 2));
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(*MenuPlay::LevelLocalBtnType, LevelLocalBtnType::Normal);
  EXPECT_EQ(GameEvent::State(), GameState::Map);
  OpenPanel(4);
  EXPECT_TRUE(bench.Shows("LEVEL 4"));
}

// The third step of an event's path, beyond the map's levels.
TEST_F(Road, ALevelOfAModeKeepsItsRulesUntilTheMapAndNoLonger) {
  constexpr int kStep = 90046;
  Assets::Put(Str("level:", kStep, ".txt"), SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n"));
  PlayMode::Level step{.number = kStep, .owner = "Path", .shownNumber = 3, .lifeKey = "PathLives"};
  step.mayRestart = step.hasLossPanel = false;
  Preferences::SetInt("PathLives", 3);
  Preferences::SetInt("NowLevel", 9);
  auto play = [&] {
    MenuHub::QueuePlay(step);
    return bench.See("LEVEL 3") && bench.Tap("PlayButton") && Enters();
  };
  ASSERT_TRUE(play());
  EXPECT_EQ(Preferences::GetInt("PathLives"), 2);
  ASSERT_TRUE(bench.Tap("Pause"));
  EXPECT_FALSE(bench.CanTap("GameMenuPause/Restart"));
  ASSERT_TRUE(bench.Tap("GameMenuPause/Close"));
  GameEvent::Instance()->SetGameStatus(GameState::GameOver);
  ASSERT_TRUE(IsOnMap()) << "without a panel";
  EXPECT_EQ(InitScript::Lifes(), 5);

  ASSERT_TRUE(bench.StepUntil([] { return !GameLoading::loadingBlock; }, 10));
  ASSERT_TRUE(play());
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  EXPECT_EQ(Preferences::GetInt("PathLives"), 2);
  EXPECT_GT(RetrieveManager::Instance().Pending().coinNum(), 0) << "a kill doesn't lose them";
  ASSERT_TRUE(bench.StepUntil([] { return MenuComplete::Instance(); }, 20));
  EXPECT_TRUE(bench.See("LEVEL 3"));
  AnimationManager::LeaveForMap();
  ASSERT_TRUE(IsOnMap() && bench.StepUntil([] { return !GameLoading::loadingBlock; }, 10));

  Play(4);
  GiveUp("Restart");
  EXPECT_TRUE(bench.See("Level_Failed"));
  EXPECT_TRUE(bench.Shows("LEVEL 4"));
}

TEST_F(Road, AnEmptySlotLeadsToTheShopAndThePurchaseIsChosen) {
  OpenStore(bench);
  OpenPanel(6);
  InitScript::SaveBoostNum(0, 0);
  InitScript::Instance()->AddGems(899);
  ASSERT_TRUE(bench.Tap("RuneBoost"));
  ASSERT_TRUE(bench.Tap("Offer/Buy"));
  ASSERT_TRUE(bench.Tap("ShopBody/Close"));
  EXPECT_EQ(InitScript::Gems(), 899);
  InitScript::Instance()->AddGems(901);
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Offer/Buy"); }, 5));
  Vec2 buy = Sight::Find("Offer/Buy").place;
  bench.Tap(buy);
  EXPECT_TRUE(Slot(0).bSelected);
  bench.Tap(buy);
  bench.Kill("Null");
  EXPECT_EQ(InitScript::Gems(), 900);
  EXPECT_EQ(InitScript::boostNum(0), 3);
}

TEST_F(Road, ASlotThatIsTappedInARowBuysNothing) {
  OpenPanel(24);
  InitScript::SaveBoostNum(1, 0);
  MenuPlay::OfHub()->selectBoostItems[1]->Refresh();
  InitScript::Instance()->AddGems(5000);
  int coins = InitScript::Gems();
  Vec2 slot = Sight::Find("MovesBoost").place;
  for (double pause : TapsInARow::kPauses) {
    SCOPED_TRACE(pause);
    TapsInARow::At(bench, slot, pause);
    EXPECT_EQ(InitScript::Gems(), coins);
    ASSERT_TRUE(bench.Tap("Offer/Panel/Close"));
    bench.Step(60);
  }
  ASSERT_TRUE(bench.Tap("MovesBoost"));
  ASSERT_TRUE(bench.Tap("Offer/Panel/Body/Buy", 1.5));
  EXPECT_EQ(InitScript::Gems(), coins - 1200);
}

TEST_F(Road, ALevelThatIntroducesABoosterGivesIt) {
  InitScript::Instance();
  InitScript::SaveBoostNum(1, 0);
  OpenPanel(21);
  ASSERT_TRUE(bench.See("Start the level with + 3 Bubbles, it might be helpful!"));
  bench.Step(60);
  bench.Tap(Sight::Holes().at(0).place);
  ASSERT_TRUE(bench.Tap("MovesBoost"));  // which can't be turned off
  EXPECT_TRUE(Slot(1).bSelected);
  InitScript::SaveBoostNum(1, 1);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(bench.StepUntil([] { return InitScript::Lifes() == 4; }, 2));
  EXPECT_TRUE((*InitScript::bUseBoost)[1]);
  EXPECT_EQ(InitScript::boostNum(1), 1);
}

TEST_F(Road, AnAdvertStartsTheLevelOnlyWhenItWasWatched) {
  ASSERT_TRUE(LoadAdverts(bench));
  OpenPanel(28);
  Adverts::Choose("close-early");
  ASSERT_TRUE(WatchAdvert(bench, "PlayAdvert"));
  bench.Step(60);
  EXPECT_EQ(InitScript::Lifes(), 5);
  ASSERT_TRUE(WatchAdvert(bench, "PlayAdvert"));
  EXPECT_TRUE(InitScript::bUseRandomBoost);
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 5));
  EXPECT_EQ(InitScript::Lifes(), 4);
}

TEST_F(Road, AChallengeIsOneUntilItsFirstTryHasEnded) {
  int level = 1;
  while (LevelData::GetDiffcultyOnLevel_NoDeal(level) != LevelDifficult::CHALLENGE) ASSERT_LT(++level, 200);
  OpenPanel(level);
  ASSERT_TRUE(bench.See("ChallengeLevel_Tip4"));
  bench.Step(60);
  bench.Tap(Vec2{10, 10});
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Enters());
  EXPECT_EQ(LevelModel::Instance().GetChallengeLevelResult(level), LevelModel::Started);
  game.DismissLesson();
  ASSERT_TRUE(bench.Tap("Pause"));
  ASSERT_TRUE(bench.Tap("GameMenuPause/Restart"));
  EXPECT_TRUE(bench.See("Quit_Challenge"));
  ASSERT_TRUE(bench.Tap("MenuQuit/Restart"));
  ASSERT_TRUE(bench.See("Level_Failed"));
  EXPECT_FALSE(bench.Shows("Play_Challenge"));
  EXPECT_EQ(LevelModel::Instance().GetChallengeLevelResult(level), LevelModel::NoChallenge);
}

TEST_F(Road, ALevelThatWasGivenUpIsNotTakenForOneThatAKillCutOff) {
  Play(4);
  GiveUp("Quit");
  ASSERT_TRUE(bench.StepUntil(LevelEntry::IsLeaving, 5));
  bench.Kill("menu");
  EXPECT_FALSE(bench.StepUntil([&] { return bench.Shows("Level_Interrupted"); }, 15));
  EXPECT_EQ(Scenes::ActiveName(), "map");
}

TEST_F(Road, QuittingCostsTheLifeAndTheStreak) {
  Play(4);
  MenuManager::winningStreak = 2;
  GiveUp("Quit");
  ASSERT_TRUE(IsOnMap());
  EXPECT_EQ(InitScript::Lifes(), 4);
  EXPECT_EQ(*MenuManager::winningStreak, 0);
  EXPECT_EQ(Preferences::GetInt("RetryCountLevel4"), 1);
  EXPECT_FALSE(MenuPlay::CheckIsNewestLevelFlag());
  EXPECT_TRUE(bench.StepUntil([&] { return bench.CanTap("Play") || bench.CanTap("PlayButton"); }, 10));
}

TEST_F(Road, APropThatLiesReadyGoesBackToItsStockWithWhoLeavesAlsoByAKill) {
  for (const char* way : {"Quit", "Restart", "kill"}) {
    SCOPED_TRACE(way);
    bench.Restart("map");
    Play(15);
    PropsJson::SaveData({2, 2, 2, 2});
    game.DismissLesson();
    ASSERT_TRUE(game.WaitForTurn());
    ASSERT_TRUE(bench.Tap("Buttons/Line"));
    ASSERT_EQ(PropsJson::Count(PropType::LineEliminationBallBoost), 1);
    if (way != std::string("kill")) {
      GiveUp(way);
      ASSERT_TRUE(bench.StepUntil([] { return !GameEvent::IsUndecided(); }, 5));
      bench.Step(60);
    }
    for (int start = 0; start < 2; ++start) {
      bench.Kill("map");
      bench.Step(60);
      EXPECT_EQ(PropsJson::Count(PropType::LineEliminationBallBoost), 2);
    }
  }
}

TEST_F(Road, ARetryWithoutALifeWaitsForTheLifeShopAndKeepsTheChosenBooster) {
  OpenStore(bench);
  Play(6);
  GiveUp("Restart");
  LoseAllLives();
  ASSERT_TRUE(bench.Tap("MenuPlay/Retry"));
  ASSERT_TRUE(bench.See("Lives_Title"));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 2));
  InitScript::Instance()->AddGems(900);
  ASSERT_TRUE(bench.Tap("RuneBoost"));
  ASSERT_TRUE(bench.Tap("MenuPlay/Retry"));
  ASSERT_TRUE(bench.Tap("Refill/Price"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(Enters());
  EXPECT_EQ(InitScript::Lifes(), 4);
  EXPECT_EQ(InitScript::Gems(), 0);
  EXPECT_TRUE((*InitScript::bUseBoost)[0]);
  EXPECT_EQ(InitScript::boostNum(0), 2);
}

TEST_F(Road, TheThirdFailBringsAdvice) {
  Play(12);
  for (int fail = 1; fail < 3; ++fail) {
    GiveUp("Restart");
    ASSERT_TRUE(bench.See("Level_Failed"));
    EXPECT_FALSE(bench.Shows("Play_Recommended"));
    ASSERT_TRUE(bench.Tap("MenuPlay/Retry"));
    ASSERT_TRUE(Enters());
  }
  GiveUp("Restart");
  ASSERT_TRUE(bench.Tap("BoostTipPanel/Use"));
  EXPECT_EQ(Slot(0).bSelected + Slot(1).bSelected + Slot(2).bSelected, 1);
  EXPECT_TRUE(Slot(0).IsRecommendedBoost());  // the only one that he knows
  EXPECT_EQ(InitScript::Lifes(), 2);
  ASSERT_TRUE(bench.Tap("MenuPlay/Panel/Close"));
  EXPECT_TRUE(IsOnMap());
}

TEST_F(Road, TheSecondFailOffersMovesForAnAdvert) {
  Play(4);
  Preferences::SetInt("levelFailTimes_4", 1);
  ASSERT_TRUE(LoadAdverts(bench));
  GiveUp("Restart");
  ASSERT_TRUE(WatchAdvert(bench, "MenuAdBonus/Advert"));
  EXPECT_TRUE(InitScript::bExtraMoveBeforeGame);
  ASSERT_TRUE(bench.StepUntil([] { return InitScript::Lifes() == 3; }, 1));
  EXPECT_TRUE(game.ReadLessons());
}

TEST_F(Road, ARetryForAnAdvertBringsARandomBooster) {
  Play(28);
  ASSERT_TRUE(LoadAdverts(bench));
  GiveUp("Restart");
  ASSERT_TRUE(WatchAdvert(bench, "RetryAdvert"));
  EXPECT_TRUE(InitScript::bUseRandomBoost);
  ASSERT_TRUE(bench.StepUntil([] { return !InitScript::bUseRandomBoost; }, 20));  // it has arrived
  EXPECT_EQ(InitScript::Lifes(), 3);
}

TEST_F(Road, AFeatureThatTakesItsOwnPriceCostsNoLife) {
  bool isPaid = false;
  *MenuPlay::extraStartGameCheck = [&] { return std::exchange(isPaid, true); };
  OpenPanel(4);
  int starts = Sent("Level_Start");
  ASSERT_TRUE(bench.Tap("PlayButton"));
  bench.Step(40);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Enters());
  EXPECT_EQ(InitScript::Lifes(), 5);
  EXPECT_EQ(Sent("Level_Start"), starts);
}

TEST(LevelEntry, TakesTheLivesOfADungeonOrAnEvent) {
  using enum LevelEntry::Lack;
  TestBench bench;
  InitScript::Instance();
  for (bool isBlue : {false, true}) {
    auto entered = PlayMode::dungeon.Pretend([&] { return PlayMode::Dungeon{"Cave", true, isBlue}; });
    LevelEntry::Open({.number = 33, .dungeonLevel = 1});
    Preferences::SetInt("CaveLifeNum", 1);
    EXPECT_EQ(LevelEntry::Check(), None);
    LevelEntry::Pay(LevelEntry::Way::Panel);
    EXPECT_EQ(Preferences::GetInt("CaveLifeNum"), 0);
    EXPECT_EQ(LevelEntry::Check(), isBlue ? None : OwnLife);
    EXPECT_TRUE(MenuPlay::CheckIsNewestLevelFlag());
  }
  LevelEntry::Open({.number = 7, .lifeKey = "EggLives", .refillKey = "EggRefill"});
  Preferences::SetInt("EggLives", 2);
  LevelEntry::Pay(LevelEntry::Way::Direct);
  EXPECT_FALSE(Preferences::Has("EggRefill"));
  LevelEntry::Pay(LevelEntry::Way::Direct);
  EXPECT_EQ(Preferences::GetText("EggRefill"), DateTimeExpend::Now().AddSeconds(4 * 3600).Text());
  EXPECT_EQ(LevelEntry::Check(), OwnLife);
  EXPECT_EQ(InitScript::Lifes(), 5);
}

}  // namespace
