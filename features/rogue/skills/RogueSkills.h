// The skills of one run as plain data, without objects: what is owned, what the next choice draws from, and what chance
// and combos make of it.
#pragma once

#include <map>
#include <span>
#include <vector>

#include "features/rogue/RogueSkillData.h"
#include "level/plan/PropType.h"

enum class ItemColor : int;

struct RogueSkills {
  std::map<RogueSkillType, int> owned;      // how often each was taken
  std::map<RogueSkillType, int> reachLeft;  // how often each can still be offered
  int skillChooseNum = 3;                   // offered at once
  int chooseSkillChance = 0;                // choices earned and not yet made
  float doubleSkillGetChance = 0;           // that an apple brings a second choice
  float shootChanceBuff = 1, destroyChanceBuff = 1;
  std::vector<PropType> queueProps;  // earned by combos, handed out one a turn

  // ----- the choice
  void Init();                                               // offers what depends on nothing
  std::vector<RogueSkillData> CheckRogueSkillReach() const;  // draws an offer; empty when nothing is left
  void ReachRogueSkill(RogueSkillType type);
  void AppleTaken();

  // ----- what they do
  bool IsSkillReached(RogueSkillType type) const { return owned.contains(type); }
  float GetSkillEffect(RogueSkillType type) const;  // of all times that it was taken; 0 without it
  bool CheckChanceAvaliable(float baseChanceBuff, RogueSkillType baseSkill,
                            std::span<const RogueSkillType> effectSkills) const;
  void TriggerComboCheck(int comboNum);
  bool CheckDownProof(int totalCount) const;  // this turn's end puts off a push

  // What a bubble's colour may set off, when a shot has landed or a bubble was destroyed.
  struct Effect {
    RogueSkillType shoot, destroy, chance, master;
  };
  static const Effect* EffectOf(ItemColor color);  // null for what isn't one of the five
  bool IsTriggered(ItemColor color, bool isShot) const;
};
