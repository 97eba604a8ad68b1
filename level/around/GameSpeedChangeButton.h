// Lets the player choose how fast the game runs while bubbles fly and fall, and shows the choice.
#pragma once

#include <array>

#include "engine/objects/Object.h"

class Text;

class GameSpeedChangeButton : public Component {
 public:
  Ref<Text> showText;
  FIELDS(GameSpeedChangeButton, showText)
  METHODS(GameSpeedChangeButton, OnClickChange)

  static float GetLocalGameSpeed();
  void OnClickChange();

  void OnEnable() override { ShowSpeed(); }
  void OnDisable() override;

 private:
  static constexpr std::array speedAble{1.f, 1.25f, 1.5f};  // the last one comes only from the remote settings
  static constexpr std::array speedAbleString{"x1", "x2", "x3"};
  static constexpr int kOffered = 2;
  static int Index(int other);  // of the present speed among those offered; else that answer
  void ShowSpeed();
  bool needLog = false;
};
