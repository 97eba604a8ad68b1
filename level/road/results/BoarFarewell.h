// The golden boar's farewell at a level's end. Who waits for it goes on when it is over, or when the player skips it.
// The piggy bank's boar derives from it.
#pragma once

#include <functional>

#include "engine/core/Question.h"
#include "engine/objects/Component.h"

class BoarFarewell : public Component {
 public:
  static inline Question<bool()> isPiggyBankFull;  // then it stays away

  virtual Routine GullinburstiShowOut(bool isCanSkip, std::function<void()> skipAction) = 0;
};
