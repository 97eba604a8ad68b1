#include "ads/tests/support/AdvertBench.h"
#include "economy/PropsJson.h"
#include "economy/RetrieveManager.h"
#include "economy/display/MenuShop.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/services/Adverts.h"
#include "engine/services/RemoteSettings.h"
#include "engine/services/Store.h"
#include "engine/ui/AlphaGroup.h"
#include "features/daily/flip/DailyRewardBtn.h"
#include "features/daily/flip/DailyRewardCard.h"
#include "features/daily/flip/DailyRewardCardManager.h"
#include "features/daily/tests/DailyTest.h"
#include "foundation/player/LoginJson.h"
#include "map/LevelsMap.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kButton = "DailyRewardBtn";

class CardFlip : public DailyTest {
 protected:
  CardFlip() {
    Activities::RunOnly({DailyCardFlip::kName});
    Preferences::SetInt("OpenChapterNum", 2);
  }

  static DailyRewardCardManager* Panel() {
    auto all = World::Get().FindAll<DailyRewardCardManager>();
    return all.empty() ? nullptr : all[0];
  }
  static int Props() {
    int count = 0;
    for (int prop = 0; prop < 4; ++prop) count += PropsJson::Count(static_cast<PropType>(prop));
    return count;
  }
  static bool IsClaimed() { return LoginJson::Instance().isPrizeClaimed(); }

  void Open() {
    bench.Step(60);
    if (!Panel()) ASSERT_TRUE(bench.Tap(kButton));
    ASSERT_TRUE(bench.StepUntil(Panel, 5));
    bench.Step(120);
  }
  // Of the three cards one always holds a prop, and two don't.
  void Flip(bool withProp) {
    for (const auto& card : Panel()->cards) {
      bool isProp = std::ranges::count(ItemPackage::PropTypes, card->rewardType) > 0;
      if (card->Hasflip() || isProp != withProp) continue;
      ASSERT_TRUE(bench.Tap(card->object->name));
      return bench.Step(120);
    }
    FAIL() << "no such card";
  }
  static void SetCoins(int coins) {
    if (coins < InitScript::Gems()) InitScript::Instance()->SpendGems(InitScript::Gems() - coins);
    Rewards::Credit(ItemPackage(coins - InitScript::Gems()));
  }
};

TEST_F(CardFlip, OnlyTheTurnedCardIsPaidAndOnlyOnceADay) {
  Visit(2);
  int props = Props();
  Open();
  bench.Back();  // for later
  ASSERT_TRUE(bench.StepUntil([] { return !Panel(); }, 5) && WaitUntilQuiet());
  EXPECT_FALSE(IsClaimed());
  Open();
  Flip(false);
  ASSERT_TRUE(bench.Tap("Content/Claim"));
  ASSERT_TRUE(WaitUntilQuiet());
  EXPECT_EQ(Props(), props);
  EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemCount(), 0);
  for (int day : {2, 1, 2}) {
    Visit(day);
    EXPECT_TRUE(WaitUntilQuiet() && IsClaimed() && !bench.CanTap(kButton)) << day;
  }
  Visit(3);
  EXPECT_FALSE(IsClaimed());
}

TEST_F(CardFlip, PlayIsDoneWhileTheRewardStillFlies) {
  Visit(2);
  Vec2 play = Sight::Find("LevelLocate/Play").place;
  ASSERT_GT(play.x, 0);
  Open();
  Flip(false);
  ASSERT_TRUE(bench.Tap("Content/Claim"));
  ASSERT_TRUE(bench.StepUntil([] { return !Panel()->content->object->Active(); }, 10));
  bench.Tap(play);
  EXPECT_TRUE(bench.Tap("PlayButton", 3));
}

TEST_F(CardFlip, BoughtCardsArePaidOnceWhereverTheGameIsKilled) {
  int day = 0;
  for (int frames : {1, 330, 900}) {
    Visit(++day);
    SetCoins(DailyRewardCardManager::kPrice);
    int props = Props();
    Open();
    int coins = 0;
    for (const auto& card : Panel()->cards) coins += card->rewardType == TotalItemType::Coin ? card->rewardNum : 0;
    Flip(false);
    ASSERT_TRUE(bench.Tap("Content/Buy"));
    EXPECT_EQ(InitScript::Gems(), 0);
    bench.Step(frames);
    if (frames == 900) EXPECT_FALSE(Panel());
    bench.Kill("menu");
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(Props(), props + 1) << frames;
    EXPECT_EQ(InitScript::Gems(), coins) << frames;
  }
}

