// What a run learns and what the player has bought for it, without a board.
#include <gtest/gtest.h>

#include <set>

#include "engine/store/Preferences.h"
#include "features/rogue/rules/RogueRun.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/plain/ItemColor.h"

namespace {

using enum RogueSkillType;
using Skills = std::vector<RogueSkillType>;

Skills TypesOf(const std::vector<RogueSkillData>& offer) {
  Skills types;
  for (const RogueSkillData& skill : offer) types.push_back(skill.type);
  return types;
}

class TowerSkills : public testing::Test {
 protected:
  // Two reds of which one can be taken twice, what depends on both, and a prop for every fifth hit.
  TowerSkills() {
    auto row = [](RogueSkillType type, const char* tags, int repeat, double effect, const char* depends = "",
                  int num = 0) {
      return Orbis::Config::RogueSkillTemplate{.ID = static_cast<int>(type),
                                               .SkillType = tags,
                                               .ReachWeight = 1,
                                               .RepeatMax = repeat,
                                               .EffectLevel = effect,
                                               .DependType = depends,
                                               .DependNum = num};
    };
    Orbis::Config::RogueSkillTemplateManager::Instance().Init(
        {row(COMBO_BOMB, "combo", 1, 5), row(COMBO_MASTER, "master", 1, 1), row(DESTORY_RED_BOMB, "red", 2, 0.2),
         row(SHOOT_RED_BOMB, "red", 1, 0.4), row(CHANCE_RED, "", 1, 0.1), row(RED_MASTER, "master", 1, 1, "red", 2),
         row(DOWN_PROOF, "", 1, 5)});
    skills.Init();
  }
  int Hits(const std::function<bool()>& tried) {
    int hits = 0;
    for (int i = 0; i < 10000; ++i) hits += tried();
    return hits;
  }

