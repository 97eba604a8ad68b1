#include <gtest/gtest.h>

#include "activities/frame/ActivityManager.h"
#include "activities/tasks/TaskSystem.h"
#include "engine/app/TestBench.h"
#include "engine/time/Calendar.h"
#include "features/passes/season/SeasonLadder.h"
#include "features/passes/season/SeasonLedger.h"
#include "features/passes/track/TierTask.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/PlayMode.h"
#include "profile/Wardrobe.h"

using enum GoldenPassTaskState;
using enum TotalItemType;

namespace {

class SeasonRules : public testing::Test {
 protected:
  static GoldenPassSeason Season(int id) { return *SeasonLadder::GetTargetIdGoldenPass(id); }
  static TotalItemType Featured(int id, bool isNormal) {
    return Season(id).GetRewardByLevel(0, isNormal).GetFirstItem().type;
  }
  static void Count(TaskTarget target, int amount) { TaskSystem::Instance()->CheckTaskProcess({0, target, amount}); }
  // With tiers 1 to 3 of 100 popped bubbles, 40 fallen ones and 50 popped ones.
  static GoldenPassSeason Bubbles() {
    GoldenPassSeason season = Season(3);
    for (auto [tier, target, amount] : {std::tuple{1, TaskTarget::DestroyBall, 100},
                                        {2, TaskTarget::FallBall, 40},
                                        {3, TaskTarget::DestroyBall, 50}}) {
      season.serials[tier].target = target;
      season.serials[tier].targetNum = amount;
    }
    TierTask::Accept(season);
    return season;
  }

