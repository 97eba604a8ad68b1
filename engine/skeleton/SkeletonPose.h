// How the bones and slots of a skeleton stand at one moment, against their setup pose.
#pragma once

#include <string>
#include <vector>

#include "engine/skeleton/SkeletonData.h"

// From the space of a bone or a picture to that of what it hangs on.
Affine LocalPlace(double x, double y, double angle, double scaleX, double scaleY);

struct BoneChange {
  double x = 0, y = 0, angle = 0, scaleX = 1, scaleY = 1;
};
struct SlotChange {
  const std::string* picture = nullptr;  // none: that of the setup pose
  Color color;
};

struct SkeletonPose {
  std::vector<BoneChange> bones;
  std::vector<SlotChange> slots;

  void Reset(const SkeletonData& data);
  void Add(const SkeletonAnimation& animation, double time);
  // On top of what there is, with a weight from 0 to 1.
  void Sway(const SkeletonAnimation& animation, double time, double weight);
  void BlendFrom(const struct PoseMix& mix);
  // From the bones' spaces to the skeleton's.
  void Place(const SkeletonData& data, std::vector<Affine>& places) const;
};

// The way from one animation's pose into the next, for what one of them changes.
struct PoseMix {
  SkeletonPose from;
  std::vector<char> bones, slots;  // by index: takes part
  double seconds = 0, left = 0;

  void Begin(const SkeletonPose& pose, std::initializer_list<const SkeletonAnimation*> animations, double seconds);
};
