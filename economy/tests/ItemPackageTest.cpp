#include "foundation/plain/ItemPackage.h"

#include <gtest/gtest.h>

#include <set>

#include "content/FirebaseRecordManager.h"
#include "economy/RewardManager.h"
#include "engine/app/TestBench.h"
#include "engine/core/Log.h"
#include "engine/services/Analytics.h"

using enum TotalItemType;

namespace {

using Entries = std::vector<SubItemData>;

Entries Numbered(int count) {
  Entries entries;
  for (int i = 0; i < count; ++i) entries.emplace_back(static_cast<TotalItemType>(1401 + i), i + 1);
  return entries;
}

}  // namespace

// Googletest shows an entry by this.
void PrintTo(const SubItemData& entry, std::ostream* out) { *out << ToName(entry.type) << " " << entry.num; }

TEST(ItemPackage, EntriesKeepTheirPlaces) {
  ItemPackage package{{Dice, 2}, {Life, 1}, {Coin, 5}};
  EXPECT_TRUE(package.TryReplaceItem(Dice, Feather, 4));
  EXPECT_FALSE(package.TryReplaceItem(Dice, Feather, 4));
  package.AddItem(Life, 2);
  EXPECT_EQ(package.GetItems(), (Entries{{Feather, 4}, {Life, 3}, {Coin, 5}}));
  package.RemoveItem(Feather, -1);
  EXPECT_EQ(package.GetFirstItem(), SubItemData(Life, 3));
  package.AddItem(Dice, 1);  // somebody has read since the removal
  EXPECT_EQ(package.GetItem(2), SubItemData(Dice, 1));
  EXPECT_EQ(package.GetItem(3), SubItemData());
}

TEST(ItemPackage, CountsAreNeverClamped) {
  ItemPackage package;
  package.AddItem(Coin, -5);
  EXPECT_EQ(package.GetItemCount(), 1);
  EXPECT_TRUE(package.Contains(Coin));
  package.SetItemNum(Coin, 10);
  package.RemoveItem(Coin, 4);
  EXPECT_EQ(package.coinNum(), 6);
  package.RemoveItem(Coin, 6);
  EXPECT_FALSE(package.Contains(Coin));
  package.AddItem("Coin", 3);
  package.AddItem("Coyn", 3);
  EXPECT_EQ(package.items(), (Entries{{Coin, 3}}));
  EXPECT_EQ(ItemPackage(0, 2, 30, 0, 1).items(), (Entries{{Life, 2}, {InfiniteLife, 30}, {LineEliminationBall, 1}}));
  EXPECT_TRUE(TestBench::TakeError("Coyn"));
}

TEST(ItemPackage, NamelessTypesAreDroppedAndReported) {
  ItemPackage package{{static_cast<TotalItemType>(9999), 1}, {static_cast<TotalItemType>(1450), 1}, {Coin, 1}};
  size_t before = Analytics::Sent().size();
  EXPECT_EQ(package.GetItemCount(), 2);
  EXPECT_EQ(package.GetItemCount(), 2);
  FirebaseRecordManager::CheckRecordBufferPool();
  ASSERT_EQ(Analytics::Sent().size(), before + 1);
  EXPECT_EQ(Analytics::Sent().back().name, "HasNotSpriteReward_9999");
}

TEST(ItemPackage, Arithmetic) {
  ItemPackage a{{Coin, 10}, {Life, 2}}, b{{Life, 2}, {Dice, 1}};
  a.packageId = 7;
  EXPECT_EQ((a + b).items(), (Entries{{Coin, 10}, {Life, 4}, {Dice, 1}}));
  EXPECT_EQ((a - b).items(), (Entries{{Coin, 10}}));
  EXPECT_EQ((a * 3).items(), (Entries{{Coin, 30}, {Life, 6}}));
  EXPECT_EQ((a + b).packageId + a.Clone().packageId, 0);

  ItemPackage time{{InfiniteLife, 31}, {InfiniteElfboost, 60}, {Coin, 60}};
  time.TimeItemExchange(30);
  EXPECT_EQ(time.items(), (Entries{{InfiniteLife, 1}, {InfiniteElfboost, 2}, {Coin, 60}}));
}

