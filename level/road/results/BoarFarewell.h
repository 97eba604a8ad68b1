// The golden boar's farewell at a level's end. Who waits for it goes on when it is over, or when the player skips it.
// The piggy bank's boar derives from it.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Question.h"
#include "engine/objects/Component.h"

class BoarFarewell : public Component {
 public:
  // That its template "Gullinbursti" lies in; none while it stays away.
  static inline Question<std::optional<std::string>()> bundle;

  virtual Routine GullinburstiShowOut(bool isCanSkip, std::function<void()> skipAction) = 0;
};
