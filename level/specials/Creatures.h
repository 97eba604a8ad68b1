// The flight of a freed creature or bat bubble to the cell where it settles. All else stands in Creatures.cpp.
#pragma once

#include "engine/objects/Object.h"
#include "level/board/Square.h"

class Ball;

class CubBallFly : public Component {
 public:
  Ref<Square> target;
  double speed = 1.4;     // units a second
  bool isfly = false;     // freed
  bool flybegin = false;  // on its way to the target

  void BeginFly();
  void Stop();  // the cell that it had reserved is free again

  void OnDisable() override;
  void Frame() override;

 private:
  void Land(Ball& ball);
};
