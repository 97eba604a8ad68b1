#include <gtest/gtest.h>

#include "ads/tests/support/AdvertBench.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/app/Sight.h"
#include "engine/services/Analytics.h"
#include "foundation/plain/CoinText.h"
#include "level/around/props/PropTipPanel.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/LostItems.h"
#include "level/road/results/PreFailedBanner.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/tests/support/Undo.h"
#include "level/turn/BonusFly.h"
#include "level/turn/mainscript.h"
#include "program/tests/support/ScratchPlayer.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr const char* kDecline = "PreFailedBanner/Panel/Close";

std::string Unfinished() { return SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n"); }

bool RunOut(LevelBench& level) {
  level.StepUntil([] { return BonusFly::Instance()->Coming() == 0; }, 5);
  LevelData::SetLimitAmount(0);
  GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
  if (!level.See("Out of moves")) return false;
  level.Step(40);
  return true;
}

bool GoesOn(LevelBench& level) {
  return level.StepUntil([&] { return level.State() == GameState::Playing; }, 10);
}

bool IsOver(LevelBench& level) {
  return level.StepUntil([&] { return level.State() == GameState::GameOver; }, 2);
}

TEST(OutOfMovesOffer, ThePriceRisesAndIsTakenOnce) {
  for (bool rises : {true, false}) {
    int props = 0;
    ScratchPlayer player;
    LevelBench level(Unfinished());
    ConfigManager::Instance().BackupStorage("If_Use_Buy_More_Steps_Coin_Rise", rises);
    InitScript::Instance()->AddGems(13000);
    for (int risen : {900, 1400, 1900, 2400, 2900, 2900}) {
      int price = rises ? risen : 900, before = InitScript::Gems();
      ASSERT_TRUE(RunOut(level) && level.See(CoinText(price)));
      Vec2 button = Sight::Find("BuyMoves").place;
      ASSERT_TRUE(level.Tap("BuyMoves"));
      level.Tap(button);
      ASSERT_TRUE(GoesOn(level));
      EXPECT_EQ(InitScript::Gems(), before - price);
      EXPECT_GE(level.Moves(), 5);
      props += mainscript::Instance()->launcher->IsPropActive();
      EXPECT_FALSE(level.CanTap("PutBack"));
      PropTipPanel::Instance()->CancelProp();
    }
    EXPECT_EQ(props, rises ? 5 : 0);
    EXPECT_EQ(Preferences::GetInt("MoreMoveCount"), 6);
  }
}

TEST(OutOfMovesOffer, ABoosterComesFromTheThirdPurchaseOnWhateverThatCosts) {
  LevelBench level(Unfinished());
  ConfigManager::Instance().BackupStorage("If_Use_Buy_More_Steps_Coin_Rise", true);
  InitScript::Instance()->AddGems(3000);
  std::vector<int> boosters;
  for (int price : {2000, 10, 10, 0, 10}) {  // the fourth comes with the pass
    ASSERT_TRUE(RunOut(level));
    AnimationManager::Instance()->RestartPlay(price,
                                              [] { SetActive(MenuManager::Instance()->preFailedBanner, false); });
    ASSERT_TRUE(GoesOn(level));
    FirebaseRecordManager::CheckRecordBufferPool();
    boosters.push_back(std::ranges::count(Analytics::Sent(), "OutOfMove_Addmoves_Success", &Analytics::Event::name));
    PropTipPanel::Instance()->CancelProp();
  }
  EXPECT_EQ(boosters, (std::vector{0, 0, 1, 1, 2}));
}

TEST(OutOfMovesOffer, TooFewCoinsLeadThroughTheShop) {
  for (bool buys : {false, true}) {
    ScratchPlayer player;
    LevelBench level(Unfinished());
    InitScript::Instance()->AddGems(899 - InitScript::Gems());
    ASSERT_TRUE(RunOut(level) && level.Tap("BuyMoves") && level.See("SHOP"));
    level.Step(60);
    if (buys) InitScript::Instance()->AddGems(100);
    level.Back();
    if (buys) {
      ASSERT_TRUE(GoesOn(level));
      EXPECT_EQ(InitScript::Gems(), 99);
    } else {
      EXPECT_TRUE(level.See("899") && level.Tap(kDecline) && IsOver(level));
    }
  }
}

TEST(OutOfMovesOffer, NoLifeIsAtStakeWhileLivesAreEndless) {
  for (bool isEndless : {false, true}) {
    ScratchPlayer player;
    LevelBench level(Unfinished());
    if (isEndless) {
      InitScript::Instance()->AddUnlimitedTime(600);
      InitScript::Instance()->AddUnlimitedTimeApply();
    }
    ASSERT_TRUE(RunOut(level) && level.See("Progress_0"));
    EXPECT_EQ(level.Shows("Quit_LostLife"), !isEndless);
  }
}

TEST(OutOfMovesOffer, AnAdvertBringsThreeMovesOnceALevel) {
  LevelBench level(Unfinished());
  ASSERT_TRUE(LoadAdverts(level) && RunOut(level));
  ASSERT_TRUE(WatchAdvert(level, "PreFailedBanner/Panel/Body/Buttons/VideoBtn") && GoesOn(level));
  EXPECT_EQ(level.Moves(), 3);
  EXPECT_EQ(Preferences::GetInt("TodayContinousUse"), 1);
  ASSERT_TRUE(LoadAdverts(level) && RunOut(level));
  EXPECT_FALSE(level.CanTap("VideoBtn"));
}

TEST(OutOfMovesOffer, AnUndoKeepsTheMovesThatCameAfterItsShot) {
  for (auto [button, moves] : {std::pair{"BuyMoves", 5}, {"PreFailedBanner/Panel/Body/Buttons/VideoBtn", 3}}) {
    ScratchPlayer player;
    LevelBench level(SmallLevel("4 4 4 4 4 4 4 4 4 4 4\n", {.moves = 2}), 61);
    UnlockUndo(1);
    InitScript::Instance()->AddGems(900);
    ASSERT_TRUE(LoadAdverts(level));
    ASSERT_TRUE(level.Shoot(1, 2) && level.WaitForTurn());
    level.SetShotColor(ItemColor::RED);
    ASSERT_TRUE(level.Shoot(1, 7) && level.See("Out of moves"));
    ASSERT_TRUE((moves == 5 ? level.Tap(button) : WatchAdvert(level, button)) && GoesOn(level));
    ASSERT_TRUE(level.Tap("Undo"));
    level.Step(180);
    EXPECT_EQ(level.Moves(), 1 + moves);
    EXPECT_EQ(level.At(1, 7), nullptr);
  }
}

TEST(OutOfMovesOffer, WhatWouldBeLostIsShownBeforeTheEnd) {
  auto event = LostItems::eventItems.Pretend([] {
    return ItemPackage{{TotalItemType::Carrot, 4}, {TotalItemType::Dice, 6}, {TotalItemType::Shovel, 8}};
  });
  LevelBench level(Unfinished());
  int failActions = 0;
  PreFailedBanner::failAction = [&] { ++failActions; };
  ASSERT_TRUE(RunOut(level) && level.Tap(kDecline));
  level.Step(10);
  ASSERT_TRUE(level.Tap(kDecline) && level.See("x4") && level.See("x6"));
  EXPECT_FALSE(level.Shows("x8"));
  EXPECT_FALSE(IsOver(level));
  level.Back();
  level.Back();
  EXPECT_TRUE(IsOver(level));
  EXPECT_EQ(Preferences::GetInt("RetryCountLevel7"), 1);
  EXPECT_EQ(failActions, 1);
}

TEST(OutOfMovesOffer, AChallengeThatIsGivenUpLosesItsReward) {
  LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n", {.difficulty = 3}));
  LevelModel::Instance().SetChallengeLevelResult(LevelModel::Started);
  ASSERT_TRUE(RunOut(level) && level.Tap(kDecline) && level.See("x300"));
  level.Step(20);
  ASSERT_TRUE(level.Tap(kDecline) && IsOver(level));
  EXPECT_GE(LevelModel::Instance().GetChallengeLevelResult(7),
            LevelModel::GivenUp);  // the fail panel closes it for good
  EXPECT_FALSE(Preferences::Has("LevelModel_ChallengeLevelReward"));
}

}  // namespace
