#include "account/CloudRecord.h"
#include "activities/tasks/RecordWays.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/draw/Camera.h"
#include "engine/objects/World.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Canvas.h"
#include "features/passes/season/GoldenPassPieces.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "features/passes/tests/support/PassTest.h"
#include "foundation/player/ConsoleWords.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/Wanderer.h"
#include "profile/Wardrobe.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

namespace {

class SeasonPass : public PassTest {
 protected:
  void SetUp() override {
    PassTest::SetUp();
    Activities::RunOnly({"GoldenPass"});
    Calendar::SetNow({2026, 12, 26, 12});  // in season 97, which ends on 12 January
  }
  static GoldenPassSeason& Season() { return GoldenPassSystem::instance()->nowSeason.value(); }
  static bool IsSettled() { return GoldenPassSystem::Running() && Season().id == 98; }
  static int Coins(const GoldenPassSeason& season, bool isNormal) { return season.Unclaimed(isNormal).coinNum(); }

  void Win(int points) {
    SeasonLedger::entranceOnceLink().SetValue(1);
    Count(TaskTarget::PassLevel, points);
    BackToMap();
    ASSERT_TRUE(ComesToRest());
  }
  // Leaves the player on the first map after its end.
  GoldenPassSeason EndSeasonAt(int state, bool isBought, int bank) {
    StartAt(30);
    GoldenPassSeason old = Season();
    old.SetStateToTargetLevel(state + 1);
    SeasonLedger::unlockPlayLink().SetValue(state);
    SeasonLedger::bonusBankCountLink().SetValue(bank);
    Preferences::SetInt("GoldenPassBuyed", isBought);
    Calendar::SetNow({2027, 1, 13, 9});
    StartAt(30);
    return old;
  }
  // Taps on whatever leads on, until the new season runs or `stop` holds.
  bool Settle(const std::function<bool()>& stop = IsSettled) {
    return bench.StepUntil(
        [&] {
          if (stop()) return true;
          for (const char* way : {"CONTINUE", "CLAIM"}) {
            if (bench.CanTap(way)) bench.Tap(way);
          }
          return false;
        },
        40);
  }
};

TEST_F(SeasonPass, OpensAboveLevelTwenty) {
  StartAt(20);
  EXPECT_FALSE(bench.CanTap("GoldenPassMapButton"));
  StartAt(21);
  EXPECT_TRUE(bench.CanTap("GoldenPassMapButton"));
  EXPECT_EQ(Badge(GoldenPassSystem::instance()->GetMapButton()), 1);
}

TEST_F(SeasonPass, AbsurdSavedCountsNeitherHangTheStartNorEndTheSeasons) {
  StartAt(30);
  for (int absurd : {INT_MAX, INT_MIN}) {
    for (const char* key : {"GoldenPass_LastSeason", "GoldenPass_OldState", "GoldenPass_UnLockPlay"})
      Preferences::SetInt(key, absurd);
    StartAt(30);
    EXPECT_TRUE(ComesToRest());
    EXPECT_EQ(Season().id, 97);
  }
}

TEST_F(SeasonPass, AWinReachesTheFirstTierAndThePageOpensWithItsGuides) {
  Preferences::Delete("GoldenPassPanelGuide_1");
  StartAt(21);
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("GoldenPass_BuyTip2"); }, 2));
  EXPECT_EQ(Season().GetState(), 2);
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(bench.See("GoldenPass_BuyTips3"));
  ASSERT_TRUE(Wanderer().Advance(1));
  EXPECT_FALSE(Season().CanClaim(1, true));
  EXPECT_TRUE(Season().CanClaim(2, true)) << "the page opens by itself only once";
}

TEST_F(SeasonPass, ATapOnAGiftUnderTheFirstGuideBringsTheSecondAndClaimsNothing) {
  Preferences::Delete("GoldenPassPanelGuide_1");
  StartAt(30);
  ASSERT_TRUE(bench.Tap(mapButton));
  ASSERT_TRUE(bench.See("GoldenPass_BuyTip2"));
  bench.Step(60);
  Object* claim = World::Get().Find("ClaimButton");
  bench.Tap(Canvas::Above(claim)->DrawnBy()->ToScreen(claim->Position()));
  EXPECT_TRUE(bench.See("GoldenPass_BuyTips3"));
  EXPECT_TRUE(Season().CanClaim(0, true));
}

