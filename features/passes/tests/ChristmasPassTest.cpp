#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/EventDays.h"
#include "features/passes/christmas/GoldenPass_ChristmasSystem.h"
#include "features/passes/screens/PassHeader.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "features/passes/tests/support/PassTest.h"
#include "level/tests/support/Wanderer.h"
#include "profile/Wardrobe.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/panels/Panels.h"

namespace {

class ChristmasPass : public PassTest {
 protected:
  static constexpr int kAllWins = 66;

  void SetUp() override {
    PassTest::SetUp();
    Activities::RunOnly({"Goldenpass_Christmas"});
    mapButton = "ChristmasPassMapButton";
  }
  static GoldenPass_ChristmasModel& Model() { return GoldenPass_ChristmasModel::Get(); }

  void BeginEdition(int year) {
    Calendar::SetNow({year, 12, 20, 12});
    SetEventDays("Goldenpass_Christmas", {year, 12, 15}, {year + 1, 1, 3});
    Preferences::SetInt("NowLevel", 35);
    bench.Restart("map");
    ASSERT_TRUE(bench.See("GoldenPass_Christmas_Start"));
    ASSERT_TRUE(bench.Tap("OK"));
    ASSERT_TRUE(ComesToRest());
  }
  void Win(int levels) {
    Count(TaskTarget::ChristmasPass_PassLevel, levels);
    BackToMap();
  }
  void ComeBackOn(DateTime day) {
    Calendar::SetNow(day);
    bench.Restart("map");
    bench.Step(3);
  }
  static int Owed() { return (Model().Unclaimed(true) + Model().Unclaimed(false)).coinNum(); }
};

TEST_F(ChristmasPass, WinsCrossTiersAndTheNextEditionBeginsAtNothing) {
  BeginEdition(2026);
  Win(10);  // of 2, 3, 4, 5
  EXPECT_EQ(Model().GetState(), 3);
  EXPECT_EQ(Model().GetProgress(), 1);
  EXPECT_EQ(TaskSystem::Instance()->GetTaskProgress(101103, -1), 1);
  ASSERT_TRUE(OpenPage());
  EXPECT_TRUE(bench.StepUntil([] { return Badge(GoldenPass_ChristmasSystem::instance()->GetMapButton()) == 3; }, 5));
  EXPECT_TRUE(bench.Shows("1 / 5"));
  for (int tier = 0; tier < 3; ++tier) Model().ReachSeasonStateReward(tier, true);

  BeginEdition(2027);
  EXPECT_EQ(Model().GetState(), 0);
  EXPECT_EQ(Model().GetProgress(), 0);
}

TEST_F(ChristmasPass, StandsOnTheMapBesideTheSeasons) {
  Activities::RunOnly({"GoldenPass", "Goldenpass_Christmas"});
  BeginEdition(2027);  // its season has weeks to go
  for (ActivityMapUI* button :
       {GoldenPassSystem::instance()->GetMapButton(), GoldenPass_ChristmasSystem::instance()->GetMapButton()}) {
    ASSERT_NE(button, nullptr);
    EXPECT_FALSE(button->object->Get<MapEntrance>()->IsWaiting());
  }
  ASSERT_TRUE(TapEntrance(bench, "Goldenpass_Christmas"));
  EXPECT_TRUE(bench.See("GoldenPass_Christmas_Title")) << "each is found by its name";
}

TEST_F(ChristmasPass, OneLevelIsOneTicket) {
  BeginEdition(2026);
  Scenes::Load("Null");
  bench.Step();
  Count(TaskTarget::ChristmasPass_PassLevel, 1);
  EXPECT_EQ((*ActivityManager::ActivityItemsSynDic)["Goldenpass_Christmas"], 1);
  BackToMap();
  const Object& button = *GoldenPass_ChristmasSystem::instance()->GetMapButton()->object;
  const Object* ticket = nullptr;
  ASSERT_TRUE(bench.StepUntil([&] { return ticket = button.Find("JumpingIcon(Clone)"); }, 10));
  EXPECT_LT(ticket->LocalPosition().x, 0) << "right of its button is the screen's edge";
}

TEST_F(ChristmasPass, TheRingShowsEachTierOnlyOnce) {
  BeginEdition(2026);
  Win(35);
  Win(1);
  auto& ring = *GoldenPass_ChristmasSystem::instance()->GetMapButton()->object->Get<PassHeader>();
  EXPECT_TRUE(ring.fillAnim);
  EXPECT_EQ(ring.rounds, std::vector{9});
}

TEST_F(ChristmasPass, WhoBoughtAndTookEverythingGetsTheNextEdition) {
  BeginEdition(2026);
  Win(kAllWins);
  Model().OnBuyComplete();
  for (int tier = 0; tier < 10; ++tier) {
    for (bool isNormal : {true, false}) Model().ReachSeasonStateReward(tier, isNormal);
  }
  EXPECT_TRUE(Wardrobe::Owns(TotalItemType::CharacterIcon_7));
  bench.Restart("map");
  bench.Step(3);
  EXPECT_EQ(GoldenPass_ChristmasSystem::instance()->GetMapButton(), nullptr);
  BeginEdition(2027);
  EXPECT_FALSE(Model().IsBought());
}

TEST_F(ChristmasPass, ItsGoldenTrackIsItsOwn) {
  BeginEdition(2026);
  Win(2);
  ASSERT_TRUE(bench.Tap(mapButton));
  ASSERT_TRUE(bench.See("GoldenPass_Christmas_Tip1"));
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(Buy());
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ASSERT_TRUE(bench.See("GoldenPass_Christmas_Bought"));
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ASSERT_TRUE(bench.See("GoldenPass_Active"));
  int coins = InitScript::Gems();
  ASSERT_TRUE(TapReward(0, false));
  EXPECT_EQ(InitScript::Gems(), coins + 500);
  EXPECT_EQ(InitScript::CapOfLife(), 5);

  Page()->LocateSeasonNowState(10);
  ASSERT_TRUE(TapReward(9, false));
  EXPECT_TRUE(bench.See("CharacterName_7"));
}

TEST_F(ChristmasPass, WhoOwnsItsFigureSeesWhatHeGetsInstead) {
  Wardrobe::Credit(TotalItemType::CharacterIcon_7);
  BeginEdition(2026);
  ASSERT_TRUE(OpenPage());
  EXPECT_EQ(Model().ShownReward(9, false).propBombNum(), 4);
  Page()->LocateSeasonNowState(10);
  ASSERT_TRUE(TapReward(9, false));
  bench.Step(60);
  EXPECT_FALSE(bench.Shows("CharacterName_7"));
  GoldenPass_ChristmasSystem::instance()->OnBuyGoldenPassClick();
  ASSERT_TRUE(bench.See("GoldenPass_Christmas_PerkCoins"));
  EXPECT_TRUE(bench.Shows("x4"));
  EXPECT_FALSE(bench.Shows("GoldenPass_Christmas_PerkFigure"));
}

TEST_F(ChristmasPass, ABuyerGetsWhatHeLeftAlsoAfterAKill) {
  BeginEdition(2026);
  Model().OnBuyComplete();
  Count(TaskTarget::ChristmasPass_PassLevel, 2);  // in a level that ends after the event
  int coins = InitScript::Gems();
  ComeBackOn({2027, 1, 10, 12});
  ASSERT_TRUE(bench.See("GoldenPass_Christmas_Over"));
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins + 600);
  EXPECT_FALSE(Model().IsBought());
}

