// A skill as a run offers it.
#pragma once

#include <string>
#include <string_view>

#include "features/rogue/RogueSkillType.h"

struct RogueSkillData {
  std::string skillName;
  RogueSkillType type = RogueSkillType::None;
  std::string tagTypes;
  int heapNum = 0;         // how often it can be taken
  float reachChance = 0;   // its weight in an offer
  float effectLevel = 0;   // each time it is taken
  std::string dependType;  // offered once so many skills with this tag are owned
  int dependNum = 0;

  bool HasDepend() const { return !dependType.empty() && dependNum != 0; }
  bool IsTargetSkillDepend(std::string_view check) const {
    return !tagTypes.empty() && tagTypes.find(check) != std::string::npos;
  }
};
