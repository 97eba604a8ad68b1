#include <gtest/gtest.h>

#include "ads/tests/support/AdvertBench.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/services/Adverts.h"
#include "engine/services/Analytics.h"
#include "engine/services/Store.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelQuestions.h"
#include "level/road/results/CommonMenuWin.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/results/StarsFlyControlerManager.h"
#include "level/road/results/WinQuestions.h"
#include "level/road/start/MenuPlayHooks.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "program/tests/support/ScratchPlayer.h"
#include "shop/tests/support/StoreBench.h"

namespace {

using enum LevelDifficult;
constexpr int kLevel = 7;

// One shot wins it with three stars.
std::string OneShot(LevelDifficult difficulty = NORMAL) {
  return SmallLevel("1 1\n",
                    {.moves = 3, .colors = 1, .stars = "100/200/300", .difficulty = static_cast<int>(difficulty)});
}

bool Win(LevelBench& level) {
  CommonModel& player = CommonModel::Instance();
  Preferences::SetInt("NowLevel", std::max(player.NowLevel(), player.OpenLevel()));
  return SimplePlayer(level).Play() && level.StepUntil([] { return MenuComplete::Instance() != nullptr; }, 20);
}

bool ReachesMap(TestBench& bench) {
  return bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 15);
}

int Pending() { return RetrieveManager::Instance().Pending().coinNum(); }

int TimesSent(const std::string& name) {
  FirebaseRecordManager::CheckRecordBufferPool();
  return static_cast<int>(std::ranges::count(Analytics::Sent(), name, &Analytics::Event::name));
}

TEST(WinScreen, PaysForNewStarsAndDifficulty) {
  struct Case {
    LevelDifficult difficulty;
    int had;
    bool watches, isMember;
    int shown, paid;
  };
  for (Case c : {Case{NORMAL, 0, false, false, 30, 30},
                 {HARD, 1, false, false, 120, 120},
                 {HEROIC, 0, false, false, 180, 180},
                 {HEROIC, 0, true, false, 180, 360},
                 {NORMAL, 0, false, true, 30, 60}}) {
    SCOPED_TRACE(c.paid);
    auto member = LevelQuestions::isSubscribed.Pretend([&] { return c.isMember; });
    ScratchPlayer player;
    LevelBench level(OneShot(c.difficulty));
    CommonModel::Instance().SetLevelStarsCount(kLevel, c.had);
    RetrieveManager::Instance().RecordItems(TotalItemType::Coin, 500);  // of somebody else
    int before = InitScript::Gems();
    ASSERT_TRUE(Win(level));
    if (!c.isMember) ASSERT_TRUE(level.See(Str("+", c.shown)));
    if (c.watches) ASSERT_TRUE(LoadAdverts(level) && WatchAdvert(level, "VideoBtn"));
    ASSERT_TRUE(level.See(Str("+", c.paid)));
    EXPECT_EQ(Pending(), 500 + c.paid);
    ASSERT_TRUE(level.Tap("Claim"));
    level.Back();
    ASSERT_TRUE(ReachesMap(level));
    EXPECT_EQ(InitScript::Gems(), before + c.paid);
    EXPECT_EQ(Pending(), 500);
    EXPECT_EQ(TimesSent("Coin_Get"), 1);
    EXPECT_EQ(Preferences::GetInt("ContinuousClearance"), 1);
  }
}

TEST(WinScreen, TheAdvertComesAfterTheClaimAndBeforeTheMap) {
  LevelBench level(OneShot());
  CommonModel::Instance().SetOpenLevel(30);
  Preferences::SetInt("NowLevel", 30);
  ChooseShareOfAdvertsAfterLevels(1);
  ASSERT_TRUE(LoadAdverts(level));
  ASSERT_TRUE(level.StepUntil([] { return Adverts::IsReady(AdvertType::Interstitial); }, 60, 0.1));
  ASSERT_TRUE(Win(level));
  level.Step(200);
  EXPECT_FALSE(Adverts::OnShow());
  ASSERT_TRUE(level.Tap("Claim"));
  ASSERT_TRUE(level.StepUntil([] { return Adverts::OnShow().has_value(); }, 5));
  EXPECT_EQ(Scenes::ActiveName(), "game");
  EXPECT_TRUE(ReachesMap(level));
  EXPECT_FALSE(Adverts::OnShow());
}

TEST(WinScreen, AReplayWithoutNewStarsPaysNothingAndLeavesTheNewestLevel) {
  LevelBench level(OneShot(HEROIC));
  CommonModel::Instance().SetLevelStarsCount(kLevel, 3);
  Preferences::SetInt("NowLevel", 40);
  int before = InitScript::Gems();
  ASSERT_TRUE(Win(level));
  level.Step(150);
  EXPECT_FALSE(level.CanTap("Claim"));
  ASSERT_TRUE(level.Tap("Continue"));
  ASSERT_TRUE(ReachesMap(level));
  EXPECT_EQ(InitScript::Gems(), before);
  EXPECT_EQ(TimesSent("Coin_Get"), 0);
  EXPECT_EQ(CommonModel::Instance().NowLevel(), 40);
}