  TestBench bench;
};

TEST_F(SeasonRules, SeasonsTurnAtMidnightOfEveryTwentiethDay) {
  Calendar::SetNow({2021, 9, 20, 23, 59, 59});
  EXPECT_EQ(SeasonLadder::GetSeasonId(), 0);
  EXPECT_TRUE(Season(0).CheckTimeWithin());
  Calendar::SetNow({2021, 9, 21});
  EXPECT_EQ(SeasonLadder::GetSeasonId(), 1);
  EXPECT_EQ(Season(1).startTime, SimpleDateTime(2021, 9, 21));
  EXPECT_EQ(Season(1).LastMoment(), DateTime(2021, 10, 10, 23, 59, 59));
}

TEST_F(SeasonRules, ASurplusPassesThroughTiersOfAnyKindAndOutlastsAKill) {
  GoldenPassSeason season = Bubbles();
  Count(TaskTarget::DestroyBall, 90);
  EXPECT_FALSE(TierTask::CatchUp(season));
  EXPECT_EQ(season.GetProgress(), 90);
  int badge = season.CheckCompleteReward(32);

  Count(TaskTarget::DestroyBall, 60);
  EXPECT_TRUE(TierTask::CatchUp(season));
  bench.Kill("Null");
  EXPECT_FALSE(TierTask::CatchUp(season));
  EXPECT_EQ(season.GetState(), 3);
  EXPECT_EQ(season.GetProgress(), 10);
  EXPECT_EQ(season.CheckCompleteReward(32), badge + 2);
  EXPECT_TRUE(Preferences::GetText("GoldenPassSeason_3_HasReach_Normal").starts_with("1,1,1,3,0,"));
  EXPECT_TRUE(Preferences::GetText("GoldenPassSeason_3_HasReach_Golden").starts_with("2,1,1,3,0,"));
}

TEST_F(SeasonRules, TheConsolesPointsStopAtAnotherKind) {
  GoldenPassSeason season = Bubbles();
  TierTask::AddProgress(season, 150);
  EXPECT_EQ(season.GetState(), 2);
  EXPECT_EQ(season.GetProgress(), 0);
}

TEST_F(SeasonRules, ADoubleWindowAndTheBonusMultiplyOnlyRegularTiers) {
  GoldenPassSeason season = Bubbles();
  Rewards::Credit({{GoldenPassTaskAcc, 50}});
  GameInfoManager::Instance().AddGameTempData("GoldenPassDoubleTime", true);
  Count(TaskTarget::DestroyBall, 7);
  EXPECT_EQ(TierTask::GetNowSeasonTaskProgress(season).left, 21);
  EXPECT_EQ(SeasonLedger::GetTaskMul(3 * 110000 + 40), 1);
  auto dungeon = PlayMode::dungeon.Pretend([] { return PlayMode::Dungeon{"Cave"}; });
  EXPECT_EQ(SeasonLedger::GetTaskMul(season.GetTaskID()), 0);
}

TEST_F(SeasonRules, ABonusOfAFifthIsOneMoreEveryFifthLevel) {
  SeasonLedger::SetLastSeason(3);
  GoldenPassSeason season = Bubbles();
  Rewards::Credit({{GoldenPassTaskAcc, 20}});
  for (int before = 0; int tickets : {1, 2, 3, 4, 6}) {
    Count(TaskTarget::FallBall, 1);  // another kind takes nothing of it
    EXPECT_EQ(TaskSystem::Instance()->WouldCount(season.GetTaskID(), 1), tickets - std::exchange(before, tickets))
        << "what giving up would lose";
    Count(TaskTarget::DestroyBall, 1);
    EXPECT_EQ(TierTask::GetNowSeasonTaskProgress(season).left, tickets);
    EXPECT_EQ((*ActivityManager::ActivityItemsSynDic)["GoldenPass"], tickets) << "as many fly into the button";
  }
}

TEST_F(SeasonRules, TheLastTierRepeatsIntoTheBankUntilThatIsFull) {
  GoldenPassSeason season = Season(3);
  season.SetStateToTargetLevel(31);
  for (int i = 0; i < 3; ++i) season.StateForward();
  EXPECT_EQ(season.GetState(), 33);
  EXPECT_EQ(season.GetHasReachList(true).back(), PROGRESS);
  for (int i = 0; i < 2; ++i) SeasonLedger::TakeReplay(season);
  EXPECT_EQ(SeasonLedger::bonusBankCountLink().GetValue(), 2 * season.GetLastBonusBankFill());

  SeasonLedger::bonusBankCountLink().SetValue(4990);
  season.StateForward();
  SeasonLedger::TakeReplay(season);
  EXPECT_EQ(SeasonLedger::bonusBankCountLink().GetValue(), 5000);
  EXPECT_FALSE(TierTask::Accept(season));
}

TEST_F(SeasonRules, ASeasonWithoutARowFeaturesWhatThePlayerLacksAndKeepsIt) {
  EXPECT_EQ(Featured(5, true), HeadIcon_4);
  EXPECT_EQ(Featured(6, true), HeadIcon_3);
  Rewards::Credit({{HeadIcon_3, 1}});
  EXPECT_EQ(Featured(7, true), HeadIcon_4);
  EXPECT_EQ(Featured(6, true), HeadIcon_3);
  EXPECT_EQ(Featured(6, false), HeadIcon_21);
  Season(12);
  EXPECT_EQ(PlayerPrefLink<std::vector<int>>("GoldenPass_recordChase_Normal").GetValue().size(), 22u);
}

TEST_F(SeasonRules, WhoOwnsAllThatWasFeaturedGetsWhatTheLadderGives) {
  Rewards::Credit({{HeadIcon_3, 1}, {HeadIcon_4, 1}, {HeadIcon_21, 1}});
  for (bool isNormal : {true, false}) {
    EXPECT_FALSE(Wardrobe::Owns(Featured(6, isNormal)));
    EXPECT_FALSE(Wardrobe::Owns(Featured(6, isNormal))) << "as it was chosen";
  }
}

TEST_F(SeasonRules, BothLaddersAreWholeAndOnlyTheFirstHasCardPacks) {
  for (int index : {0, 1}) {
    Preferences::SetInt("GoldenPass_LoadRewardIndex", index);
    GoldenPassSeason season = Season(0);
    ASSERT_EQ(season.TierCount(), 32);
    EXPECT_EQ(season.Tier(31).normalReward.at(0).type, Coin);
    bool hasPacks = false;
    for (int tier = 0; tier < season.RewardTiers(); ++tier) {
      for (bool isNormal : {true, false}) {
        ItemPackage reward = season.GetRewardByLevel(tier, isNormal);
        EXPECT_EQ(reward.GetItemCount(), std::ssize(season.Tier(tier).Reward(isNormal))) << "tier " << tier;
        EXPECT_EQ(reward.GetItemCount() > 1, season.GetUseChestId(tier, isNormal) != 0) << "tier " << tier;
        hasPacks |= reward.Contains(std::array{CommonPack, RarePack, EpicPack});
      }
    }
    EXPECT_EQ(hasPacks, index == 0);
  }
}

}  // namespace