TEST_F(SeasonPass, ManyTiersAtOnceFlyBy) {
  StartAt(30);
  Season().SetStateToTargetLevel(20);
  SeasonLedger::unlockPlayLink().SetValue(1);
  StartAt(30);
  ASSERT_TRUE(bench.Tap(mapButton, 30));
  EXPECT_TRUE(bench.StepUntil([&] { return Page() && bench.CanTap("Info"); }, 9));
}

TEST_F(SeasonPass, BoughtForASeasonThatNeverBeganItBringsTheGiftOfTheFirstThatDoes) {
  Preferences::SetInt("GoldenPass_BoughtAhead", 1);
  StartAt(21);
  EXPECT_TRUE(Season().IsBought());
  EXPECT_TRUE(Wardrobe::Owns(TotalItemType::CharacterIcon_14));
}

TEST_F(SeasonPass, ARewardIsPaidOnceAndOthersSayWhyNot) {
  StartAt(30);
  Win(2);
  EXPECT_EQ(Badge(GoldenPassSystem::instance()->GetMapButton()), 3);
  ASSERT_TRUE(OpenPage());
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(OpenPage());
  ASSERT_TRUE(TapReward(4, true));
  EXPECT_TRUE(bench.See("GoldenPass_Ano_2"));
  ASSERT_TRUE(TapReward(2, false));
  EXPECT_TRUE(bench.See("GoldenPass_Ano_3"));
  ASSERT_TRUE(TapReward(4, false));
  EXPECT_TRUE(bench.See("GoldenPass_Ano_4"));
  ASSERT_TRUE(TapReward(5, false));
  EXPECT_TRUE(Page()->rewardShowPanel->object->Active());

  Page()->LocateSeasonNowState(1);
  int coins = InitScript::Gems(), prize = Season().GetRewardByLevel(1, true).coinNum();
  auto otherDisplay = RewardManager::Instance().KeepCountersWaiting();
  ASSERT_TRUE(TapReward(1, true));
  EXPECT_EQ(RewardManager::ShownCoins(), coins + prize) << "another reward waits for its turn";
  EXPECT_FALSE(Page()->rewardShowPanel->object->Active());
  bench.Step(30);
  EXPECT_EQ(Page()->object->Find("PopOut(Clone)")->Get<AlphaGroup>()->alpha, 1) << "it is seen where it has risen to";
  ASSERT_TRUE(TapReward(1, true));
  EXPECT_TRUE(bench.See("GoldenPass_Ano_1"));
  Kill();
  EXPECT_EQ(InitScript::Gems(), coins + prize);
  EXPECT_EQ(Badge(GoldenPassSystem::instance()->GetMapButton()), 2);
}

