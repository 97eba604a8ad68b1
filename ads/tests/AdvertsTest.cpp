#include <gtest/gtest.h>

#include <set>
#include <string>

#include "ads/AdsSDKManager.h"
#include "ads/CoinAds.h"
#include "ads/RewardedVideo.h"
#include "ads/tests/support/AdvertBench.h"
#include "engine/app/App.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/services/Adverts.h"
#include "engine/services/Device.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"
#include "foundation/player/CommonModel.h"

namespace {

class Ads : public testing::Test {
 protected:
  void OpenMapAt(int level) {
    Preferences::SetInt("NowLevel", level);
    bench.Restart("map");
    Object::Create("AdsSDKManager")->Add<AdsSDKManager>();
  }
  void Wait(double seconds) { bench.Step(static_cast<int>(seconds * 10), 0.1); }
  RewardedVideo& NewButton() { return Object::Create("Button")->Add<RewardedVideo>(); }

  TestBench bench;
};

TEST_F(Ads, ARewardIsPaidOnceAndOnlyForAWholeAdvert) {
  OpenMapAt(3);
  for (auto [course, expected] : {std::pair{"good", 1}, {"pay-twice", 1}, {"close-early", 0}, {"show-fails", 0}}) {
    SCOPED_TRACE(course);
    ASSERT_TRUE(LoadAdverts(bench));
    Adverts::Choose(course);
    int paid = 0;
    RewardedVideo& button = NewButton();
    for (int tap = 0; tap < 2; ++tap) button.ShowRewardAds(RewardType::Event, nullptr, [&] { ++paid; });
    Destroy(button.object);
    Wait(6);
    EXPECT_EQ(paid, expected);
  }
}

TEST_F(Ads, AnInterstitialInPlaceOfARewardedOneSaysWhatClosingItCosts) {
  Adverts::Pretend().courses[AdvertType::Reward] = Adverts::Course::NoFill;
  OpenMapAt(21);
  ASSERT_TRUE(bench.StepUntil(RewardedVideo::GetRewardedAdsReady, 20, 0.1));
  NewButton().ShowRewardAds(RewardType::Event, nullptr, nullptr);
  EXPECT_TRUE(bench.See("Advert_WatchToEnd"));
  EXPECT_EQ(Adverts::OnShow()->type, AdvertType::Interstitial);
  Wait(6);
  AdsSDKManager::ShowInterstitial("Test");
  Wait(1);
  EXPECT_FALSE(bench.Shows("Advert_WatchToEnd"));
}

TEST_F(Ads, TheCardCoversTheGameWhoseTimeStandsStill) {
  OpenMapAt(3);
  ASSERT_TRUE(LoadAdverts(bench));
  bool paid = false;
  NewButton().ShowRewardAds(RewardType::Event, nullptr, [&] { paid = true; });
  double before = Time::Now();
  Wait(2);
  EXPECT_EQ(Time::Now(), before);
  EXPECT_TRUE(bench.See("Advert_WatchToEnd"));
  EXPECT_TRUE(bench.Tap("Close"));
  Wait(5);
  EXPECT_GT(Time::Now(), before);
  EXPECT_FALSE(paid);
}

TEST_F(Ads, TheyShowTheGamesOwnThingsInTurnAlsoAfterAStart) {
  std::set<std::string> open{"Profile_Heroes", "CastleBattle_Title", "Card_Collection"}, all = open;
  all.insert({"Dungeon_Title", "Rogue_Title"});
  for (const auto& [firstLevel, expected] : {std::pair(61, open), std::pair(121, all)}) {
    std::set<std::string> seen;
    for (int level = firstLevel; level < firstLevel + 4; ++level) {
      OpenMapAt(level);
      for (int advert = 0; advert < 2; ++advert) {
        ASSERT_TRUE(LoadAdverts(bench));
        NewButton().ShowRewardAds(RewardType::Event, nullptr, nullptr);
        Wait(1);
        for (const std::string& title : all)
          if (bench.Shows(title)) seen.insert(title);
        Wait(5);
      }
    }
    EXPECT_EQ(seen, expected) << "what is open to him at level " << firstLevel;
  }
}

TEST_F(Ads, WithoutAnAdvertAButtonSaysSoAndLoadingGoesOnLater) {
  for (const char* course : {"no-fill", "silent", "offline"}) {
    SCOPED_TRACE(course);
    Device::Pretend().reachable = Adverts::Choose(course);
    OpenMapAt(3);
    Wait(20);
    NewButton().Show();
    EXPECT_TRUE(bench.See("No advert available"));
    Adverts::Choose("good");
    Device::Pretend().reachable = true;
    EXPECT_TRUE(bench.StepUntil(RewardedVideo::GetRewardedAdsReady, 60, 0.1));
  }
}

TEST_F(Ads, ExtraMovesAreCountedByTheDay) {
  OpenMapAt(3);
  Preferences::SetInt("ExtraMoves_" + Calendar::LocalNow().Text().substr(0, 10), 19);
  auto nothingMore = RewardedVideo::Payout(RewardType::GetExtraMoves).Pretend([](RewardedVideo*) {});
  ASSERT_TRUE(LoadAdverts(bench));
  EXPECT_TRUE(RewardedVideo::CanWatchMoreMoveAds());
  NewButton().ShowRewardedAdsForExtraMoves();
  Wait(6);
  EXPECT_FALSE(RewardedVideo::CanWatchMoreMoveAds());
  Calendar::Advance(TimeSpan::FromDays(1));
  EXPECT_TRUE(RewardedVideo::CanWatchMoreMoveAds());
}

TEST_F(Ads, TheCoinAdvertsPauseEndsWhenTheClockIsSetBack) {
  Calendar::SetNow({2026, 3, 11, 12});
  CoinAds::Count();
  EXPECT_FALSE(CoinAds::IsOffered());
  Calendar::SetNow({2026, 3, 11, 9});
  EXPECT_TRUE(CoinAds::IsOffered());
}

TEST_F(Ads, AnInterstitialFollowsALevelOnceAndNotTheFirstOnes) {
  ChooseShareOfAdvertsAfterLevels(1);
  for (auto [level, shown] : {std::pair{7, 0}, {8, 1}}) {
    OpenMapAt(21);
    CommonModel::Instance().SetOpenLevel(level);
    Wait(12);
    int goesOn = 0;
    for (int twice = 0; twice < 2; ++twice) {
      AdsSDKManager::ShowAfterLevel("Win", [&] { ++goesOn; });
      Wait(6);
    }
    EXPECT_EQ(goesOn, 2);
    EXPECT_EQ(AdsSDKManager::SeeAdsTimes, shown) << level;
  }
}

TEST_F(Ads, OnlySomeLevelsAreFollowedByOne) {
  constexpr int kLevels = 30;
  for (float share : {0.34F, 0.7F}) {
    ChooseShareOfAdvertsAfterLevels(share);
    OpenMapAt(21);
    CommonModel::Instance().SetOpenLevel(20);
    for (int level = 0; level < kLevels; ++level) {
      Scenes::Load("map");
      Wait(1);
      AdsSDKManager::ShowAfterLevel("Win");
      Wait(12);
    }
    EXPECT_NEAR(AdsSDKManager::SeeAdsTimes, kLevels * share, 1);
  }
}

TEST_F(Ads, TwoLevelsGoByBeforeTheNextAlsoWhenTheGameIsStartedForEach) {
  std::string levels;
  for (int level = 0; level < 9; ++level) {
    OpenMapAt(21);
    CommonModel::Instance().SetOpenLevel(20);
    Wait(12);
    AdsSDKManager::ShowAfterLevel("Win");
    Wait(6);
    levels += AdsSDKManager::SeeAdsTimes > 0 ? "advert " : "- ";
  }
  EXPECT_EQ(levels, "- - advert - - advert - - advert ");
}

TEST_F(Ads, WhoHasWatchedOneForARewardIsSparedTheNext) {
  ChooseShareOfAdvertsAfterLevels(1);
  OpenMapAt(21);
  CommonModel::Instance().SetOpenLevel(20);
  ASSERT_TRUE(LoadAdverts(bench));
  NewButton().ShowRewardAds(RewardType::Event, nullptr, nullptr);
  Wait(12);
  for (int shown : {0, 1}) {
    Scenes::Load("map");
    Wait(1);
    AdsSDKManager::ShowAfterLevel("Fail");
    Wait(6);
    EXPECT_EQ(AdsSDKManager::SeeAdsTimes, shown);
  }
}

TEST_F(Ads, TheBannersRoomIsKeptBeforeOneHasCome) {
  OpenMapAt(21);
  bench.Step(20);
  int height = AdsSDKManager::GetNowHeight();
  EXPECT_GT(height, 0);
  EXPECT_FALSE(Adverts::ShowsBanner());
  Wait(15);
  EXPECT_TRUE(Adverts::ShowsBanner());
  EXPECT_EQ(AdsSDKManager::GetNowHeight(), height);
}

TEST_F(Ads, PopUpsEndWithThePurchaseAndRewardsStay) {
  OpenMapAt(21);
  Wait(15);
  EXPECT_GT(AdsSDKManager::GetNowHeight(), 0);
  AdsSDKManager::HideMapBanner(true);
  AdsSDKManager::ShowMapBanner(false);
  EXPECT_EQ(AdsSDKManager::GetNowHeight(), 0);
  AdsSDKManager::ShowMapBanner(true);
  EXPECT_GT(AdsSDKManager::GetNowHeight(), 0);
  auto comesAtAReturn = [&] {
    for (int tries = 0; tries < 20 && !Adverts::OnShow(); ++tries) {
      App::Pause(true);
      App::Pause(false);
    }
    return Adverts::OnShow().has_value();
  };
  EXPECT_TRUE(comesAtAReturn());
  Wait(10);

  Preferences::SetInt("IsNoAds", 1);
  EXPECT_EQ(AdsSDKManager::GetNowHeight(), 0);
  EXPECT_FALSE(comesAtAReturn());
  Wait(2);
  EXPECT_FALSE(Adverts::IsReady(AdvertType::Interstitial));
  EXPECT_TRUE(AdsSDKManager::IsRewardedVideoLoaded());
}

}  // namespace
