// On a button that takes something. It can be pressed once it has lain open long enough to be read: an earlier tap was
// meant for what lay there before.
#pragma once

#include "engine/objects/Object.h"

class Unhurried : public Component {
 public:
  void OnEnable() override;
  void Frame() override;

 private:
  double openSince_ = 0;  // in real time
};
