// The castles in the running game, by taps and drags.
#include "features/castle/CastleBattleManager.h"

#include "activities/frame/Activities.h"
#include "economy/InitScript.h"
#include "engine/app/Sight.h"
#include "engine/draw/Camera.h"
#include "engine/objects/World.h"
#include "features/castle/board/CastleBattleFloor.h"
#include "features/castle/tables/CastleBattleTemplateManager.h"
#include "map/tests/support/MapTest.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

class Castle : public MapTest {
 protected:
  Castle() {
    Activities::RunOnly({CastleBattleManager::kName});
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  void EnterMap(int level) {
    Preferences::SetInt("NowLevel", level);
    bench.Restart("map");
    ASSERT_TRUE(ComesToRest());
  }
  void OpenFromHub() {
    ASSERT_TRUE(bench.Tap("Events"));
    ASSERT_TRUE(bench.Tap("Go"));
  }
  void Fight() {
    ASSERT_TRUE(bench.Tap("FIGHT"));
    ASSERT_TRUE(bench.StepUntil([] { return World::Get().Find("CastleBattleMainPanel") != nullptr; }, 10));
    bench.Step(60);
  }
  static Vec2 OnScreen(Object& object) { return Camera::Main()->ToScreen(object.Position()); }
  // Onto the floor whose enemies have that much power.
  void Drop(int power) {
    Object* hero = World::Get().Find("Hero");
    for (CastleBattleFloor* floor : hero->Parent()->GetAllBelow<CastleBattleFloor>()) {
      if (floor->EnermyPower() != power) continue;
      return bench.Drag(OnScreen(*hero), OnScreen(*floor->object));
    }
    FAIL() << "no floor of " << power;
  }
  void DragTo(int power) {
    Drop(power);
    bench.Step(300);
  }
  void AnswerByBackKey(const char* question) {
    ASSERT_TRUE(bench.See(question));
    bench.Step(60);
    bench.Back();
    bench.Step(60);
    EXPECT_FALSE(bench.Shows(question));
  }
  void ReachSecondTower() {
    EnterMap(76);
    for (int level : {30, 45, 60}) CastleBattleManager::SkipLevel(level);
    EXPECT_EQ(CastleBattleManager::NowAbleLevels(), 2) << "two towers on level 75";
    CastleBattleManager::Instance()->OpenNextCanOpenLevel();
    Fight();
    bench.Tap(Vec2{540, 300});
    for (int power : {27, 98, 95, 265}) DragTo(power);
    bench.Step(120);
  }
};

TEST_F(Castle, IsWonFloorByFloorAndPaysOnceAlsoAfterAKill) {
  EnterMap(30);
  OpenFromHub();
  Fight();
  ASSERT_TRUE(bench.See("CastleBattle_Guide"));
  DragTo(15);
  ASSERT_TRUE(bench.See("CastleBattle_RetryText")) << "ten is less than fifteen";
  EXPECT_TRUE(CastleBattleManager::IsNowLevelFailed());
  ASSERT_TRUE(bench.Tap("Retry"));
  bench.Step(60);

  int coins = InitScript::Gems();
  DragTo(6);
  DragTo(15);
  EXPECT_EQ(InitScript::Gems(), coins);
  DragTo(30);
  ASSERT_TRUE(bench.See("CastleBattle_Won"));

  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), coins + 200) << "the prize was his when the last floor fell";
  EXPECT_FALSE(CastleBattleManager::IsTargetLevelCanPlay(30));
  EXPECT_FALSE(CastleBattleManager::IsNowLevelFailed());
  EXPECT_EQ(CastleBattleManager::NowAbleLevels(), 0);
}

TEST_F(Castle, ItsRowOpensWithTheNextCastle) {
  CastleBattleManager::SkipLevel(30);
  EnterMap(44);
  ASSERT_TRUE(bench.Tap("Events"));
  EXPECT_TRUE(bench.See("Opens at level 45"));
  EXPECT_FALSE(bench.CanTap("ActivityTab_CastleBattle/Enter"));
}

TEST_F(Castle, AsksThePriceOfAnotherTryOnce) {
  CastleBattleManager::SkipLevel(30);
  Preferences::SetInt("CastleBattle_HasShowGuide", 1);
  Preferences::SetInt("Gems", 300);
  EnterMap(45);
  OpenFromHub();
  Fight();
  ASSERT_TRUE(bench.Tap("Info"));
  ASSERT_TRUE(bench.See("CastleBattle_Guide"));
  ASSERT_TRUE(bench.Tap("OK"));
  bench.Step(60);
  Drop(70);
  bench.Step(30);
  bench.Tap("Close");
  EXPECT_FALSE(bench.Shows("CastleBattle_InGameQuitTip")) << "nobody leaves in the middle of a fight";
  bench.Step(200);
  ASSERT_TRUE(bench.Tap("Retry"));
  EXPECT_EQ(InitScript::Gems(), 0);
  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  OpenFromHub();
  Fight();
  DragTo(19);
  EXPECT_TRUE(CastleBattleManager::IsNowLevelFailed());
}

TEST_F(Castle, HasTowersThatFollowEachOtherAndCanBeSkipped) {
  ASSERT_NO_FATAL_FAILURE(ReachSecondTower());
  ASSERT_TRUE(bench.Tap("Close"));
  AnswerByBackKey("CastleBattle_InGameQuitTip");
  EXPECT_TRUE(bench.Shows("515")) << "he keeps his power";
  DragTo(400);
  DragTo(3030);
  ASSERT_TRUE(bench.See("CastleBattle_RetryText"));
  EXPECT_EQ(InitScript::Gems(), 0);
  ASSERT_TRUE(bench.Tap("Skip"));
  AnswerByBackKey("CastleBattle_QuitConfirm");
  EXPECT_EQ(CastleBattleManager::NowAbleLevels(), 2);
  ASSERT_TRUE(bench.Tap("Skip"));
  ASSERT_TRUE(bench.Tap("CastleBattle_SkipBtn"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(CastleBattleManager::NowAbleLevels(), 0);
  CastleBattleManager::Instance()->OpenNextCanOpenLevel();
  EXPECT_TRUE(bench.See("Win level 89"));
}

TEST_F(Castle, PaysForTwoTowersWhenTheSecondHasFallen) {
  ASSERT_NO_FATAL_FAILURE(ReachSecondTower());
  for (int power : {400, 1670, 3030}) DragTo(power);
  EXPECT_TRUE(bench.See("CastleBattle_Won"));
  EXPECT_EQ(InitScript::Gems(), 500);
}

TEST(CastleTable, ClosesUpFloorsWithoutAnEnemy) {
  auto castle = Orbis::Config::CastleBattleTemplateManager::TransferData({.Enermy_1_1_Num = 3,
                                                                          .Enermy_1_1_Model = 1,
                                                                          .Enermy_2_2_Num = 9,
                                                                          .Enermy_3_1_Num = 5,
                                                                          .Enermy_3_2_Num = 6,
                                                                          .Enermy_3_2_Model = 2,
                                                                          .Rewards = {{"Coin", 0}}});
  ASSERT_EQ(castle.floors.size(), 2u);
  EXPECT_EQ(castle.floors[0].enermy.size(), 1u);
  EXPECT_EQ(castle.floors[1].enermy.at(1).modelId, 2);
  EXPECT_EQ(castle.reward.value().GetItemCount(), 0);
}

}  // namespace
