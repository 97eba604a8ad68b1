// A run through a tower in the running game.
#include <gtest/gtest.h>

#include "ads/tests/support/AdvertBench.h"
#include "economy/InitScript.h"
#include "engine/app/Sight.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/ui/Pointers.h"
#include "features/rogue/hud/RoguePrefailPanel.h"
#include "features/rogue/map/RogueMapUI.h"
#include "features/rogue/run/RogueBoss.h"
#include "features/rogue/run/RogueResult.h"
#include "features/rogue/run/RogueSystem.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/player/CommonModel.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/LevelEntry.h"
#include "level/specials/BallManager.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "level/tests/support/Undo.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

namespace {

class TowerRun : public testing::Test {
 protected:
  static constexpr int kStrong = 10000;

  void Climb(int chapter) {
    PlayMode::Level run{.number = 95001, .owner = RogueMapUI::kName, .shownNumber = chapter};
    run.showsScore = run.costsLife = run.paysCoins = run.teaches = false;
    LevelEntry::Open(run);
    RogueResult::Open(chapter, RogueMapUI::kRunCost);
    Scenes::Load("game");
    level.Step(2);
    ASSERT_TRUE(level.ReadLessons());
  }
  static RogueRun& Run() { return RogueSystem::Instance()->run; }
  static void BeStrong() { Run().player = {.maxHp = kStrong, .nowHp = kStrong}; }
  static RogueChapter Chapter(int id) {
    return Orbis::Config::RogueChapterTemplateManager::Instance().GetRogueChapter(id).value();
  }
  // Takes whatever skill is offered.
  bool EndTurn() {
    auto isOver = [this] { return level.IsTurn() || level.State() > GameState::Pause; };
    while (level.StepUntil([&] { return isOver() || level.CanTap("Rogue_TakeSkill"); }, 15) && !isOver()) {
      level.Tap("Rogue_TakeSkill");
      level.Step(30);
    }
    return isOver();
  }
  bool Turn() { return SimplePlayer(level).Shoot() && EndTurn(); }
  // In the first tower that has a lord, up to his coming.
  void MeetLord() {
    ASSERT_NO_FATAL_FAILURE(Climb(4));
    BeStrong();
    Run().boss.isDue = true;
    Run().ActiveLineFillNeed();
    ASSERT_TRUE(Turn());
    ASSERT_TRUE(Run().boss.hasCome);
  }
  static Vec3 LordsSeat() { return RogueSystem::Instance()->boss->object->Position(); }
  static void PopLordsSeven() {
    for (auto& ball : BallManager::instance()->GetInLookBalls()) {
      if (ball && Distance(ball->object->Position(), LordsSeat()) < 0.2) ball->destroy(true, Ball::PowerList{{}});
    }
  }

  TestBench bench;
  LevelBench level{TestBench::Running{}};
};

TEST_F(TowerRun, TheFirstBubblesHaveColorsThatAreInSightAndOneFindsAGroup) {
  for (const auto& chapter : Orbis::Config::RogueChapterTemplateManager::Instance().Items()) {
    ASSERT_NO_FATAL_FAILURE(Climb(chapter.ID));
    mainscript& game = *mainscript::Instance();
    game.GetColorsInGame();
    for (auto& cell : {game.launcher->boxCatapultSquare, game.launcher->boxSecondSquare}) {
      auto isIts = [&](auto& inPlay) { return inPlay.second == cell->Busy()->ItemKind->color; };
      EXPECT_TRUE(std::ranges::any_of(*mainscript::colorsDict, isIts)) << "chapter " << chapter.ID;
    }
    EXPECT_GE(SimplePlayer(level).FindFits().size() + 1, mainscript::colorsDict->size()) << level.Board();
  }
}

TEST_F(TowerRun, WhatComesBelowTheLineStrikes) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  BeStrong();
  Run().ActiveLineFillNeed();
  ASSERT_TRUE(Turn());
  EXPECT_EQ(Run().loadedLines, 12);
  EXPECT_EQ(Run().NextStageBeforeShoots(), Run().countDown);
  EXPECT_LE(creatorBall::Instance()->GetLastLineRow(), 10);
  int lost = kStrong - Run().player.nowHp;
  EXPECT_GT(lost, 0);
  EXPECT_EQ(lost % 50, 0);
  ASSERT_TRUE(Turn()) << "shots still land";
  EXPECT_EQ(Run().player.nowHp, kStrong - lost);
}

