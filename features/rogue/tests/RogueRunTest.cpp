#include "features/rogue/rules/RogueRun.h"

#include <gtest/gtest.h>

#include "level/plan/Chance.h"

namespace {

TEST(RogueRun, AShieldHasToBeBrokenTwice) {
  struct Case {
    int shield, defend;
    bool isFragile;
    int damage, shieldLeft;
  };
  for (const Case& it :
       {Case{0, 0, false, 50, 0}, Case{15, 0, false, 20, 0}, Case{25, 0, false, 0, 0}, Case{30, 0, false, 0, 30},
        Case{30, 0, true, 0, 0}, Case{15, 10, false, 10, 0}, Case{0, 60, false, 0, 0}}) {
    RoguePlayerData player{.normalBallDefend = it.defend, .tempShield = it.shield, .isFragileShield = it.isFragile};
    EXPECT_EQ(player.HasBeenHitChange(50, false), it.damage) << it.shield;
    EXPECT_EQ(player.nowHp, 100 - it.damage) << it.shield;
    EXPECT_EQ(player.tempShield, it.shieldLeft) << it.shield;
  }
}

TEST(RogueRun, TheLastPointCanBeLocked) {
  RoguePlayerData player{.nowHp = 50, .lifeLockTurns = 1};
  player.HasBeenHitChange(50, true);
  EXPECT_EQ(player.nowHp, 1);
  player.lifeLockTurns = 0;
  player.HasBeenHitChange(50, true);
  EXPECT_EQ(player.nowHp, 0);
}

TEST(RogueRun, OnlyLuckHealsAboveHalf) {
  auto healed = [](int nowHp, float luck) {
    RogueRun run{.player = {.nowHp = nowHp}, .talents = {.active = {{RogueTalentType::LUCKY_TOUGHNESS, luck}}}};
    run.talents.hasActiveToughness = luck > 0;
    run.PlayerHeal(20);
    return run.player.nowHp;
  };
  EXPECT_EQ(healed(10, 0), 30);
  EXPECT_EQ(healed(40, 0), 40);
  EXPECT_EQ(healed(40, 2), 100);
  EXPECT_EQ(healed(50, 0), 70);
  EXPECT_EQ(healed(95, 0), 100);
}

TEST(RogueRun, PushesWhenDueOrWhenNothingIsInView) {
  using enum RogueRun::TurnEnd;
  RogueRun run{.countDown = 3, .player = {.lifeLockTurns = 1}};
  EXPECT_EQ(run.EndTurn(true), GoesOn);
  EXPECT_EQ(run.EndTurn(true), GoesOn);
  EXPECT_EQ(run.EndTurn(true), Push);
  run.EndPush();
  EXPECT_EQ(run.player.lifeLockTurns, 0);
  EXPECT_EQ(run.EndTurn(false), Push);
  run.EndPush();

  run.downProofCount = 1;
  EXPECT_EQ(run.EndTurn(true), GoesOn);
  EXPECT_EQ(run.EndTurn(true), GoesOn);
  EXPECT_EQ(run.EndTurn(true), PutOff);
  EXPECT_EQ(run.NextStageBeforeShoots(), 3);

  run.ActiveLineFillNeed();
  EXPECT_EQ(run.EndTurn(true), Push);
  EXPECT_EQ(run.NextStageBeforeShoots(), 0) << "the counter shows it while the rows come";
}

TEST(RogueRun, ATowerThatRunsDryLeavesLessRoom) {
  RogueRun run{.lines = 6, .rows = std::vector<RogueRow>(10)};
  for (int i = 0; i < 10; ++i) run.rows[i].balls[0] = i + 1;
  EXPECT_EQ(run.LoadLines().front().balls[0], 6) << "the last of them hangs highest";
  EXPECT_EQ(run.LastSafeRow(0), 10);
  EXPECT_EQ(run.LoadLines().size(), 4u);
  EXPECT_EQ(run.LastSafeRow(0), 8);
  EXPECT_TRUE(run.LoadLines().empty());
  EXPECT_EQ(run.LastSafeRow(6), 8) << "the board has yet to come down";
}

TEST(RogueRun, ItsSeedRepeatsItWhateverIsShownMeanwhile) {
  auto draw = [](int looks) {
    chance.Seed(3);
    Random::Seed(looks);
    RogueRun run = RogueRun::Begin(1);
    std::vector<int> drawn;
    for (const RogueRow& row : run.rows) drawn.insert(drawn.end(), row.balls.begin(), row.balls.end());
    for (const RogueSkillData& skill : run.skills.CheckRogueSkillReach()) drawn.push_back(static_cast<int>(skill.type));
    return drawn;
  };
  ASSERT_GT(draw(1).size(), 100u);
  EXPECT_EQ(draw(1), draw(2));
}

}  // namespace