TEST_F(SeasonPass, TheGoldenTrackOpensItsLocksAndBringsItsGiftsAtOnce) {
  StartAt(30);
  Win(1);
  ASSERT_TRUE(OpenPage());
  ASSERT_TRUE(bench.Tap("GoldenPass_BuyBtn"));
  ASSERT_TRUE(Buy());
  ASSERT_TRUE(bench.See("CONTINUE"));
  EXPECT_TRUE(Wardrobe::Owns(TotalItemType::CharacterIcon_14));
  EXPECT_EQ(InitScript::Lifes(), 8);
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ASSERT_TRUE(bench.See("GoldenPass_Unlocked"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.See("GoldenPass_Active"));
  auto& golden = *Page()->TryGetTargetGoldenPassSlot(1)->rightOriginSlot;
  ASSERT_TRUE(bench.StepUntil([&] { return golden.claimButton->object->Active(); }, 5));
  EXPECT_FALSE(golden.object->Find("LockAnim")->Active());
  int coins = InitScript::Gems();
  ASSERT_TRUE(TapReward(1, false));
  EXPECT_EQ(InitScript::Gems(), coins + Season().GetRewardByLevel(1, false).coinNum());
}

TEST_F(SeasonPass, AnOrderThatComesAfterTheSeasonsEndIsForTheNext) {
  StartAt(30);
  Calendar::SetNow({2027, 1, 13, 9});
  SeasonLedger::OnBuyComplete();
  StartAt(30);
  ASSERT_TRUE(IsSettled());
  EXPECT_TRUE(Season().IsBought());
  Calendar::Advance(TimeSpan::FromDays(20));
  StartAt(30);
  EXPECT_FALSE(Season().IsBought());
}

TEST_F(SeasonPass, AClockSetBackKeepsTheSeasonAndItsGoldenTrack) {
  StartAt(30);
  SeasonLedger::OnBuyComplete();
  Calendar::SetNow({2026, 12, 23, 23});
  bench.Restart("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Season().id, 97);
  EXPECT_TRUE(Season().IsBought());
}

TEST_F(SeasonPass, ARecordsButtonLeadsToThePage) {
  StartAt(30);
  ASSERT_TRUE(RecordWays::Go(RecordType::GAIN_GOLDENPASS, nullptr));
  ASSERT_TRUE(bench.See("GoldenPass_Title"));
  ClosePanel();
}

TEST_F(SeasonPass, ThePanelBeforeALevelOffersItFromLevelFifty) {
  StartAt(51);
  LevelsMap::InsertOpenPlay();
  ASSERT_EQ(OfferedLevel(), 51);
  ASSERT_TRUE(bench.Tap("BUY"));
  ASSERT_TRUE(Buy());
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  EXPECT_EQ(InitScript::Lifes(), 8);
  EXPECT_TRUE(bench.Tap("PLAY"));
}

TEST_F(SeasonPass, TheReplayPoursRepeatedTiersIntoTheBankOnce) {
  StartAt(30);
  ConsoleCall call{.print = [](auto&) {}};
  ASSERT_EQ(ConsoleWords::Run("-gpl 31", call), true);
  Win(1 + 2 * Season().Tier(31).targetNum);
  ASSERT_EQ(Season().GetState(), 33);
  ASSERT_TRUE(OpenPage());
  EXPECT_TRUE(bench.Shows("500 / 5,000"));
  Kill();
  ASSERT_TRUE(OpenPage());
  EXPECT_TRUE(bench.Shows("500 / 5,000"));

  SeasonLedger::bonusBankCountLink().SetValue(4900);
  Win(2 * Season().Tier(33).targetNum);
  for (int visit = 1; visit <= 2; ++visit) {
    ASSERT_TRUE(OpenPage());
    EXPECT_TRUE(bench.Shows("5,000 / 5,000"));
    Kill();
  }
}

TEST_F(SeasonPass, TheBackKeyDuringAReplayGivesTheMapBack) {
  StartAt(30);
  Win(5);
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  bench.Step(60);
  Page()->Close();
  ASSERT_TRUE(ComesToRest());
  EXPECT_TRUE(OpenPage());
}

TEST_F(SeasonPass, WhatIsClaimedOrReachedAfterMidnightStaysWithItsSeason) {
  StartAt(30);
  Win(1);
  int coins = InitScript::Gems(), owed = Coins(Season(), true);
  ASSERT_TRUE(OpenPage());
  Calendar::SetNow({2027, 1, 13, 0, 1});
  ASSERT_TRUE(TapReward(1, true));
  Count(TaskTarget::PassLevel, 6);  // up to tier 5, which has coins
  owed += Season().GetRewardByLevel(5, true).coinNum();
  BackToMap();
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  ASSERT_TRUE(Settle());
  EXPECT_EQ(InitScript::Gems(), coins + owed);
  EXPECT_EQ(Season().GetState(), 1);
  EXPECT_TRUE(Season().CanClaim(0, true));
}

TEST_F(SeasonPass, AFinishedSeasonPaysTheBankThenAllUnclaimedRewards) {
  GoldenPassSeason old = EndSeasonAt(40, true, 3000);
  int coins = InitScript::Gems(), owed = Coins(old, true) + Coins(old, false);
  EXPECT_TRUE(bench.Shows("Finished"));
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  ASSERT_TRUE(Settle([&] { return InitScript::Gems() != coins; }));
  EXPECT_EQ(InitScript::Gems(), coins + 3000);
  ASSERT_TRUE(bench.See("Season 97"));
  ASSERT_TRUE(Settle());
  EXPECT_EQ(InitScript::Gems(), coins + 3000 + owed);
  EXPECT_EQ(SeasonLedger::taskAccLink().GetValue(), 0);
  EXPECT_EQ(Season().GetState(), 1);
  EXPECT_FALSE(Season().IsBought());
  EXPECT_FALSE(bench.Shows("Finished"));
}

TEST_F(SeasonPass, WithoutTheGoldenTrackOnlyFreeRewardsAreLeft) {
  GoldenPassSeason old = EndSeasonAt(40, false, 3000);
  int coins = InitScript::Gems(), owed = Coins(old, true);
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  ASSERT_TRUE(bench.See("GoldenPass_LastChance"));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(Settle());
  EXPECT_EQ(InitScript::Gems(), coins + owed);
}

// Killed after the last-chance purchase, after the bank, and under the reward panel.
TEST_F(SeasonPass, AKillAtEachStepOfASettlementNeitherLosesNorDoubles) {
  GoldenPassSeason old = EndSeasonAt(40, false, 1000);
  SeasonLedger::unlockPlayLink().SetValue(38);  // two rounds that the page has never shown
  int coins = InitScript::Gems(), bank = 1000 + 2 * old.GetLastBonusBankFill();
  int owed = Coins(old, true) + Coins(old, false);
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  ASSERT_TRUE(Buy());
  ASSERT_TRUE(bench.StepUntil(SeasonLedger::HasBuyGoldenPass, 5));
  EXPECT_EQ(Preferences::GetInt("GoldenPassBuyed"), 0);
  Kill();
  ASSERT_TRUE(Settle([&] { return InitScript::Gems() != coins; }));
  Kill();
  EXPECT_EQ(InitScript::Gems(), coins + bank);
  ASSERT_TRUE(Settle([&] { return InitScript::Gems() != coins + bank; }));
  Kill();
  ASSERT_TRUE(IsSettled());
  EXPECT_EQ(InitScript::Gems(), coins + bank + owed);
  EXPECT_FALSE(Season().IsBought());
}

TEST_F(SeasonPass, TheFifthReturnOfADaySettlesByItself) {
  EndSeasonAt(12, false, 0);
  for (int day : {13, 14}) Return({2027, 1, day, 9});  // he comes every day
  for (int returns = 1; returns <= 5; ++returns) {
    EXPECT_FALSE(SeasonLedger::isProcessingOldSeason());
    BackToMap();
  }
  EXPECT_TRUE(Settle());
}

TEST_F(SeasonPass, AFinishedSeasonOfWhichAllIsClaimedLeadsIntoTheNextAtATap) {
  GoldenPassSeason old = EndSeasonAt(12, false, 0);
  for (int tier = 0; tier < 12; ++tier) old.ReachSeasonStateReward(tier, true);
  ASSERT_FALSE(old.CheckLeftReward());
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  EXPECT_TRUE(bench.StepUntil(IsSettled, 5));
  EXPECT_FALSE(bench.Shows("Finished"));
}

TEST_F(SeasonPass, ASeasonWithALastOfferWaitsForTheStoreOrForATap) {
  EndSeasonAt(40, false, 3000);
  Store::Choose("never-ready");
  StartAt(30);
  for (int returns = 1; returns <= 6; ++returns) BackToMap();
  EXPECT_FALSE(SeasonLedger::isProcessingOldSeason());
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  EXPECT_TRUE(bench.See("GoldenPass_LastChance")) << "he may connect while he reads it";
}

TEST_F(SeasonPass, ALastOfferThatWasCutOffComesBackWithTheStoreOrByATap) {
  EndSeasonAt(40, false, 3000);
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  ASSERT_TRUE(bench.See("GoldenPass_LastChance"));
  Store::Choose("never-ready");
  Kill();
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(bench.Shows("GoldenPass_LastChance")) << "he couldn't buy it, and closing it empties the bank";
  EXPECT_EQ(SeasonLedger::bonusBankCountLink().GetValue(), 3000);
  ASSERT_TRUE(bench.Tap("GoldenPassMapButton"));
  EXPECT_TRUE(bench.See("GoldenPass_LastChance"));
  Store::Choose("ready");
  Kill();
  ASSERT_TRUE(OpenStore(bench));
  BackToMap();
  EXPECT_TRUE(bench.See("GoldenPass_LastChance"));
}

TEST_F(SeasonPass, ALevelBegunInADoubleWindowCountsTwice) {
  StartAt(21);
  Calendar::SetNow(DateTime(2027, 1, 10).AddDays(60 * SeasonLadder::kSeasonDays));
  bench.Restart("map");
  ASSERT_TRUE(bench.See("GoldenPass_Double"));
  ASSERT_TRUE(bench.Tap("PLAY"));
  EXPECT_EQ(OfferedLevel(), 21);
  ASSERT_TRUE(Wanderer().Advance(1));
  EXPECT_EQ(Season().GetState(), 3);

  Season().SetStateToTargetLevel(GoldenPassSeason::GOLDEN_SHOW_STATE + 1);
  Calendar::Advance(TimeSpan::FromMinutes(5));
  bench.Restart("map");
  EXPECT_FALSE(bench.StepUntil([this] { return bench.Shows("GoldenPass_Double"); }, 5)) << "the bank counts once";
}

TEST_F(SeasonPass, TheHelpLeadsToTheNewestLevel) {
  StartAt(22);
  ASSERT_TRUE(OpenPage());
  ASSERT_TRUE(bench.Tap("Info"));
  ASSERT_TRUE(bench.Tap("PLAY"));
  EXPECT_EQ(OfferedLevel(), 22);
  EXPECT_EQ(Page(), nullptr);
}

TEST_F(SeasonPass, BoughtWhenTheMovesRunOutTheLevelGoesOnForNothing) {
  StartAt(22);
  LevelBench level{TestBench::Running{}};
  ASSERT_TRUE(Wanderer().AdvanceUntil(
      [&] { return Scenes::ActiveName() == "game" && level.State() == GameState::Playing; }, 1));
  int coins = InitScript::Gems();
  LevelData::SetLimitAmount(1);
  Wanderer wanderer;
  ASSERT_TRUE(wanderer.AdvanceUntil([&] { return level.State() == GameState::PreFailed; }, 1));
  bench.Release();  // he was aiming
  ASSERT_TRUE(bench.Tap("GoldenPass_BuyBtn"));
  ASSERT_TRUE(Buy());
  ASSERT_TRUE(bench.Tap("CONTINUE"));
  EXPECT_TRUE(bench.StepUntil([&] { return level.State() == GameState::Playing; }, 10));
  EXPECT_EQ(InitScript::Gems(), coins);
  EXPECT_EQ(InitScript::Lifes(), 8);
  EXPECT_EQ(Preferences::GetInt("MoreMoveCount"), 1);
  EXPECT_TRUE(SeasonLedger::HasBuyGoldenPass());

  LevelData::SetLimitAmount(1);
  ASSERT_TRUE(wanderer.AdvanceUntil([&] { return level.State() == GameState::PreFailed; }, 1));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("BuyMoves"); }, 10));
  EXPECT_FALSE(bench.Shows("GoldenPass_BuyBtn")) << "he has it";
}

