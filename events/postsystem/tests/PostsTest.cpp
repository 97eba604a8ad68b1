// Posts by real taps: on the map after three wins, before a hard level, and below the panel that sells more moves.
#include <set>

#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "ads/AdsSDKManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/app/Sight.h"
#include "engine/services/Device.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "events/postsystem/PostSystem.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/LoginJson.h"
#include "foundation/player/ModelManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/lives/LifePackageBanner.h"
#include "shop/offers/NoAdsPopModel.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/panels/Panels.h"

namespace {

class Posts : public MapTest {
 protected:
  void EnterMap(int level) {
    Activities::RunOnly({PostSystem::kName});
    Preferences::SetInt("GuideAndUserLogin", 1);
    StartAt(level);
    CommonModel::Instance().RecordFirstTime.SetValue(
        Calendar::LocalNow().AddDays(-4));  // in a player's first days nothing is offered
    ASSERT_TRUE(OpenStore(bench));
  }
  void WinThree() {
    for (int i = 0; i < 3; ++i) PostSystem::WinGameData();
  }
  void ComeBack(bool hasPaused = true) {
    if (hasPaused) Preferences::Delete("LastWindow");
    Scenes::Load("map");
    ASSERT_TRUE(OpenStore(bench));
    bench.StepUntil([] { return !OpenPanel().empty(); }, 5);
    bench.Step(60);
  }
  static std::string OpenPanel() {
    for (const char* panel : {"PostPanel_0", "PostPanel_1", "PostPanel_2", "PostPanel_3", "HardLevelPush"}) {
      if (Panels::Find(PostSystem::kBundle, panel)) return panel;
    }
    return Panels::Find("", "Prefabs/Shop/NoAds") ? "NoAds" : "";
  }
};

TEST_F(Posts, EachIsForHisKindOfPlayerAndNeverComesTwiceInARow) {
  for (auto [isNewBuyer, hasAdverts, hasExtra, expected] : {std::tuple{true, true, false, std::set{0, 2, 4}},
                                                            {true, false, false, {0, 2}},
                                                            {false, true, false, {1, 3, 4}},
                                                            {false, false, true, {1, 3, 5}}}) {
    ModelManager::Instance().GetModel<UserDataModel>().SetIsNewBuy(isNewBuyer);
    CommonModel::Instance().IsNoAds.SetValue(!hasAdverts);
    std::set<int> drawn;
    for (int i = 0; i < 60; ++i) {
      int post = PostSystem::GetNextPostId(hasExtra);
      EXPECT_NE(post, PostSystem::lastShow());
      PostSystem::SetLastShow(post);
      drawn.insert(post);
    }
    EXPECT_EQ(drawn, expected);
  }
}

TEST_F(Posts, ComeOntoTheMapAfterThreeWinsWhichOnlyAShownOneUsesUp) {
  ASSERT_NO_FATAL_FAILURE(EnterMap(26));
  CommonModel::Instance().IsNoAds.SetValue(1);
  ASSERT_NO_FATAL_FAILURE(ComeBack());
  EXPECT_EQ(OpenPanel(), "");

  WinThree();
  Panels::NoteCome();
  ASSERT_NO_FATAL_FAILURE(ComeBack(false));
  EXPECT_EQ(OpenPanel(), "") << "another window has just been there";
  ASSERT_NO_FATAL_FAILURE(ComeBack());
  EXPECT_EQ(OpenPanel(), Str("PostPanel_", PostSystem::lastShow()));

  int coins = InitScript::Gems();
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Price"));
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() > coins; }, 5));
  WinThree();
  ASSERT_NO_FATAL_FAILURE(ComeBack());
  EXPECT_EQ(OpenPanel(), "") << "none comes on the day of a purchase";
}

TEST_F(Posts, NoAdvertsAreOfferedToWhoHasSeenMany) {
  ASSERT_NO_FATAL_FAILURE(EnterMap(30));
  for (auto [adverts, isDue] : {std::pair{6, false}, {7, true}, {11, false}, {12, true}, {7, true}}) {
    AdsSDKManager::SeeAdsTimes = adverts;
    ASSERT_NO_FATAL_FAILURE(ComeBack());
    EXPECT_EQ(OpenPanel(), isDue ? "NoAds" : "") << adverts;
    EXPECT_EQ(AdsSDKManager::SeeAdsTimes, isDue ? 0 : adverts);
    if (isDue) ASSERT_TRUE(bench.Tap("NoAds/Panel/Close"));
    bench.Step(60);
  }
  TimeSpan left = NoAdsPopModel::NoAdsPopUpEndTime() - DateTimeExpend::Now();
  EXPECT_TRUE(left > TimeSpan::FromMinutes(170) && left <= TimeSpan::FromMinutes(180));
  EXPECT_TRUE(HasEntrance(bench, "NoAdsButton"));
  LoginJson::resetForNewDay.Raise();
  EXPECT_EQ(Preferences::GetInt("JumpNoAdsTime"), 0);
}