TEST(WinScreen, LeftAtOnceItStillPays) {
  LevelBench level(OneShot());
  int before = InitScript::Gems();
  ASSERT_TRUE(Win(level));
  level.Step(20);
  level.Back();
  ASSERT_TRUE(ReachesMap(level));
  EXPECT_EQ(InitScript::Gems(), before + 30);
  EXPECT_EQ(Pending(), 0);
}

TEST(WinScreen, ATinyScoreIsCountedToItsEnd) {
  LevelBench level(OneShot());
  ASSERT_TRUE(SimplePlayer(level).Play());
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinBanner; }, 20));
  mainscript::maxScore = 20;
  ASSERT_TRUE(level.StepUntil([] { return MenuComplete::Instance() != nullptr; }, 5));
  level.Step(90);
  EXPECT_EQ(MenuComplete::Instance()->score->content, "20");
  EXPECT_TRUE(level.CanTap("Claim"));
}

// With 500 coins that an earlier version of the game has left in the journal.
TEST(WinScreen, CoinsArriveOnceWhereverTheGameIsKilled) {
  enum Moment { kCeremony, kScreen, kDoubled, kCollected, kInFlight, kMoments };
  for (int moment = 0; moment < kMoments; ++moment) {
    SCOPED_TRACE(moment);
    ScratchPlayer player;
    LevelBench level(OneShot(HARD));
    Preferences::SetInt("NowLevel", kLevel);
    Preferences::SetInt("Lauched", 1);
    RetrieveManager::Instance().RecordItems(TotalItemType::Coin, 500);
    int before = InitScript::Gems();
    ASSERT_TRUE(SimplePlayer(level).Play());
    if (moment >= kScreen) ASSERT_TRUE(level.See("+130", 20));
    if (moment >= kDoubled) ASSERT_TRUE(LoadAdverts(level) && WatchAdvert(level, "VideoBtn"));
    if (moment >= kCollected) ASSERT_TRUE(level.Tap("Claim"));
    if (moment >= kInFlight) level.Step(45);
    for (int start = 0; start < 2; ++start) {
      level.Kill("menu");
      ASSERT_TRUE(ReachesMap(level));
      ASSERT_TRUE(level.StepUntil([] { return Pending() == 0; }, 15));
      level.Step(60);
      EXPECT_EQ(InitScript::Gems(), before + 500 + (moment >= kDoubled ? 260 : 130));
    }
  }
}

// Nothing in the game opens it.
TEST(WinScreen, TheHeroicBonusPaysOnlyWhoWatches) {
  for (bool watches : {true, false}) {
    ScratchPlayer player;
    LevelBench level(OneShot(HEROIC));
    ConfigManager::Instance().BackupStorage("Menu_Ads_Bouns_Ratio", 4);
    int before = InitScript::Gems(), ends = 0;
    ASSERT_TRUE(LoadAdverts(level) && Win(level) && level.See("+180"));
    ASSERT_TRUE(MenuComplete::Instance()->IsFourRewardPanel([&] { ++ends; }));
    for (const char* text : {"+ 180", "360", "540", "720"}) ASSERT_TRUE(level.See(text));
    ASSERT_TRUE(watches ? WatchAdvert(level, "VideoBtn") : level.Tap("Decline"));
    ASSERT_TRUE(level.StepUntil([&] { return ends == 1; }, 15));
    EXPECT_EQ(InitScript::Gems(), before + (watches ? 720 : 0));
  }
}

TEST(WinScreen, ATapEndsTheCeremonyOfTheHeroicBonus) {
  LevelBench level(OneShot(HEROIC));
  ASSERT_TRUE(LoadAdverts(level) && Win(level) && level.See("+180"));
  ASSERT_TRUE(MenuComplete::Instance()->IsFourRewardPanel([] {}));
  ASSERT_TRUE(level.See("Bonus_Offer"));
  level.Step(40);  // a tap at once would still be meant for the win screen
  level.Tap({540, 1000});
  level.Step(40);
  EXPECT_TRUE(level.CanTap("Decline"));
  EXPECT_TRUE(level.Tap("VideoBtn", 1));
}

TEST(WinScreen, AChallengeShowsItsRewardAndTheMapPaysItOnce) {
  LevelBench level(OneShot(CHALLENGE));
  LevelModel::Instance().SetChallengeLevelResult(LevelModel::Started);
  int before = InitScript::Gems();
  ASSERT_TRUE(Win(level) && level.Tap("Claim"));
  ASSERT_TRUE(level.See("300"));
  EXPECT_EQ(Scenes::ActiveName(), "game");
  ASSERT_TRUE(level.Tap("Claim"));
  ASSERT_TRUE(ReachesMap(level));
  level.Kill("map");
  level.Step(240);
  EXPECT_EQ(InitScript::Gems(), before + 30 + 300);
}

