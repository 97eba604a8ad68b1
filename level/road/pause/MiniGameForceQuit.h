// On the button that leaves a mini-game before its end. The game then counts as played.
#pragma once

#include <string>

#include "engine/objects/Object.h"

class MiniGameForceQuit : public Component {
 public:
  std::string showContext;  // the term of the question
  std::string endProcessName;
  OptionalRef<Object> destroyTarget;
  int gameType = 0;  // 1 the pinata, else the castle battle
  FIELDS(MiniGameForceQuit, showContext, endProcessName, destroyTarget, gameType)
  METHODS(MiniGameForceQuit, OnForceQuitClick)

  void OnForceQuitClick();
  void SetGameComplete();

  void OnStart() override;

 private:
  void Leave();
};