TEST(ItemPackage, SplitsInOrder) {
  for (auto& [count, sizes] :
       std::vector<std::pair<int, std::vector<int>>>{{0, {0}}, {3, {3}}, {9, {9}}, {18, {9, 9}}, {19, {9, 9, 1}}}) {
    auto packages = ItemPackage(Numbered(count)).SplitPackage(9);
    std::vector<int> found;
    Entries all;
    for (auto& package : packages) {
      found.push_back(package.GetItemCount());
      for (auto& entry : package.items()) all.push_back(entry);
    }
    EXPECT_EQ(found, sizes);
    EXPECT_EQ(all, Numbered(count));
  }
}

TEST(ItemPackage, RandomKindsAreDrawn) {
  Entries three(3, {RandomBoost, 1});
  std::set<TotalItemType> props;
  for (int i = 0; i < 200; ++i) {
    EXPECT_EQ(ItemPackage(three, true, true).GetBoosts(), (std::array{1, 1, 1}));
    ItemPackage package{{Coin, 1}, {RandomProp, 4}};
    EXPECT_EQ(package.GetItem(1).num, 4);
    props.insert(package.GetItem(1).type);

    SubItemData useful(RandomProp, 1);
    useful.OpenRandomType(true);
    EXPECT_NE(useful.type, WildCardBall);

    std::vector<TotalItemType> boosts{ElfBoost}, shown;
    SubItemData first(RandomBoost, 1), second(RandomBoost, 1);
    first.OpenRandomType(boosts, shown);
    second.OpenRandomType(boosts, shown);
    EXPECT_EQ(std::set(boosts.begin(), boosts.end()).size(), 3u);
  }
  EXPECT_EQ(props, (std::set{BombBallBoost, LineEliminationBall, StraightShockBalllBoost, WildCardBall}));
  Entries four(4, {RandomBoost, 1});
  EXPECT_EQ(ItemPackage(four, true, true).GetItemNum(ElfBoost), 2);  // none is left: the first

  Entries promised{{RandomInfiniteBoost, 30}, {Coin, 1}};
  ItemPackage late = ItemPackage::Promised(promised);
  EXPECT_EQ(late.items(), promised);
  EXPECT_EQ(RewardManager::AsPaidNow(late).items(), promised);
  late.OpenRandom();
  EXPECT_TRUE(ItemPackage::IsTotalItemTypeInfinity(late.GetFirstItem().type));
  EXPECT_EQ(late.GetFirstItem().num, 30);
}

TEST(ItemPackage, AsText) {
  ItemPackage package{{Coin, 100}, {Life, 2}};
  std::string text = ItemPackage::GetStringFromItemPackage(package);
  EXPECT_EQ(text, R"({"chestId":0,"ids":"1008,1007","nums":"100,2"})");
  EXPECT_EQ(ItemPackage::GetItemPackageFromString(text).items(), package.items());
  EXPECT_EQ(ItemPackage::GetStringFromItemPackage({}), "");
  EXPECT_EQ(package.ToString(), "Coin:100\nLife:2\n");

  EXPECT_EQ(ItemPackage::GetItemPackageFromString(R"({"chestId":5,"ids":"","nums":""})").GetItemCount(), 0);
  std::string heard;
  int listener = AddLogListener([&](LogLevel, const std::string& line) { heard += line + "|"; });
  for (const char* damaged :
       {R"({"chestId":5,"ids":"1008,1007","nums":"100"})", R"({"chestId":6,"ids":"1008","nums":"many"})",
        R"({"chestId":7,"ids":"1008","nums":"4294967296"})"})
    EXPECT_EQ(ItemPackage::GetItemPackageFromString(damaged).GetItemCount(), 0);
  RemoveLogListener(listener);
  EXPECT_EQ(heard, "Load5False,Split Wrong|Load6False,Split Wrong|Load7False,Split Wrong|");
  EXPECT_TRUE(TestBench::TakeError("Split Wrong"));
}

TEST(ItemPackage, CountsOnSlots) {
  struct Case {
    SubItemData entry;
    bool isTight;
    const char *sub, *plain;
  };
  for (const Case& c : {Case{{Dice, 3}, false, "x 3", ""}, Case{{Coin, 500}, true, "500", "500"},
                        Case{{Coin, 500}, false, "x 500", "x 500"}, Case{{InfiniteLife, 90}, true, "90m", "90m"},
                        Case{{BombBallBoost, 2}, true, "x2", "x2"}}) {
    EXPECT_EQ(c.entry.ToSlotString(c.isTight), c.sub);
    EXPECT_EQ(c.entry.GetItemData().ToSlotString(c.isTight), c.plain);
  }
  EXPECT_EQ(SubItemData(Coin, 500).ToSlotString(true, 7), "7");
}
