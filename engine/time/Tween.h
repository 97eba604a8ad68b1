// Changes over time: moves, turns, fades, and any value. They run on scaled time.
//
//   MoveTo(star, place, 0.4).SetEase(Ease::OutBack).OnDone([=] { ... });
//   Sequence().Append(ScaleTo(star, 1.2, 0.1)).Append(ScaleTo(star, 1, 0.1)).Wait(0.5).Call(next);
//
// Unless killed or orphaned a tween always completes, also without a window. Killing neither completes nor calls back.
// Hiding the target doesn't stop it; destroying the target ends it silently, and so it is with a target that is none
// from the start. Of two tweens on one property the later wins; both complete.
#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "engine/time/Ease.h"

class Component;
class Object;
struct TweenState;

// A handle; copies mean the same tween. An empty one is over.
class Tween {
 public:
  Tween() = default;
  explicit Tween(std::shared_ptr<TweenState> state) : state_(std::move(state)) {}

  Tween& SetEase(Ease ease);
  Tween& SetDelay(double seconds);
  // Starts again at the end, `times` in all, for ever with -1; back and forth when asked.
  Tween& SetLoops(int times, bool backAndForth = false);
  // Calls add up. One that names an owner is dropped once that has gone, so it may capture `this`.
  Tween& OnDone(std::function<void()> call);
  Tween& OnDone(const Referable* owner, std::function<void()> call);

  bool IsOver() const;  // done, killed or orphaned
  void Kill();
  void Complete();  // at once, with its calls; not for endless ones

  std::shared_ptr<TweenState> State() const { return state_; }

 protected:
  std::shared_ptr<TweenState> state_;
};

// One that loops ends, without a call, once every target in it has gone or had its tweens killed; an endless one
// without any target ends with the scene. Each round begins as the first did. On the way back it retraces and makes no
// calls.
class Sequence : public Tween {
 public:
  Sequence();
  explicit Sequence(const Referable* target);  // ends with the target and its KillTweens, so its calls may capture it
  Sequence& Append(Tween tween);               // after all before it
  Sequence& Join(Tween tween);                 // together with the one appended last
  Sequence& Insert(double at, Tween tween);    // at its own time
  Sequence& Wait(double seconds);
  Sequence& Call(std::function<void()> call);
  Sequence& Call(const Referable* owner, std::function<void()> call);
};

// The general form: `begin` is asked when the change starts and answers what to do at each part (0 to 1) of the way.
Tween Change(const Referable* target, std::string_view property, double seconds,
             std::function<std::function<void(double)>()> begin);
// A value on its way, without a target to outlive.
Tween ValueTo(double from, double to, double seconds, std::function<void(double)> set);
Tween ValueTo(const Referable* owner, double from, double to, double seconds, std::function<void(double)> set);

Tween MoveTo(Object* object, Vec3 position, double seconds);  // in the world
Tween MoveXTo(Object* object, double x, double seconds);
Tween MoveYTo(Object* object, double y, double seconds);
Tween MoveLocalTo(Object* object, Vec3 position, double seconds);
Tween MoveLocalXTo(Object* object, double x, double seconds);
Tween MoveLocalYTo(Object* object, double y, double seconds);
// Of an object with a UIRect: its anchored position.
Tween MoveAnchoredTo(Object* object, Vec2 position, double seconds);
Tween MoveAnchoredXTo(Object* object, double x, double seconds);
Tween MoveAnchoredYTo(Object* object, double y, double seconds);
// Along a smooth curve through all points, starting where the object is.
Tween MoveAlong(Object* object, std::vector<Vec3> points, double seconds);
Tween MoveLocalAlong(Object* object, std::vector<Vec3> points, double seconds);
Tween JumpLocalTo(Object* object, Vec3 position, double height, int jumps, double seconds);
Tween JumpTo(Object* object, Vec3 position, double height, int jumps, double seconds);
Tween ScaleTo(Object* object, Vec3 scale, double seconds);
Tween ScaleTo(Object* object, double scale, double seconds);
Tween TurnTo(Object* object, double degrees, double seconds);  // local, the shortest way
Tween TurnBy(Object* object, double degrees, double seconds);
// Swings around the present value and comes back to it.
Tween PunchScale(Object* object, Vec3 by, double seconds, int swings = 10, double elasticity = 1);
Tween PunchAngle(Object* object, double degrees, double seconds, int swings = 10, double elasticity = 1);
// The component must be Tinted.
Tween FadeTo(Component* tinted, double alpha, double seconds);
Tween ColorTo(Component* tinted, Color color, double seconds);

// All of an object and its components.
void KillTweens(const Object* object);
void CompleteTweens(const Object* object);

namespace Tweens {
void Step();
void Restart();
}  // namespace Tweens
