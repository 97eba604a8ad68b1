// Says at a level's start which one it is and what it asks for, then goes away. Before a lesson it stays until that
// comes: without it the board looks as if one could shoot.
#pragma once

#include "engine/objects/Object.h"

class LocalizedText;

class PrePlayBanner : public Component {
 public:
  Ref<LocalizedText> level;
  OptionalRef<LocalizedText> goal;  // none: its text says what this kind of level asks for
  double seconds = 1.6;
  FIELDS(PrePlayBanner, level, goal, seconds)

  void OnStart() override;
  Routine Leave();

  bool isBeforeLesson = false;
};
