// What a spider looks like: it sits on its web, with a thread to each neighbour. What it does stands in Spiders.cpp.
#pragma once

#include "engine/objects/Object.h"

class Ball;

class SpyderManager : public Component {
 public:
  Ref<Object> up_left, up_right, left, right, down_left, down_right;  // the threads
  FIELDS(SpyderManager, up_left, up_right, left, right, down_left, down_right)

  void GetRoundBall();  // shows the threads that hold; it goes when its bubble has left the cell

  void OnStart() override;
  void Frame() override { GetRoundBall(); }
  void OnDisable() override;

 private:
  Ref<Ball> ball;
};