// The offer comes once, and what the store grants late isn't lost.
TEST_F(Posts, BeforeAHardLevelOneOfferComesAndItsClosingStartsTheLevel) {
  int level = 27;
  while (LevelData::GetDifficultyOnLevel(level) != LevelDifficult::HARD) ++level;
  Preferences::SetInt("Is_Show_PushPack", 1);
  ASSERT_NO_FATAL_FAILURE(EnterMap(level));
  auto play = [&] {
    MenuManager::Instance()->OpenPlay(level);
    bench.Step(60);
    return bench.Tap("PlayButton");
  };
  int lives = InitScript::Lifes();
  InitScript::SetLifes(0);
  InitScript::ResetLifeTime();
  ASSERT_TRUE(play());
  bench.Step(60);
  EXPECT_EQ(OpenPanel(), "") << "he can't enter";
  bench.Restart("map");
  ASSERT_TRUE(OpenStore(bench));
  InitScript::SetLifes(lives);

  ASSERT_TRUE(play());
  ASSERT_TRUE(bench.See("Shop.HardLevelPushTitle_1"));
  bench.Step(60);
  Store::Choose("sell-late");
  ASSERT_TRUE(bench.Tap("HardLevelPush/Price"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Notice/OK"));
  ASSERT_TRUE(bench.Tap("HardLevelPush/Panel/Close"));
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));

  int coins = InitScript::Gems();
  bench.Restart("map");
  ASSERT_TRUE(OpenStore(bench));
  EXPECT_EQ(InitScript::Gems(), coins + 2500);
  EXPECT_EQ(Preferences::GetInt("Golden_BuyPostPackageCount"), 1);
  Preferences::Delete("OfferReturns");
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(play());
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10)) << "a retry offers nothing";
}

TEST_F(Posts, WithoutANetworkAHardLevelStartsAtOnce) {
  ASSERT_NO_FATAL_FAILURE(EnterMap(60));
  Device::Pretend().reachable = false;
  MenuManager::Instance()->OpenPlay(60);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));
  EXPECT_EQ(Preferences::GetInt("Is_Show_PushPack"), 0);
}

TEST_F(Posts, TheBeginnersPackageComesBeforeAHardLevelOnlyWithThem) {
  for (bool areUsed : {true, false}) {
    Preferences::DeleteAll();
    ConfigManager::Instance().BackupStorage("If_Use_WinPost", areUsed);
    ASSERT_NO_FATAL_FAILURE(EnterMap(60));
    MenuManager::Instance()->OpenPlay(60);
    EXPECT_EQ(GameEvent::State(), areUsed ? GameState::LevelPushPack : GameState::PlayMenu);
    EXPECT_TRUE(!areUsed || bench.See("HEROIC LEVEL!"));
  }
}

TEST_F(Posts, WhoTapsPlayTwiceBeforeAHardLevelMeetsPlayAlsoInTheOffer) {
  for (bool hasStrip : {false, true}) {  // over which the level's panel stands higher
    SCOPED_TRACE(hasStrip);
    auto season = LifePackageBanner::sellsGoldenPass.Pretend([hasStrip] { return hasStrip; });
    Preferences::DeleteAll();
    Preferences::SetInt("Is_Show_PushPack", 1);
    ASSERT_NO_FATAL_FAILURE(EnterMap(60));
    MenuManager::Instance()->OpenPlay(60);
    bench.Step(60);
    Vec2 play = Sight::Find("PlayButton").place;
    bench.Tap(play);
    ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("HardLevelPush/Play"); }, 3));
    bench.Tap(play);
    EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));
  }
}

TEST_F(Posts, WhatIsBoughtBeforeAHardLevelIsSeenBeforeTheLevelStarts) {
  constexpr int kHeroic = 60;
  Preferences::SetInt("Is_Show_PushPack", 1);
  ASSERT_NO_FATAL_FAILURE(EnterMap(kHeroic));
  MenuManager::Instance()->OpenPlay(kHeroic);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  Store::Choose("sell");
  for (int tap = 0; tap < 5; ++tap) {
    bench.Tap({360, 568});  // where the price comes
    bench.Step(30);
  }
  ASSERT_TRUE(bench.See("Shop.HardLevelPushTitle_2"));
  EXPECT_EQ(InitScript::Gems(), 0) << "he taps on there";
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("HardLevelPush/Price"));
  ASSERT_TRUE(bench.StepUntil([] { return InitScript::Gems() == 2500; }, 5));
  bench.Step(60);
  EXPECT_TRUE(ProcessManager::Instance().GetProcessForType(ProcessType::ReachItemPackage));
  EXPECT_TRUE(Wanderer().AdvanceUntil([] { return Scenes::ActiveName() == "game"; }, 1));
}

TEST_F(Posts, WhenTheMovesHaveRunOutOneStripLeadsToAPost) {
  ASSERT_NO_FATAL_FAILURE(EnterMap(40));
  ASSERT_TRUE(Wanderer().AdvanceUntil([] { return LevelBench(TestBench::Running{}).IsTurn(); }, 1));
  LevelData::SetLimitAmount(0);
  GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
  ASSERT_TRUE(bench.See("Out of moves"));
  bench.Step(60);
  int post = PostSystem::lastShow();
  ASSERT_TRUE(bench.Tap(Str("PostPreFail_", post, "/Open")));
  bench.Step(60);
  EXPECT_EQ(OpenPanel(), post == PostSystem::kNoAds ? "NoAds" : Str("PostPanel_", post));
}

}  // namespace
