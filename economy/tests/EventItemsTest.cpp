// Items of events in rewards: each is paid once, to the event that runs, and none is promised that nobody takes.
#include "economy/EventItems.h"

#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "engine/app/TestBench.h"
#include "engine/store/Preferences.h"
#include "profile/Wardrobe.h"

namespace {

using enum TotalItemType;

class ItemsOfEvents : public testing::Test {
 protected:
  ItemsOfEvents() {
    EventItems::Add({.item = Sock, .event = "Laundry", .key = "Laundry_Socks", .coinsWhenLate = 20});
    EventItems::Add({.item = Sock, .event = "Puppets", .receive = [](int count) { stuffed += count; }});
    EventItems::Add({.item = Bell, .event = "Laundry"});
  }

  static inline int stuffed = 0;
  TestBench bench;
};

TEST_F(ItemsOfEvents, GoToTheEventThatRunsAndOnlyThere) {
  Activities::SetRunning("Laundry", true);
  Rewards::Credit({{Sock, 3}});
  EXPECT_EQ(EventItems::Owned(Sock), 3);
  Activities::SetRunning("Laundry", false);
  Activities::SetRunning("Puppets", true);
  Rewards::Credit({{Sock, 4}});
  EXPECT_EQ(stuffed, 4);
  EXPECT_EQ(Preferences::GetInt("Laundry_Socks"), 3);
  EXPECT_EQ(InitScript::GetItemTypeNum(Sock), 0);
}

TEST_F(ItemsOfEvents, BecomeCoinsOrAreLeftOutWhenNobodyTakesThem) {
  Grant grant = Rewards::Credit({{Bell, 5}, {Sock, 2}, {Life, 1}});
  EXPECT_EQ(grant.items.ToString(), "Coin:40\nLife:1\n");
  EXPECT_EQ(InitScript::Gems(), 40);
}

TEST_F(ItemsOfEvents, TheSumOfWhatWasPaidIsNotPaidAgain) {
  ItemPackage sum = Rewards::Credit(ItemPackage(30)).items + Rewards::Credit(ItemPackage(12)).items;
  EXPECT_EQ(sum.coinNum(), 42);
  Rewards::Credit(sum);
  EXPECT_EQ(InitScript::Gems(), 42);
}

TEST_F(ItemsOfEvents, NoFigureOrPortraitIsPaidTwice) {
  std::vector<int> ids;
  for (const auto& row : Wardrobe::Characters()) ids.push_back(row.ID);
  for (const auto& row : Wardrobe::data()) ids.push_back(row.ID);
  for (int id : ids) {
    TotalItemType prize{id};
    Rewards::Credit({{prize, 1}});
    EXPECT_TRUE(Wardrobe::Owns(prize)) << id;
    EXPECT_EQ(Rewards::Credit({{prize, 1}}).items.ToString(), "BombBallBoost:4\n") << id;
  }
}

}  // namespace