TEST_F(TowerRun, AnUndoTakesRowsAndBlowsBack) {
  UnlockUndo(3);
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  BeStrong();
  Run().ActiveLineFillNeed();
  Run().tokens = 5;
  Run().skills.reachLeft.clear();  // one that is taken would forget the shot
  std::string before = level.Board();
  ASSERT_TRUE(Turn());
  EXPECT_LT(Run().player.nowHp, kStrong);
  Run().tokens = 50;
  TurnbackClockManager::Instance()->TurnBack();
  level.Step(120);
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.Board(), before);
  EXPECT_EQ(Run().loadedLines, 6);
  EXPECT_EQ(Run().player.nowHp, kStrong);
  EXPECT_EQ(Run().tokens, 5);
}

TEST_F(TowerRun, AWonOneIsPaidOnceAndTheNextLevelIsOrdinary) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  BeStrong();
  ASSERT_TRUE(Turn());
  Run().rows.resize(Run().loadedLines);
  int coins = InitScript::Gems();
  Run().tokens = 7;  // of the last shot
  mainscript::Instance()->destroyAllballs();
  ASSERT_TRUE(level.See("Rogue_Won", 60));
  EXPECT_TRUE(Chapter(1).hasComplete());
  ItemPackage prize = Chapter(1).GetGameReward(6, true);
  EXPECT_EQ(InitScript::Gems() - coins, prize.GetItemNum(TotalItemType::Coin));
  EXPECT_EQ(Preferences::GetInt("ItemTypeNum_RogueCoin"), prize.GetItemNum(TotalItemType::RogueCoin) + 7);

  bench.Kill("map");
  level.Step(60);
  EXPECT_EQ(InitScript::Gems() - coins, prize.GetItemNum(TotalItemType::Coin));
  LevelEntry::Open({.number = 7});
  Scenes::Load("game");
  level.Step(2);
  EXPECT_FALSE(RogueSystem::IsActive());
  EXPECT_FALSE(LevelRules::Now().IsEndless());
}

TEST_F(TowerRun, ThatIsCutOffCountsOnTheNextMap) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  Run().ActiveLineFillNeed();
  Run().tokens = 7;
  ASSERT_TRUE(SimplePlayer(level).Shoot() && level.See("Rogue_GoOn")) << "he has fallen, and may still go on";
  ItemPackage prize = Chapter(1).GetGameReward(12, false);
  int coins = InitScript::Gems(), paid = prize.GetItemNum(TotalItemType::Coin);
  int tokens = prize.GetItemNum(TotalItemType::RogueCoin) + 7;
  for (int visit = 1; visit <= 2; ++visit) {
    bench.Kill("map");
    level.Step(60);
    EXPECT_EQ(InitScript::Gems() - coins, paid) << "visit " << visit;
    EXPECT_EQ(Preferences::GetInt("ItemTypeNum_RogueCoin"), tokens);
    EXPECT_EQ(Chapter(1).hasCompleteLines(), 11);
    EXPECT_FALSE(Chapter(1).hasComplete());
  }
}