TEST_F(SeasonPass, TheShopOfLivesOffersItFromLevelFifty) {
  StartAt(50);
  MenuManager::Instance()->ShowLifeShop();
  ASSERT_TRUE(bench.Tap("BUY"));
  ASSERT_TRUE(Buy());
  ASSERT_TRUE(bench.StepUntil(SeasonLedger::HasBuyGoldenPass, 5));
  EXPECT_EQ(InitScript::Lifes(), 8);
  EXPECT_TRUE(Wanderer().Advance(0));
}

TEST_F(SeasonPass, ItsChestOpensInTheLookThatWasAskedFor) {
  StartAt(22);
  for (auto [id, first, second] : {std::tuple{0, "01", "01-2"}, {7, "07", "07-2"}, {9, "", "08"}}) {
    passChest.Set(id);
    Rewards::Give(ItemPackage(10), nullptr, {.chest = "GoldenPass_Chest"});
    ASSERT_TRUE(bench.See("CLAIM"));
    auto& chest = *MenuShop::Instance()->object->GetBelow<GoldenPassSpineChest>();
    EXPECT_EQ(chest.chestCurSkeAni->CurrentAnimation(), first);
    EXPECT_EQ(chest.chestCurSkeAni2->CurrentAnimation(), second);
    ASSERT_TRUE(bench.Tap("CLAIM"));
    ASSERT_TRUE(bench.StepUntil([] { return !MenuShop::CanMenuShop(); }, 10));
  }
}

TEST_F(SeasonPass, TheCloudCarriesASeasonAlsoPastItsEnd) {
  StartAt(30);
  Win(2);
  Cloud::Node record = CloudRecord::Capture();
  EXPECT_EQ(record["GP"].Int(), 97);
  EXPECT_EQ(record["GPL"].Int(), 3);
  EXPECT_TRUE(record["GPND"].Text().starts_with("1,1,1,3,0"));
  Preferences::DeleteAll();
  Calendar::SetNow({2027, 1, 13, 9});
  CloudRecord::Decode(record)();
  StartAt(30);
  EXPECT_TRUE(bench.Shows("Finished"));
  EXPECT_FALSE(Preferences::Has("GoldenPassSeason_98_State"));
}

}  // namespace
