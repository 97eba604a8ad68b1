// Lets a band of light sweep over the picture beside it now and then; not over a button that can't be used.
#pragma once

#include "engine/objects/Component.h"

class Shine : public Component {
 public:
  double every = 2.8;  // seconds
  FIELDS(Shine, every)

  void OnEnable() override { time_ = 0; }
  void OnDisable() override;
  void Frame() override;

 private:
  double time_ = 0;
};
