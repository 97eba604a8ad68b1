// What is offered before a hard level. Here the beginner's package, once; the posts have others.
#pragma once

#include <optional>
#include <string>

#include "engine/core/Question.h"

class LevelPushPackManager {
 public:
  static inline Question<std::optional<std::string>()> bundle;  // of its panel, while somebody brings it

  static bool IsShowPushPack();
  static void OpenLevelPushPack();  // the level's own panel follows on every path

  // Each of the player's levels gets but one offer, whosever it is.
  static bool MayOffer();
  static void NoteOffered(const std::string& offer);
};