TEST_F(ChristmasPass, WhoReachedEveryTierHasALastChance) {
  BeginEdition(2026);
  Win(kAllWins);
  int coins = InitScript::Gems(), owed = Owed();
  ComeBackOn({2027, 1, 5, 12});
  ASSERT_TRUE(bench.See("GoldenPass_Christmas_Tip2"));
  Kill();
  ASSERT_TRUE(Buy());
  ASSERT_TRUE(bench.See("GoldenPass_Christmas_Bought"));
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ASSERT_TRUE(bench.See("GoldenPass_Christmas_Over"));
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ASSERT_TRUE(Wanderer().Advance(0));
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins + owed);
}

TEST_F(ChristmasPass, ALastChanceWaitsForTheStoreThoughThereIsANetwork) {
  BeginEdition(2026);
  Win(kAllWins);
  Store::Choose("never-ready");
  ComeBackOn({2027, 1, 5, 12});
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(bench.Shows("GoldenPass_Christmas_Tip2"));
  Store::Choose("ready");
  ComeBackOn({2027, 1, 6, 12});
  ASSERT_TRUE(OpenStore(bench));
  BackToMap();
  EXPECT_TRUE(bench.See("GoldenPass_Christmas_Tip2"));
}

TEST_F(ChristmasPass, WhatIsLeftIsPaidOnceHoweverLateTheGameIsStarted) {
  struct Case {
    bool isBought;
    int daysAfter;
  };
  int year = 2026;
  for (auto [isBought, daysAfter] : {Case{true, 1}, {true, 30}, {false, 1}, {false, 30}, {true, 350}}) {
    SCOPED_TRACE(Str(int{isBought}, " after ", daysAfter));
    BeginEdition(year += 2);
    if (isBought) Model().OnBuyComplete();
    Win(2);
    int coins = InitScript::Gems();
    Calendar::SetNow(DateTime(year + 1, 1, 4).AddDays(daysAfter));
    if (daysAfter > 300) SetEventDays("Goldenpass_Christmas", {year + 1, 12, 15}, {year + 2, 1, 3});
    for (int start = 0; start < 2; ++start) {
      bench.Kill("menu");
      ASSERT_TRUE(Wanderer().Advance(0));
      EXPECT_EQ(InitScript::Gems(), coins + (isBought ? 600 : 100));
    }
  }
}

