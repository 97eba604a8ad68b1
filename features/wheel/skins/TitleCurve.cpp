#include "features/wheel/skins/TitleCurve.h"

#include <algorithm>
#include <span>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"

namespace {

struct Key {
  double time, width;
};
constexpr Key kPop3[]{{0.76666665, 0}, {1.0333333, 1.18}, {1.2333333, 0.95}, {1.3333334, 1}};
constexpr Key kPop5[]{{1.1666666, 0}, {1.3666667, 1.3},  {1.5333333, 0.7},
                      {1.7, 1.15},    {1.8333333, 0.85}, {1.9333333, 1}};
constexpr double kSwingsFrom = 170;  // degrees

TitlePose Pop(std::span<const Key> keys, double time) {
  auto next = std::ranges::lower_bound(keys, time, {}, &Key::time);
  if (next == keys.begin()) return {{0, 1, 1}};
  if (next == keys.end()) return {};
  const Key& last = next[-1];
  return {{last.width + (next->width - last.width) * (time - last.time) / (next->time - last.time), 1, 1}};
}

double SpecialMath(double x) { return ((1.0155289 * x - 2.2347379) * x + 2.2204273) * x - 0.0012181934; }

TitlePose Swing(double start, double seconds, double time) {
  double part = std::clamp((time - start) / seconds, 0.0, 1.0);
  return {{part, part, part}, kSwingsFrom * (1 - std::clamp(SpecialMath(part), 0.0, 1.0))};
}

}  // namespace

TitlePose TitlePoseAt(TitleCurve curve, double time) {
  if (curve == TitleCurve::Swing) return Swing(0.76666665, 0.56666636, time);
  if (curve == TitleCurve::FoodSwing) return Swing(0.1667, 0.5666, time);
  return curve == TitleCurve::Pop3 ? Pop(kPop3, time) : Pop(kPop5, time);
}

Routine FollowTitle(TitleCurve curve, Ref<Skeleton> sync, Ref<Object> pivot, Ref<Object> title) {
  auto show = [&](const TitlePose& pose) {
    title->SetLocalScale(pose.scale);
    pivot->SetLocalAngles({0, 0, pose.angle});
  };
  title->SetActive(true);
  FadeTitle(*title, 1, 0.01);
  for (TrackRef track = sync->Current(); track && !track.IsOver();) {
    show(TitlePoseAt(curve, track->AnimationTime()));
    co_await NextFrame();
  }
  show({});
}

void FadeTitle(Object& title, double alpha, double seconds) { FadeTo(&title.GetOrAdd<AlphaGroup>(), alpha, seconds); }
