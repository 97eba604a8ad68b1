/*
 * Keeps the skill state of a run and answers what it sets off. An apple earns choices,
 * CheckRogueSkillReach draws an offer from reachLeft, and ReachRogueSkill books the skill taken,
 * which may open others that depend on it. The effects then read `owned`: a skill's strength is
 * its table value times how often it was taken, and it serves either as a chance or as an interval
 * to count by.
 */
#include "features/rogue/skills/RogueSkills.h"

#include <algorithm>

#include "features/rogue/tables/RogueTables.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/plain/ItemColor.h"
#include "level/plan/Chance.h"

using enum RogueSkillType;

namespace {

std::vector<RogueSkillData> AllSkills() { return Orbis::Config::RogueSkillTemplateManager::Instance().LoadData(); }

// An interval of 0 stands for a skill that isn't there; it must be ruled out before the modulo. A
// count of 0 would otherwise pass as a multiple of everything.
bool IsMultiple(int count, int interval) { return interval != 0 && count != 0 && count % interval == 0; }

// Of the skills that are owned, however often each was taken.
bool IsTargetSkillNowAble(const RogueSkillData& target, const std::map<RogueSkillType, int>& owned,
                          const std::vector<RogueSkillData>& all) {
  return std::ranges::count_if(all, [&](const RogueSkillData& skill) {
           return owned.contains(skill.type) && skill.IsTargetSkillDepend(target.dependType);
         }) >= target.dependNum;
}

}  // namespace

// ----- the choice

void RogueSkills::Init() {
  for (const RogueSkillData& skill : AllSkills()) {
    if (!skill.HasDepend()) reachLeft[skill.type] = skill.heapNum;
  }
}

// Drawing uses nothing up: the counts change when a skill is taken. The weights are built in the
// order of `able`, so the drawn indexes fit both lists.
std::vector<RogueSkillData> RogueSkills::CheckRogueSkillReach() const {
  std::vector<RogueSkillData> able = AllSkills(), offer;
  std::erase_if(able, [this](const RogueSkillData& skill) { return !reachLeft.contains(skill.type); });
  std::vector<float> weights;
  for (const RogueSkillData& skill : able) weights.push_back(skill.reachChance);
  for (int index : TimeNumArrayUtil::RandomChanceArray(skillChooseNum, weights, chance)) offer.push_back(able[index]);
  return offer;
}

void RogueSkills::ReachRogueSkill(RogueSkillType type) {
  // A skill with 3 left stays on offer through two more takings and drops out with the third.
  if (auto left = reachLeft.find(type); left != reachLeft.end() && --left->second < 1) reachLeft.erase(left);
  std::vector<RogueSkillData> all = AllSkills();
  std::map<RogueSkillType, int> before = owned;
  ++owned[type];
  for (const RogueSkillData& skill : all) {
    // Opens a dependent skill just at the taking that fulfils its condition. If it needs 2
    // matching skills, the second one opens it; a third must not, or a count already partly used
    // would be filled up again.
    if (skill.HasDepend() && !IsTargetSkillNowAble(skill, before, all) && IsTargetSkillNowAble(skill, owned, all))
      reachLeft[skill.type] = skill.heapNum;
  }
  --chooseSkillChance;
}

void RogueSkills::AppleTaken() {
  chooseSkillChance += TimeNumArrayUtil::CheckChance(doubleSkillGetChance, chance) ? 2 : 1;
}

// ----- what they do

float RogueSkills::GetSkillEffect(RogueSkillType type) const {
  // Looked up with find, because operator[] would add an entry and make the skill count as owned.
  auto taken = owned.find(type);
  if (taken == owned.end()) return 0;
  auto* row = Orbis::Config::RogueSkillTemplateManager::Instance().GetRogueSkillTemplate(static_cast<int>(type));
  return row ? static_cast<float>(row->EffectLevel) * taken->second : 0;
}

bool RogueSkills::CheckChanceAvaliable(float baseChanceBuff, RogueSkillType baseSkill,
                                       std::span<const RogueSkillType> effectSkills) const {
  if (!IsSkillReached(baseSkill)) return false;
  // The further skills add to the base rate before the buff multiplies the sum: 0.2 and 0.1 with a
  // buff of 1.5 give 0.45. Without the base skill they do nothing.
  float rate = GetSkillEffect(baseSkill);
  for (RogueSkillType skill : effectSkills) rate += GetSkillEffect(skill);
  return TimeNumArrayUtil::CheckChance(rate * baseChanceBuff, chance);
}

void RogueSkills::TriggerComboCheck(int comboNum) {
  using enum PropType;
  constexpr std::pair<RogueSkillType, PropType> kProps[] = {{COMBO_BOMB, BombBallBoost},
                                                            {COMBO_WILD, WildCardBallBoost},
                                                            {COMBO_STRAIGHT, StraightShockBallBoost},
                                                            {COMBO_LINE, LineEliminationBallBoost}};
  // The master shortens each interval by one: an effect of 5 fires at combos 4, 8 and 12. One
  // combo can queue several props when it fits several intervals.
  int delta = IsSkillReached(COMBO_MASTER) ? -1 : 0;
  for (auto [skill, prop] : kProps) {
    if (IsSkillReached(skill) && IsMultiple(comboNum, static_cast<int>(GetSkillEffect(skill)) + delta))
      queueProps.push_back(prop);
  }
}

bool RogueSkills::CheckDownProof(int totalCount) const {
  // Needs no test for ownership: without the skill the effect is 0, which IsMultiple refuses.
  return IsMultiple(totalCount, static_cast<int>(GetSkillEffect(DOWN_PROOF)));
}

const RogueSkills::Effect* RogueSkills::EffectOf(ItemColor color) {
  static constexpr std::pair<ItemColor, Effect> kEffects[] = {
      {ItemColor::BLUE, {SHOOT_BLUE_ELF, DESTORY_BLUE_ELF, CHANCE_BLUE, BLUE_MASTER}},
      {ItemColor::GREEN, {SHOOT_GREEN_FIREWORK, DESTORY_GREEN_FIREWORK, CHANCE_GREEN, GREEN_MASTER}},
      {ItemColor::RED, {SHOOT_RED_BOMB, DESTORY_RED_BOMB, CHANCE_RED, RED_MASTER}},
      {ItemColor::VIOLET, {SHOOT_VIOLET_ARROW, DESTORY_VIOLET_ARROW, CHANCE_VIOLET, VIOLET_MASTER}},
      {ItemColor::YELLOW, {SHOOT_YELLOW_GOLD, DESTORY_YELLOW_GOLD, CHANCE_YELLOW, YELLOW_MASTER}}};
  // The result points into the static table, so callers may keep it.
  auto found = std::ranges::find(kEffects, color, &std::pair<ItemColor, Effect>::first);
  return found == std::end(kEffects) ? nullptr : &found->second;
}

bool RogueSkills::IsTriggered(ItemColor color, bool isShot) const {
  const Effect* effect = EffectOf(color);
  // The colour's chance skill raises both kinds of trigger, but sets off nothing unless the
  // matching shoot or destroy skill is owned.
  return effect && CheckChanceAvaliable(isShot ? shootChanceBuff : destroyChanceBuff,
                                        isShot ? effect->shoot : effect->destroy, {&effect->chance, 1});
}
