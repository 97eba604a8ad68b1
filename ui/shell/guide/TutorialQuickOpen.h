// On a button that shows a character that can be won: opens its preview.
#pragma once

#include "engine/core/Question.h"
#include "engine/objects/Object.h"

class TutorialQuickOpen : public Component {
 public:
  // The wardrobe fills its panel "PreviewCharacterPanel". While nobody answers, nothing opens.
  static inline Question<void(Object& panel, int row)> initToTarget;

  int openLock = 0;  // the character's row in its table
  FIELDS(TutorialQuickOpen, openLock)
  METHODS(TutorialQuickOpen, Trigger)

  void Trigger();
};
