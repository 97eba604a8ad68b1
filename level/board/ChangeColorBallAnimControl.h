// On the figure of a bubble that changes colours: lets it rest.
#pragma once

#include "engine/objects/Object.h"
#include "engine/skeleton/Skeleton.h"

class ChangeColorBallAnimControl : public Component {
 public:
  METHODS(ChangeColorBallAnimControl, PlaySkeAnim)

  void Wake() override { ani = object->Get<Skeleton>(); }
  void PlaySkeAnim() {
    if (ani) ani->Play("idle", true);
  }

 private:
  Ref<Skeleton> ani;
};