TEST_F(CardFlip, TooFewCoinsLeadToTheShopAndBackAndAnAdvertTurnsOneMore) {
  Visit(1);
  ASSERT_TRUE(LoadAdverts(bench));
  SetCoins(DailyRewardCardManager::kPrice - 1);
  int props = Props();
  Open();
  Flip(false);
  ASSERT_TRUE(bench.Tap("Content/Buy"));
  ASSERT_TRUE(bench.StepUntil(MenuShop::CanMenuShop, 5));
  bench.Step(60);
  bench.Back();
  ASSERT_TRUE(WatchAdvert(bench, "Content/Video"));
  Flip(true);
  ASSERT_TRUE(WaitUntilQuiet());
  EXPECT_EQ(Props(), props + 1);
  EXPECT_GE(InitScript::Gems(), DailyRewardCardManager::kPrice - 1);
}

TEST_F(CardFlip, CoinsBoughtOnTheWayTurnTheOtherCards) {
  Visit(1);
  ASSERT_TRUE(OpenStore(bench));
  SetCoins(0);
  Open();
  Flip(false);
  ASSERT_TRUE(bench.Tap("Content/Buy"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Package3/Buy"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  int props = Props(), coins = InitScript::Gems() - DailyRewardCardManager::kPrice;
  for (const auto& card : Panel()->cards) coins += card->rewardType == TotalItemType::Coin ? card->rewardNum : 0;
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(WaitUntilQuiet());
  EXPECT_FALSE(Panel());
  EXPECT_EQ(Props(), props + 1);
  EXPECT_EQ(InitScript::Gems(), coins);
  EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemCount(), 0);
}

TEST_F(CardFlip, AnAdvertsFlipOutlivesAKillAndMidnightCostsNoPrize) {
  Visit(1);
  ASSERT_TRUE(LoadAdverts(bench));
  Open();
  Flip(false);
  Calendar::Advance(TimeSpan::FromDays(1));
  ASSERT_TRUE(WatchAdvert(bench, "Content/Video"));
  bench.Step(5);
  EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemCount(), 2);
  bench.Kill("menu");
  EXPECT_TRUE(bench.See("Reminder", 15));
  EXPECT_FALSE(IsClaimed());
}

TEST_F(CardFlip, WithoutAnAdvertItComesAtTheSecondReturn) {
  Adverts::Choose("no-fill");
  Visit(1);
  ASSERT_TRUE(Wanderer().Advance(1));
  EXPECT_FALSE(IsClaimed());
  ASSERT_TRUE(Wanderer().Advance(1));
  EXPECT_TRUE(IsClaimed());
}

TEST_F(CardFlip, BehindTwoOtherWindowsOfAStartItWaits) {
  Visit(1);
  Preferences::SetInt("TodayFirstLoginDailyReward", 1);  // it is due
  for (int others : {2, 0}) {
    bench.Restart("menu");
    ASSERT_TRUE(bench.StepUntil([] { return LevelsMap::Instance(); }, 30, 0.05));
    for (int window = 0; window < others; ++window) Panels::NoteCome();
    EXPECT_EQ(bench.StepUntil(Panel, 10), others == 0);
  }
}

TEST_F(CardFlip, AtLevelEighteenTheGuideLeadsToItAndNothingIsSold) {
  RemoteSettings::Pretend().values["IfShowGuide"] = "true";
  LoginJson::Instance().Init();
  LoginJson::Instance().AddSpinTime(1);  // or the wheel's guide would come first
  Preferences::SetInt("OpenChapterNum", 1);
  Preferences::SetInt("NowLevel", 17);
  Visit(1);
  EXPECT_FALSE(bench.CanTap(kButton));
  Preferences::SetInt("NowLevel", 18);
  bench.Restart("menu");
  ASSERT_TRUE(bench.StepUntil([&] { return bench.Shows("Click here to receive the daily reward!"); }, 10));
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("Content/Claim"); }, 1));
  EXPECT_FALSE(bench.CanTap("Content/Buy"));
  EXPECT_TRUE(Wanderer().Advance(0));
}

}  // namespace