TEST_F(ChristmasPass, AnOrderThatComesTooLateToBringAnythingWaitsForTheNextEdition) {
  BeginEdition(2026);
  Calendar::SetNow({2027, 1, 11, 12});
  Model().OnBuyComplete();
  StartAt(35);
  BeginEdition(2027);
  EXPECT_TRUE(Model().IsBought());
}

TEST_F(ChristmasPass, TheWardrobeLeadsToItsFigure) {
  BeginEdition(2026);
  auto way = Wardrobe::wayTo(static_cast<int>(TotalItemType::CharacterIcon_7));
  ASSERT_TRUE(way);
  way();
  EXPECT_TRUE(bench.See("GoldenPass_Christmas_Title"));
}

TEST_F(ChristmasPass, ItsPageOpensByItselfWithoutRoomButNotForWhoHasSeenIt) {
  BeginEdition(2026);
  for (bool hasSeen : {true, false}) {
    Preferences::Delete("GoldenPass_Christmas_AutoPop");
    if (hasSeen) ASSERT_TRUE(OpenPage());
    Win(3);
    for (int other = 0; other < 2; ++other) Panels::NoteCome();
    EXPECT_EQ(bench.StepUntil([&] { return bench.Shows("GoldenPass_Christmas_Title"); }, 20), !hasSeen);
  }
}

TEST_F(ChristmasPass, ItsStartIsNoNewsForWhoHasOpenedItsPage) {
  BeginEdition(2026);
  for (bool hasOpened : {true, false}) {
    Model().showStartPanel.SetValue(false);  // as when it found no room
    if (hasOpened) ASSERT_TRUE(OpenPage());
    ComeBackOn({2026, 12, hasOpened ? 21 : 22, 12});
    EXPECT_EQ(bench.StepUntil([&] { return bench.Shows("GoldenPass_Christmas_Start"); }, 10), !hasOpened);
  }
}

TEST_F(ChristmasPass, BothPagesOpenByThemselvesOneAfterTheOther) {
  Activities::RunOnly({"GoldenPass", "Goldenpass_Christmas"});
  Preferences::Delete("GoldenPass_Christmas_AutoPop");
  BeginEdition(2027);  // its season has weeks to go
  Count(TaskTarget::PassLevel, 1);
  Win(2);
  ASSERT_TRUE(bench.See("GoldenPass_Christmas_Title", 20));
  Wanderer wanderer;
  ASSERT_TRUE(wanderer.AdvanceUntil([&] { return bench.Shows("GoldenPass_Title"); }, 0));
  EXPECT_TRUE(wanderer.Advance(0));
}

TEST_F(ChristmasPass, AfterANewLevelBothPagesOpenBeforeTheFigureWalksOn) {
  Activities::RunOnly({"GoldenPass", "Goldenpass_Christmas"});
  Preferences::Delete("GoldenPass_Christmas_AutoPop");
  BeginEdition(2027);
  Scenes::Load("Null");
  bench.Step();
  Count(TaskTarget::PassLevel, 1);
  Count(TaskTarget::ChristmasPass_PassLevel, 2);
  ComeBackFromWin(35, 3);
  Wanderer wanderer;
  for (const char* page : {"GoldenPass_Title", "GoldenPass_Christmas_Title"}) {
    EXPECT_TRUE(wanderer.AdvanceUntil([&] { return bench.Shows(page); }, 0)) << page;
    EXPECT_TRUE(FigureStandsOn(35)) << page;
  }
}

}  // namespace
