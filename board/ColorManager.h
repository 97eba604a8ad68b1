// Gives a bubble the plain look of a colour.
#pragma once

#include "board/ItemColor.h"

class Ball;

class ColorManager {
 public:
  static void SetColor(Ball& ball, ItemColor color);
};