TEST_F(TowerRun, ToughnessLeavesHimStandingUntilTheNextBlow) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  Run().skills.reachLeft.clear();
  Run().talents.active = {{RogueTalentType::TOUGHNESS, 1}};
  Run().ActiveLineFillNeed();
  ASSERT_TRUE(Turn());
  ASSERT_EQ(Run().player.nowHp, 0);
  ASSERT_TRUE(Turn()) << "nothing has struck him since";
  Run().dropLine += 4;  // whatever his shots have cleared, the next rows reach him
  Run().ActiveLineFillNeed();
  ASSERT_TRUE(Turn());
  ASSERT_EQ(Run().player.nowHp, 1) << "it still holds for the next rows";
  Run().ActiveLineFillNeed();
  ASSERT_TRUE(SimplePlayer(level).Shoot() && level.See("Rogue_GoOn"));
}

TEST_F(TowerRun, WhatHePaidComesBackIfItIsCutOffBeforeHeShoots) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  auto cutOff = [this] {
    int before = InitScript::Gems();
    bench.Kill("map");
    level.Step(60);
    return InitScript::Gems() - before;
  };
  EXPECT_EQ(cutOff(), RogueMapUI::kRunCost);
  EXPECT_EQ(Preferences::GetInt("ItemTypeNum_RogueCoin"), 0) << "nor is anything earned";
  EXPECT_EQ(cutOff(), 0);

  for (bool shoots : {false, true}) {
    ASSERT_NO_FATAL_FAILURE(Climb(1));
    Run().skills.reachLeft.clear();
    InitScript::Instance()->AddGems(RoguePrefailPanel::kPrice);
    Run().ActiveLineFillNeed();
    ASSERT_TRUE(SimplePlayer(level).Shoot() && level.Tap("BuyLife") && EndTurn());
    if (shoots) ASSERT_TRUE(Turn());
    int earned = Chapter(1).GetGameReward(Run().loadedLines, false).GetItemNum(TotalItemType::Coin);
    EXPECT_EQ(cutOff(), earned + (shoots ? 0 : RoguePrefailPanel::kPrice));
  }
}

TEST_F(TowerRun, IsGivenUpByClosingTheOfferAlsoWhenALateBubbleHasHealedHim) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  Run().skills.reachLeft.clear();
  Run().ActiveLineFillNeed();
  ASSERT_TRUE(SimplePlayer(level).Shoot() && level.See("Rogue_GoOn"));
  RogueSystem::Instance()->PlayerHeal(50);
  ASSERT_TRUE(level.Tap("Rogue_PreFailed/Close"));
  EXPECT_TRUE(level.StepUntil([&] { return level.State() == GameState::GameOver; }, 5));
}

TEST_F(TowerRun, OffersALifeOnceThePauseHasGone) {
  for (bool givesUp : {false, true}) {
    ASSERT_NO_FATAL_FAILURE(Climb(1));
    Run().skills.reachLeft.clear();
    Run().ActiveLineFillNeed();
    ASSERT_TRUE(SimplePlayer(level).Shoot());
    ASSERT_TRUE(level.StepUntil([] { return Run().player.nowHp < 1; }, 10));
    auto isOffered = [this] { return level.Shows("Rogue_GoOn"); };
    ASSERT_TRUE(level.Tap("Pause"));
    EXPECT_FALSE(level.StepUntil(isOffered, 20, 0.1));
    if (givesUp) {
      ASSERT_TRUE(level.Tap("Quit") && level.Tap("MenuQuit/Quit"));
    } else {
      level.Back();
    }
    EXPECT_EQ(level.StepUntil(isOffered, 3), !givesUp);
  }
}

TEST_F(TowerRun, ThatIsGivenUpIsPaidOnTheMap) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  ASSERT_TRUE(Turn());
  int coins = InitScript::Gems(), paid = Chapter(1).GetGameReward(6, false).GetItemNum(TotalItemType::Coin);
  ASSERT_TRUE(level.Tap("Pause"));
  ASSERT_TRUE(level.See("Rogue_Story_2")) << "how to learn something";
  ASSERT_TRUE(level.Tap("Quit"));
  ASSERT_TRUE(level.Tap("MenuQuit/Quit"));
  ASSERT_TRUE(level.StepUntil([] { return Scenes::ActiveName() == "map"; }, 10));
  EXPECT_TRUE(level.See("Rogue_RunOver") && level.See("CLAIM"));
  EXPECT_EQ(InitScript::Gems() - coins, paid);
  EXPECT_EQ(Chapter(1).hasCompleteLines(), 5);
}

