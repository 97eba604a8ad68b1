// Shows a word of praise after a big clear.
#pragma once

#include "engine/objects/Object.h"

class Perfect : public Component {
 public:
  void ShowEncourage() {}
};
