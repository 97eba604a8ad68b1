// Keeps its object at a bone of a skeleton, as an effect at a hand.
#pragma once

#include "engine/objects/Component.h"

class Skeleton;

class BoneFollower : public Component {
 public:
  OptionalRef<Skeleton> skeleton;  // none: the nearest above
  std::string bone;
  bool turns = true;  // with the bone
  FIELDS(BoneFollower, skeleton, bone, turns)

  void OnEnable() override;
  void LateFrame() override;
};