TEST_F(TowerRun, TheSevenBubblesOfItsLordHurtHimUntilHeIsBeaten) {
  ASSERT_NO_FATAL_FAILURE(MeetLord());
  int hp = Run().boss.hp;
  Vec3 seat = LordsSeat();
  PopLordsSeven();
  EXPECT_EQ(Run().boss.hp, hp - 70);
  ASSERT_TRUE(Turn());
  EXPECT_GT(Distance(LordsSeat(), seat), 0.01) << "he has flown on";

  Run().boss.hp = 70;
  PopLordsSeven();
  ASSERT_TRUE(SimplePlayer(level).Shoot() && level.See("Rogue_Won", 60));
  EXPECT_TRUE(Chapter(4).hasComplete());
}

TEST_F(TowerRun, TheAimGoesOnUnderItsBars) {
  ASSERT_NO_FATAL_FAILURE(MeetLord());
  double height = Sight::Find("Pause").place.y;
  for (double part : {0.1, 0.3, 0.5, 0.7}) EXPECT_TRUE(Pointers::At({Screen::Width() * part, height}).empty()) << part;
}

TEST_F(TowerRun, WhoHasMetItsLordKeepsAllRowsButTheLastChests) {
  ASSERT_NO_FATAL_FAILURE(MeetLord());
  bench.Kill("map");
  level.Step(60);
  EXPECT_EQ(Chapter(4).hasCompleteLines(), Chapter(4).rewardLineTarget_3 - 1);
}

TEST_F(TowerRun, AnAppleBringsASkillThatIsAtWorkFromThenOn) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  BeStrong();
  RogueSkills& skills = Run().skills;
  skills.reachLeft = {{RogueSkillType::COMBO_BOMB, 1}, {RogueSkillType::SHOOT_RED_BOMB, 1}};
  auto balls = BallManager::instance()->GetInLookBalls();
  auto apple = std::ranges::find_if(balls, [](auto& ball) { return ball->powerUp == Powerups::APPLE; });
  ASSERT_NE(apple, balls.end());
  (*apple)->destroy();
  ASSERT_TRUE(SimplePlayer(level).Shoot());
  ASSERT_TRUE(level.Tap("Skill2"));
  ASSERT_TRUE(level.See("Rouge_SHOOT_RED_BOMB_Title"));
  ASSERT_TRUE(EndTurn());
  EXPECT_EQ(skills.owned, (std::map<RogueSkillType, int>{{RogueSkillType::SHOOT_RED_BOMB, 1}}));

  skills.owned[RogueSkillType::SHOOT_RED_BOMB] = 10;  // always
  int row = creatorBall::Instance()->GetLastLineRow() + 1;
  auto isOther = [&](Ball* ball) {
    return ball && ball->IsType(ItemTypes::Simple) && ball->ItemKind->color != ItemColor::RED;
  };
  for (int column = 1; column < 10; ++column) {
    int left = BoardRules::Next({row, column}, Direction::TOP_LEFT).column;
    if (!isOther(level.At(row - 1, left)) || !isOther(level.At(row - 1, left + 1))) continue;
    level.SetShotColor(ItemColor::RED);
    if (!level.Shoot(row, column)) continue;
    ASSERT_TRUE(EndTurn());
    EXPECT_FALSE(level.At(row - 1, left) || level.At(row - 1, left + 1) || level.At(row, column)) << level.Board();
    return;
  }
  FAIL() << "no place for the shot\n" << level.Board();
}

