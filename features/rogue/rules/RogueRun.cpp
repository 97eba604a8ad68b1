#include "features/rogue/rules/RogueRun.h"

#include <algorithm>

int RoguePlayerData::HasBeenHitChange(int originDamage, bool isSpecial) {
  int damage = originDamage - (isSpecial ? specialBallDefend : normalBallDefend) - tempShield;
  if (damage <= 0) return 0;
  // What is left of the blow has to break the shield too.
  if (damage >= tempShield) {
    damage -= tempShield;
    tempShield = 0;
  } else {
    damage = 0;
    if (isFragileShield) tempShield = 0;
  }
  nowHp = std::max(nowHp - damage, lifeLockTurns > 0 ? 1 : 0);
  return damage;
}

void RogueRun::UseTalents(const RogueTalents& owned) {
  using enum RogueTalentType;
  talents = owned;
  talents.PlayerDataActive(player);
  player.Reborn(false);
  tokens += talents.GetIntValue(EXTRA_TOKEN);
  skills.chooseSkillChance = talents.GetIntValue(EXTRA_SKILL);
  skills.skillChooseNum += talents.GetIntValue(MORE_SKILL_NUM);
  skills.doubleSkillGetChance += talents.GetFloatValue(LUCKY_EXTRA_SKILL);
  skills.shootChanceBuff += talents.GetFloatValue(LUCKY_SHOOT);
  skills.destroyChanceBuff += talents.GetFloatValue(LUCKY_DESTROY);
}

void RogueRun::PlayerHeal(int healNum) {
  int half = player.maxHp / 2, healed = player.nowHp + healNum;
  if (player.nowHp >= half || healed <= half) {
    player.nowHp = std::min(healed, player.maxHp);
  } else if (talents.TryTriggerLuckyToughness()) {
    player.nowHp = player.maxHp;
  }
}
