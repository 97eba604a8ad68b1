// Gives a bubble the plain look of a colour: any bubble, or the one it sits on.
#pragma once

#include "foundation/plain/ItemColor.h"
#include "foundation/runtime/Singletons.h"

class Ball;

class ColorManager : public ComponentSingleton<ColorManager> {
 public:
  static void SetColor(Ball& ball, ItemColor color);

  // Nothing in the game calls these.
  void SetColor(int);  // the picture of its kind, whatever the number
  void ChangeRandomColor();
};