TEST_F(TowerRun, AnAppleThatASkillTakesCostsNoOtherChoice) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  BeStrong();
  RogueSkills& skills = Run().skills;
  skills.reachLeft = {{RogueSkillType::FULL_SCREEN_DESTORY, 1}, {RogueSkillType::COMBO_BOMB, 1}};
  skills.chooseSkillChance = 2;
  auto balls = BallManager::instance()->GetInLookBalls();
  for (auto& ball : balls) ball->powerUp = Powerups::NONE;
  std::ranges::max(balls, {}, [](auto& ball) { return ball->object->Position().y; })->powerUp = Powerups::APPLE;
  ASSERT_TRUE(SimplePlayer(level).Shoot());
  ASSERT_TRUE(level.Tap("Skill2"));  // that which clears the board
  ASSERT_TRUE(EndTurn());
  EXPECT_EQ(skills.owned.size(), 2u);
}

TEST_F(TowerRun, SkillsClearTheBoardSaveHimAndBringProps) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  RogueSkills& skills = Run().skills;
  skills.reachLeft = {{RogueSkillType::FULL_SCREEN_DESTORY, 1}};
  skills.chooseSkillChance = 1;
  ASSERT_TRUE(Turn());
  EXPECT_EQ(Run().loadedLines, 12) << "an empty board brings the next rows at once";
  EXPECT_EQ(Run().NextStageBeforeShoots(), Run().countDown);

  skills.owned = {{RogueSkillType::FAIL_PROOF, 1}};
  Run().player.nowHp = 1;
  for (int push = 0; push < 2; ++push) {
    Run().ActiveLineFillNeed();
    ASSERT_TRUE(Turn());
  }
  EXPECT_EQ(Run().player.nowHp, 100);

  skills.queueProps = {PropType::BombBallBoost, PropType::BombBallBoost};
  ASSERT_TRUE(Turn());
  EXPECT_TRUE(mainscript::Instance()->launcher->propSquare->Busy());
  EXPECT_EQ(skills.queueProps.size(), 1u) << "one a turn";
}

TEST_F(TowerRun, IsSavedByAnAdvertThenForCoinsAndThenNoMore) {
  ASSERT_NO_FATAL_FAILURE(Climb(1));
  ASSERT_TRUE(LoadAdverts(level));
  Run().skills.reachLeft.clear();
  auto fall = [this] {
    Run().ActiveLineFillNeed();
    return SimplePlayer(level).Shoot();
  };
  ASSERT_TRUE(fall() && WatchAdvert(level, "WatchAdvert") && EndTurn());
  EXPECT_EQ(Run().player.nowHp, 50);
  EXPECT_TRUE(level.See("50/100"));

  InitScript::Instance()->AddGems(RoguePrefailPanel::kPrice - 1 - InitScript::Gems());
  ASSERT_TRUE(fall() && level.See("Rogue_GoOn"));
  EXPECT_FALSE(level.CanTap("WatchAdvert")) << "one a run";
  ASSERT_TRUE(level.Tap("BuyLife") && level.See("SHOP"));
  level.Step(60);
  InitScript::Instance()->AddGems(1);
  level.Back();
  ASSERT_TRUE(EndTurn());
  EXPECT_EQ(InitScript::Gems(), 0);
  EXPECT_EQ(Run().player.nowHp, 100);

  ASSERT_TRUE(fall() && level.See("Rogue_RunOver"));
  EXPECT_TRUE(level.See("23/36"));
  ItemPackage prize = Chapter(1).GetGameReward(24, false);
  EXPECT_EQ(InitScript::Gems(), prize.GetItemNum(TotalItemType::Coin));
  ASSERT_TRUE(level.Tap("CLAIM"));
  ASSERT_TRUE(level.StepUntil([] { return Scenes::ActiveName() == "map"; }, 10));
  EXPECT_EQ(Chapter(1).hasCompleteLines(), 23);
  EXPECT_EQ(InitScript::Gems(), prize.GetItemNum(TotalItemType::Coin)) << "once";
}

}  // namespace
