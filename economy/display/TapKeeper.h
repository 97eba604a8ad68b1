// On the backdrop of rewards, which takes the touches while they fly. A tap ends that, and isn't lost: it is done on
// the screen below, if what was tapped is still there then.
#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Pointers.h"

class TapKeeper : public Component, public ClickHandler {
 public:
  void OnPointerClick(const PointerEvent& event) override;
  void OnDisable() override;

 private:
  Ref<Object> tapped_;
  Vec2 place_;
};