TEST(WinScreen, ShowsWhatEventsAndTheStarChestAnswer) {
  for (bool skips : {false, true}) {
    int inChest = 0;
    auto chest = WinQuestions::fillStarChest.Pretend([](Object&, int) { return true; });
    auto bar = WinQuestions::changeStarText.Pretend([&](int stars, bool) { inChest += stars; });
    auto event = MenuPlayHooks::hasFirstReward.Pretend([] { return true; });
    auto line = WinQuestions::opened.Pretend([](MenuComplete& screen) {
      screen.commonMenuWin->Init(false, true, true, 0, 20, 2, TotalItemType::Carrot, nullptr);
    });
    ScratchPlayer player;
    LevelBench level(OneShot());
    ASSERT_TRUE(Win(level));
    if (skips) level.Step(30);
    if (skips) level.Tap({540, 1000});
    if (!skips) ASSERT_TRUE(level.See("x5"));
    ASSERT_TRUE(level.See("x10") && level.See("Win_FirstTry"));
    level.Step(60);
    level.Tap({540, 1000});  // a late tap counts nothing twice
    level.Step(120);
    EXPECT_EQ(inChest, 3);
    EXPECT_EQ(Preferences::GetInt("MapLevelStar"), kLevel);
  }
}

TEST(WinScreen, AMembershipBoughtOnItMultipliesTheCoins) {
  LevelBench level(OneShot(), 16);
  using enum ShopItemType;
  std::vector<int> others;
  for (auto kind : {ExtraSmallCoinsPackage, SmallCoinsPackage, BeginerPackage})
    others.push_back(static_cast<int>(kind));
  PlayerPrefLink<std::vector<int>>("MenuWinShopShown").SetValue(others);
  CommonModel::Instance().RecordFirstTime.SetValue(DateTimeExpend::Now().AddDays(-3));  // earlier nothing is sold there
  ASSERT_TRUE(OpenStore(level) && Win(level) && level.See("+30") && level.Tap("WinOffer/Banner/Price"));
  EXPECT_EQ(TimesSent("Subscribe_Enter"), 1);
  Store::Choose("sell");
  ASSERT_TRUE(level.Tap("Weekly/Price"));
  ASSERT_TRUE(level.StepUntil([] { return Pending() == 60; }, 10));
  int before = InitScript::Gems();
  ASSERT_TRUE(level.Tap("OK") && level.See("+60"));
  ASSERT_TRUE(level.Tap("Claim") && ReachesMap(level));
  EXPECT_EQ(InitScript::Gems(), before + 60);
}

TEST(WinScreen, EarlyLevelsMayLeadStraightOn) {
  LevelBench level(OneShot());
  InitScript::SetLifes(5);
  ConfigManager::Instance().BackupStorage("Pass_Levels_Force_Go_Map", 10);
  ASSERT_TRUE(Win(level) && level.See("CONTINUE") && level.Tap("Claim") && level.Tap("PlayButton"));
  EXPECT_TRUE(level.StepUntil([] { return !MenuComplete::Instance(); }, 10));
  EXPECT_EQ(Scenes::ActiveName(), "game");
  EXPECT_EQ(CommonModel::Instance().OpenLevel(), kLevel + 1);
  EXPECT_EQ(InitScript::Lifes(), 4);
  EXPECT_TRUE(level.ReadLessons());
}

TEST(WinScreen, WhoDeclinesTheNextLevelComesToTheMap) {
  LevelBench level(OneShot());
  InitScript::SetLifes(5);
  ConfigManager::Instance().BackupStorage("Pass_Levels_Force_Go_Map", 10);
  ASSERT_TRUE(Win(level) && level.Tap("Claim") && level.See("Play_Boosters"));
  EXPECT_FALSE(level.CanTap("Retry"));
  ASSERT_TRUE(level.Tap("MenuPlay/Panel/Close") && ReachesMap(level));
  EXPECT_EQ(InitScript::Lifes(), 5);
}

TEST(StarFlight, NewStarsFlyOnceOnTheMap) {
  int recounts = 0;
  auto chest = WinQuestions::chestGetStars.Pretend([&] { ++recounts; });
  LevelBench level(OneShot());
  ConfigManager::Instance().BackupStorage("If_Show_StarChest_Map", true);
  ASSERT_TRUE(Win(level) && level.Tap("Claim") && ReachesMap(level));
  auto flying = [] {
    return std::ranges::count_if(World::Get().FindAll<Image>(),
                                 [](Image* image) { return image->object->name.starts_with("FlyingStar"); });
  };
  ASSERT_TRUE(level.StepUntil([&] { return flying() == 3; }, 5));
  ASSERT_TRUE(level.StepUntil([&] { return recounts == 1; }, 3));
  EXPECT_EQ(flying(), 0);
  EXPECT_FALSE(StarsFlyControlerManager::Instance()->IsFlyStar(nullptr));
  EXPECT_EQ(Preferences::GetInt("TotalStars"), 0);  // the chest counts them itself
}

}  // namespace
