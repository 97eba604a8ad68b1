// Nothing in a panel or page can be pressed while this lives. It also ends with a routine that is cut short.
#pragma once

#include "engine/objects/Object.h"
#include "engine/ui/AlphaGroup.h"

class Numbness {
 public:
  explicit Numbness(Object& panel) : group(panel.GetOrAdd<AlphaGroup>()) { group->interactive = false; }
  ~Numbness() {
    if (group) group->interactive = true;
  }
  Numbness(const Numbness&) = delete;
  Numbness& operator=(const Numbness&) = delete;

 private:
  Ref<AlphaGroup> group;
};
