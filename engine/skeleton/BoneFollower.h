// Keeps its object at a bone of a skeleton.
#pragma once

#include "engine/objects/Component.h"

class Skeleton;

class BoneFollower : public Component {
 public:
  OptionalRef<Skeleton> skeleton;  // none: the nearest above
  std::string bone;
  bool turns = true;    // with the bone
  bool scales = false;  // with the bone's scale against its setup pose
  FIELDS(BoneFollower, skeleton, bone, turns, scales)

  void OnEnable() override;
  void LateFrame() override;
};