  RogueSkills skills;
};

TEST_F(TowerSkills, AnOfferDrawsDifferentOnesAndTheRestWhenFewAreLeft) {
  std::set<RogueSkillType> seen;
  for (int i = 0; i < 200; ++i) {
    Skills offer = TypesOf(skills.CheckRogueSkillReach());
    ASSERT_EQ(std::set(offer.begin(), offer.end()).size(), 3u);
    seen.insert(offer.begin(), offer.end());
  }
  EXPECT_EQ(seen.size(), 6u) << "all but what waits for two reds";
  for (RogueSkillType type : {COMBO_BOMB, COMBO_MASTER, DOWN_PROOF, CHANCE_RED}) skills.ReachRogueSkill(type);
  EXPECT_EQ(TypesOf(skills.CheckRogueSkillReach()), (Skills{DESTORY_RED_BOMB, SHOOT_RED_BOMB}));
}

TEST_F(TowerSkills, SomeWaitForOthersAndAreGoneOnceTaken) {
  skills.chooseSkillChance = 5;
  skills.ReachRogueSkill(DESTORY_RED_BOMB);
  skills.ReachRogueSkill(DESTORY_RED_BOMB);
  EXPECT_FALSE(skills.reachLeft.contains(DESTORY_RED_BOMB)) << "it can be taken twice";
  EXPECT_FLOAT_EQ(skills.GetSkillEffect(DESTORY_RED_BOMB), 0.4f);
  EXPECT_FALSE(skills.reachLeft.contains(RED_MASTER)) << "one kind of red counts once";
  skills.ReachRogueSkill(SHOOT_RED_BOMB);
  EXPECT_TRUE(skills.reachLeft.contains(RED_MASTER));
  skills.ReachRogueSkill(RED_MASTER);
  skills.ReachRogueSkill(CHANCE_RED);
  EXPECT_FALSE(skills.reachLeft.contains(RED_MASTER)) << "it doesn't come again";
  EXPECT_EQ(skills.chooseSkillChance, 0);
}

TEST_F(TowerSkills, ChanceAddsItsColoursLuckAndTheTalent) {
  auto pops = [this] { return skills.IsTriggered(ItemColor::RED, false); };
  EXPECT_EQ(Hits(pops), 0);
  skills.ReachRogueSkill(CHANCE_RED);
  EXPECT_EQ(Hits(pops), 0) << "luck alone does nothing";
  skills.ReachRogueSkill(DESTORY_RED_BOMB);
  skills.destroyChanceBuff = 1.5;
  EXPECT_NEAR(Hits(pops), 4500, 250);
  EXPECT_EQ(Hits([this] { return skills.IsTriggered(ItemColor::RED, true); }), 0);
  EXPECT_EQ(Hits([this] { return skills.IsTriggered(ItemColor::BLUE, false); }), 0);
  EXPECT_FALSE(skills.IsTriggered(ItemColor::Unbreakable, false));
}

TEST_F(TowerSkills, CountsOfHitsAndTurns) {
  auto props = [this](int hits) {
    skills.queueProps.clear();
    for (int combo = 0; combo <= hits; ++combo) skills.TriggerComboCheck(combo);
    return skills.queueProps.size();
  };
  EXPECT_EQ(props(15), 0u);
  skills.ReachRogueSkill(COMBO_BOMB);
  EXPECT_EQ(props(15), 3u);
  skills.ReachRogueSkill(COMBO_MASTER);
  EXPECT_EQ(props(12), 3u);
  EXPECT_FALSE(skills.CheckDownProof(5));
  skills.ReachRogueSkill(DOWN_PROOF);
  EXPECT_TRUE(skills.CheckDownProof(5));
  EXPECT_FALSE(skills.CheckDownProof(6));
}

TEST(TowerTalents, ChangeARunFromItsBeginning) {
  using Row = Orbis::Config::RogueTalentTemplate;
  auto row = [id = 0](int level, const char* type, double effect) mutable {
    return Row{.TalentId = ++id, .TalentLevel = level, .SkillType = type, .EffectLevel = effect};
  };
  Orbis::Config::RogueTalentTemplateManager::Instance().Init(
      {row(1, "HP_ADD_NUM", 15), row(2, "HP_ADD_NUM", 5), row(3, "EXTRA_TOKEN", 10), row(4, "DEFEND_NORMAL", 2),
       row(5, "HP_ADD_NUM", 100), row(5, "HP_ADD_PERCENT", 1.1), row(10, "MORE_SKILL_NUM", 1)});
  Preferences::SetInt("Rogue_Normal_TalentLevel", 4);
  Preferences::SetInt("Rogue_Special_TalentLevel", 5);
  RogueRun run;
  run.UseTalents(RogueTalents::Owned());
  EXPECT_EQ(run.player.maxHp, 132);
  EXPECT_EQ(run.player.nowHp, 132);
  EXPECT_EQ(run.player.normalBallDefend, 2);
  EXPECT_EQ(run.tokens, 10);
  EXPECT_EQ(run.skills.skillChooseNum, 3);
}

TEST(TowerTalents, HealAndProtectByCounts) {
  using enum RogueTalentType;
  RogueTalents talents{.active = {{DESTROY_TEN_HEAL, 3}, {COMBO_PROTECT, 20}}};
  auto healedAt = [&] {
    for (int bubble = 1;; ++bubble) {
      if (int heal = talents.HasDestroyBall()) return std::pair(bubble, heal);
    }
  };
  EXPECT_EQ(healedAt(), std::pair(11, 3));
  EXPECT_EQ(healedAt(), std::pair(10, 3));
  talents.destroyBallCount = 0;
  talents.active[DOUBLE_DESTROY] = 1;
  EXPECT_EQ(healedAt(), std::pair(6, 3));
  EXPECT_EQ(talents.destroyBallCount, 2);

  RoguePlayerData player;
  for (int combo : {0, 14}) talents.TriggerComboCheck(combo, player);
  EXPECT_EQ(player.tempShield, 0);
  talents.TriggerComboCheck(30, player);
  EXPECT_EQ(player.tempShield, 20);
}

}  // namespace
