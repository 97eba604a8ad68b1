// How a wheel's title arrives, by the time of an animation that it follows.
#pragma once

#include "engine/objects/Object.h"

class Skeleton;

enum class TitleCurve { Swing, FoodSwing, Pop3, Pop5 };

struct TitlePose {
  Vec3 scale{1, 1, 1};
  double angle = 0;  // of its pivot
};
TitlePose TitlePoseAt(TitleCurve curve, double time);

// Shows the title, and ends when the animation on the first track stands still.
Routine FollowTitle(TitleCurve curve, Ref<Skeleton> sync, Ref<Object> pivot, Ref<Object> title);
void FadeTitle(Object& title, double alpha, double seconds);
