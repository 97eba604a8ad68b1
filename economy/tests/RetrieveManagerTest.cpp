// The journal of rewards that are still to be paid.
#include "economy/RetrieveManager.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"

namespace {

using enum TotalItemType;

TEST(RetrieveManager, TakesOutWhatThisRunRecorded) {
  TestBench bench;
  RetrieveManager& journal = RetrieveManager::Instance();
  ItemPackage package{{Coin, 100}};
  journal.RecordItems(package);  // has no id
  EXPECT_EQ(journal.Pending().GetItemCount(), 0);
  package.packageId = 111;
  journal.RecordItems(package);
  journal.RecordItems(package);
  for (int left : {100, 0, 0}) {
    journal.ComfirmItems(package);
    EXPECT_EQ(journal.Pending().GetItemNum(Coin), left);
  }
  journal.RecordItems(Dice, 5);
  journal.ComfirmItems(ItemPackage{{Dice, 3}});
  EXPECT_EQ(journal.Pending().GetItemNum(Dice), 2);
  journal.ComfirmItems(Dice, -1, -1);
  EXPECT_EQ(journal.Pending().GetItemCount(), 0);
}

TEST(RetrieveManager, TakesOutWhatWasWonNotWhatWasPaidForIt) {
  TestBench bench;
  RetrieveManager& journal = RetrieveManager::Instance();
  ItemPackage won{{Dice, 2}}, paid{{Coin, 50}};
  won.packageId = paid.packageId = 3;
  journal.RecordItems(Coin, 30);
  journal.RecordItems(won);
  journal.ComfirmItems(paid);
  EXPECT_EQ(journal.Pending().GetItemNum(Dice), 0);
  EXPECT_EQ(Preferences::GetText("RetrieveData"), R"({"chestId":0,"ids":"1008","nums":"30"})");
  journal.Clear();
  EXPECT_EQ(Preferences::GetText("RetrieveData"), "");
}

TEST(RetrieveManager, KeepsWhatItCantRead) {
  TestBench bench;
  for (const char* damaged : {"{damaged", "{again"}) {
    Preferences::SetText("RetrieveData", damaged);
    bench.Restart("Null");
    EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemCount(), 0);
    RetrieveManager::Instance().RecordItems(Coin, 10);
  }
  bench.Restart("Null");
  EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemNum(Coin), 10);
  EXPECT_EQ(Preferences::GetText("RetrieveData_Damaged"), "{damaged\n{again");
  EXPECT_TRUE(bench.TakeError("still to be paid can't be read"));
}

}  // namespace
