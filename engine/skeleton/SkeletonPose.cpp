/*
 * Computes how a skeleton stands at one moment, as changes against its setup pose. Reset sizes the
 * pose and clears it, Add writes an animation's key frames into it, Sway lays another over that,
 * BlendFrom eases over from an earlier pose, and Place turns the result into transforms. Indexes
 * aren't checked, so pose, animation and mix must belong to the same skeleton data.
 */
#include "engine/skeleton/SkeletonPose.h"

#include <cmath>

namespace {

// Without key frames the value keeps what it had, so an animation touches only what it has frames
// for.
void Read(const KeyFrames& frames, double time, double& value) {
  if (!frames.IsEmpty()) value = frames.At(time);
}

}  // namespace

// Scales first, then turns, then moves. Angle 90 with scales 2 and 1 gives 0, 2, -1, 0: the x axis
// lies along y, twice as long.
Affine LocalPlace(double x, double y, double angle, double scaleX, double scaleY) {
  double turn = angle * kPi / 180, cosine = std::cos(turn), sine = std::sin(turn);
  return {cosine * scaleX, sine * scaleX, -sine * scaleY, cosine * scaleY, x, y};
}

void SkeletonPose::Reset(const SkeletonData& data) {
  bones.assign(data.bones.size(), {});
  slots.assign(data.slots.size(), {});
}

void SkeletonPose::Add(const SkeletonAnimation& animation, double time) {
  for (const auto& [index, frames] : animation.moved) {
    BoneChange& bone = bones[index];
    Read(frames->x, time, bone.x);
    Read(frames->y, time, bone.y);
    Read(frames->angle, time, bone.angle);
    // The common scale is a factor for the single ones: scale 2 with scaleX 0.5 gives 1 across and
    // 2 upwards.
    double both = 1;
    Read(frames->scale, time, both);
    if (!frames->scale.IsEmpty()) bone.scaleX = bone.scaleY = both;
    if (!frames->scaleX.IsEmpty()) bone.scaleX = both * frames->scaleX.At(time);
    if (!frames->scaleY.IsEmpty()) bone.scaleY = both * frames->scaleY.At(time);
  }
  for (const auto& [index, frames] : animation.shown) {
    SlotChange& slot = slots[index];
    if (const std::string* picture = frames->picture.At(time)) slot.picture = picture;
    if (!frames->color.IsEmpty()) slot.color = frames->color.At(time);
    // Must follow the colour, whose own alpha it replaces.
    if (!frames->alpha.IsEmpty()) slot.color.a = static_cast<float>(frames->alpha.At(time));
  }
}

void SkeletonPose::Sway(const SkeletonAnimation& animation, double time, double weight) {
  // Read into a neutral pose first, because Add overwrites and would wipe out what is to be
  // swayed.
  SkeletonPose sway;
  sway.bones.resize(bones.size());
  sway.slots.resize(slots.size());
  sway.Add(animation, time);
  for (const auto& [index, frames] : animation.moved) {
    const BoneChange& change = sway.bones[index];
    BoneChange& bone = bones[index];
    bone.x += weight * change.x;
    bone.y += weight * change.y;
    bone.angle += weight * change.angle;
    // Weighs the distance from 1, not the scale itself: 1.2 at weight 0.5 multiplies by 1.1, and
    // weight 0 changes nothing.
    bone.scaleX *= 1 + weight * (change.scaleX - 1);
    bone.scaleY *= 1 + weight * (change.scaleY - 1);
  }
  for (const auto& [index, frames] : animation.shown) {
    if (sway.slots[index].picture) slots[index].picture = sway.slots[index].picture;
    slots[index].color = slots[index].color * sway.slots[index].color;
  }
}

void PoseMix::Begin(const SkeletonPose& pose, std::initializer_list<const SkeletonAnimation*> animations,
                    double length) {
  // A copy, so the pose can be reset and filled anew while the mix runs.
  from = pose;
  seconds = left = length;
  bones.assign(pose.bones.size(), false);
  slots.assign(pose.slots.size(), false);
  for (const SkeletonAnimation* animation : animations) {
    if (!animation) continue;
    for (const auto& [index, frames] : animation->moved) bones[index] = true;
    for (const auto& [index, frames] : animation->shown) slots[index] = true;
  }
}

void SkeletonPose::BlendFrom(const PoseMix& mix) {
  // Starts and ends gently: with 0.09 of 0.12 seconds left, a quarter is gone and part is about
  // 0.16. The mix's length must be above 0, for it divides.
  double gone = 1 - mix.left / mix.seconds, part = gone * gone * (3 - 2 * gone);
  auto blend = [&](double from, double& to) { to = from + (to - from) * part; };
  for (size_t i = 0; i < bones.size(); ++i) {
    if (!mix.bones[i]) continue;
    const BoneChange& from = mix.from.bones[i];
    BoneChange& to = bones[i];
    blend(from.x, to.x);
    blend(from.y, to.y);
    // From 350 to 10 the remainder is 20, so the blend runs from -10 up to 10 and not back through
    // 180.
    blend(to.angle - std::remainder(to.angle - from.angle, 360), to.angle);  // the shortest way
    blend(from.scaleX, to.scaleX);
    blend(from.scaleY, to.scaleY);
  }
  for (size_t i = 0; i < slots.size(); ++i) {
    if (mix.slots[i]) slots[i].color = Blend(mix.from.slots[i].color, slots[i].color, part);
  }
}

void SkeletonPose::Place(const SkeletonData& data, std::vector<Affine>& places) const {
  places.resize(bones.size());
  for (size_t i = 0; i < bones.size(); ++i) {
    const SkeletonBone& bone = data.bones[i];
    const BoneChange& change = bones[i];
    places[i] = LocalPlace(bone.x + change.x, bone.y + change.y, bone.angle + change.angle, bone.scaleX * change.scaleX,
                           bone.scaleY * change.scaleY);
    // The parent's place is already final here, since Resolve lets no bone stand before its
    // parent.
    if (bone.above >= 0) places[i] = places[bone.above] * places[i];
  }
}
