#include "features/rogue/rules/RogueRun.h"

#include <algorithm>

#include "foundation/data/TimeNumArrayUtil.h"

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

float RogueTalents::GetFloatValue(RogueTalentType type) const {
  auto found = active.find(type);
  return found == active.end() ? 0 : found->second;
}

bool RogueTalents::TryTriggerToughness() {
  if (GetIntValue(RogueTalentType::TOUGHNESS) < 1) return false;
  active.erase(RogueTalentType::TOUGHNESS);
  hasActiveToughness = true;
  return true;
}

bool RogueTalents::TryTriggerLuckyToughness() {
  if (!hasActiveToughness || !TimeNumArrayUtil::CheckChance(GetFloatValue(RogueTalentType::LUCKY_TOUGHNESS)))
    return false;
  hasActiveToughness = false;
  return true;
}

void RogueRun::PlayerHeal(int healNum) {
  int half = player.maxHp / 2, healed = player.nowHp + healNum;
  if (player.nowHp >= half || healed <= half) {
    player.nowHp = std::min(healed, player.maxHp);
  } else if (talents.TryTriggerLuckyToughness()) {
    player.nowHp = player.maxHp;
  }
}
