/*
 * Sums the effects of the owned talents by type and applies them to a run. Owned reads the saved
 * ladders once, so later purchases don't reach an existing object. The maximum points and defences
 * are raised through PlayerDataActive, while the other methods answer single events and keep their
 * own progress here.
 */
#include "features/rogue/skills/RogueTalents.h"

#include <utility>

#include "features/rogue/rules/RogueRun.h"
#include "features/rogue/skills/RogueDataModel.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "level/plan/Chance.h"

using enum RogueTalentType;

namespace {
constexpr int kHealsPer = 10;     // destroyed bubbles
constexpr int kShieldEvery = 15;  // hits in a row
}  // namespace

RogueTalents RogueTalents::Owned() {
  RogueTalents talents;
  int previous = 0;
  for (const auto* row : Orbis::Config::RogueTalentTemplateManager::Instance().GetData()) {
    // A row with the same level as the one before it is the special talent: of levels 4, 5, 5 the
    // last is special. Equal levels must therefore stand next to each other.
    bool isSpecial = std::exchange(previous, row->TalentLevel) == row->TalentLevel;
    int owned = isSpecial ? RogueDataModel::specialTalentLevel() : RogueDataModel::normalTalentLevel();
    if (owned >= row->TalentLevel) talents.active[row->Type()] += static_cast<float>(row->EffectLevel);
  }
  return talents;
}

float RogueTalents::GetFloatValue(RogueTalentType type) const {
  auto found = active.find(type);
  return found == active.end() ? 0 : found->second;
}

void RogueTalents::PlayerDataActive(RoguePlayerData& player) const {
  player.maxHp += GetIntValue(HP_ADD_NUM);
  // The flat points are multiplied too: 100 plus 20 with a factor of 1.5 gives 180. Without the
  // contains test a missing talent would multiply by 0.
  if (active.contains(HP_ADD_PERCENT)) player.maxHp = static_cast<int>(GetFloatValue(HP_ADD_PERCENT) * player.maxHp);
  player.normalBallDefend += GetIntValue(DEFEND_NORMAL);
  player.specialBallDefend += GetIntValue(DEFEND_SPECIAL);
}

bool RogueTalents::TryTriggerToughness() {
  if (GetIntValue(TOUGHNESS) < 1) return false;
  active.erase(TOUGHNESS);
  hasActiveToughness = true;
  return true;
}

bool RogueTalents::TryTriggerLuckyToughness() {
  // A failed draw leaves the flag set, so luck can be tried again; a success uses it up.
  if (!hasActiveToughness || !TimeNumArrayUtil::CheckChance(GetFloatValue(LUCKY_TOUGHNESS), chance)) return false;
  hasActiveToughness = false;
  return true;
}

// Only what goes beyond a full ten counts, so the first heal comes one bubble late.
int RogueTalents::HasDestroyBall() {
  destroyBallCount += 1 + GetIntValue(DOUBLE_DESTROY);
  if (destroyBallCount <= kHealsPer) return 0;
  // At 11 this pays one heal and keeps 1, so the next comes ten bubbles later. The division by ten
  // is done in integers, before the multiplication.
  return std::exchange(destroyBallCount, destroyBallCount % kHealsPer) / kHealsPer * GetIntValue(DESTROY_TEN_HEAL);
}

// Sets the shield instead of adding to it, so shields from hits 15 and 30 don't pile up.
void RogueTalents::TriggerComboCheck(int comboNum, RoguePlayerData& player) const {
  if (comboNum != 0 && comboNum % kShieldEvery == 0) player.tempShield = GetIntValue(COMBO_PROTECT);
}
