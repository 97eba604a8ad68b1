// What the panels of a level share: closing, and the ways on from there.
#pragma once

#include "engine/objects/Object.h"

class AnimationManager : public Component {
 public:
  bool OnCloseIsDestroy = true;  // else closing only hides the panel
  FIELDS(AnimationManager, OnCloseIsDestroy)
  METHODS(AnimationManager, Close, GoToMap, ReStartGame, PlayNextLevel, GiveUp, Resume)

  void Close();
  void GoToMap();
  void ReStartGame();
  void PlayNextLevel();
  void GiveUp();  // ends a level that is out of moves or paused
  void Resume();  // from the pause, into the state that held before it

  static void LeaveForMap();
  static void LoadLevel(int level);

 private:
  void CloseAnd(std::function<void()> then);
  bool closing = false;
};
