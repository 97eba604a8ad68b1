// Adds what is earned to the level's score and shows it as a number where it was earned.
#pragma once

#include "engine/objects/Template.h"
#include "foundation/runtime/Singletons.h"

class PopupScoreInfo;

class GameScoreSystem : public ComponentSingleton<GameScoreSystem> {
 public:
  std::vector<Ref<PopupScoreInfo>> popUpScoreInfo;  // numbers that fade together

  void PopupScore(int value, Vec3 position, const Asset<Template>& number, bool isWin);
  void FadePopupTexts();  // the numbers on screen, once at a time

 private:
  Routine Fade();
  RoutineHandle fading;
};
