/*
 * Moves values from a start to an end over scaled time. The functions that make changes end in
 * Change, which lists a TweenState in `running`. Tweens::Step goes through that list after
 * Time::BeginFrame has set the frame's length, and Advance starts a tween, finds its phase,
 * applies it and finishes it. A step put into a sequence leaves the list and gets its time from
 * the sequence, which uses Advance forwards and Retrace backwards. Killing and overruling set
 * flags; the list is tidied at the end of Step.
 */
#include "engine/time/Tween.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/core/Tinted.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Time.h"
#include "engine/ui/UIRect.h"

namespace {
constexpr double kRounding = 1e-9;
constexpr double kEndless = 1e300;  // seconds
constexpr int kPathSteps = 10;      // straight pieces between two points of a path
}  // namespace

struct TweenState {
  RefBits target;
  bool hasTarget = false;
  std::string property;
  double seconds = 0, delay = 0;
  Ease ease = Ease::OutQuad;
  int loops = 1;
  bool backAndForth = false;
  // Asked once, at the first start. Later rounds use the same `apply`, and so the same starting
  // value.
  std::function<std::function<void(double)>()> begin;
  std::vector<std::function<void()>> done;

  double time = 0;  // since it was made, in scaled seconds
  long madeIn = 0;
  std::function<void(double)> apply;  // known once it has started
  bool started = false, inSequence = false;
  // Rewind clears these two, so a step that ended or was overruled runs again in the next round.
  bool over = false, overruled = false;    // for this round of the sequence around it
  bool killed = false, displaced = false;  // the same two, for good
  // Lets an endless tween without a target notice that the scene has changed since it was made.
  int scene = Scenes::Switches();

  struct Item {
    double at;
    std::shared_ptr<TweenState> tween;  // or
    std::function<void()> call;
    bool passed = false;
  };
  std::vector<Item> items;  // of a sequence
  bool isSequence = false;
  double lastAppended = 0;
  long round = 0;  // that its items are in
  double at = 0;   // seconds into them

  bool Orphaned() const { return hasTarget && !target.Target(); }
  // The delay counts once, before the first round: 0.2 of delay and three loops of 0.5 make 1.7.
  // Zero loops count as one, any negative number as endless.
  double Total() const { return delay + (loops < 0 ? kEndless : seconds * std::max(1, loops)); }
};

namespace {

// The outermost tweens. Steps of a sequence are reached through Walk, as Insert takes them out of
// here.
std::vector<std::shared_ptr<TweenState>> running;

// A tween and all that lie in it, while the call runs.
template <class Call>
void Walk(std::shared_ptr<TweenState> tween, const Call& call) {
  call(tween);
  for (size_t i = 0; i < tween->items.size(); ++i) {
    if (tween->items[i].tween) Walk(tween->items[i].tween, call);
  }
}

// A whole move takes over from a move along one axis too.
bool Overrules(const TweenState& later, const TweenState& earlier) {
  // An earlier tween that hasn't started yet is spared; when it starts, it does the overruling
  // itself. A move along one axis doesn't stop an earlier whole move, so both go on writing.
  if (&later == &earlier || !earlier.started || earlier.target.Target() != later.target.Target()) return false;
  return later.property == earlier.property ||
         (later.property == "position" && (earlier.property == "x" || earlier.property == "y"));
}

// What it throws is logged with the path of the tween's target.
bool Run(const TweenState& tween, std::string_view what, const std::function<void()>& call) {
  try {
    call();
    return true;
  } catch (...) {
    LogError(tween.target.Describe(Str(what, " threw: ", CurrentExceptionText())));
    return false;
  }
}

void Start(TweenState& tween) {
  tween.started = true;
  if (tween.hasTarget && !tween.property.empty()) {
    for (auto& other : running) {
      // Within the sequence that holds this tween, the earlier step is silenced for the present
      // round, as the next round needs it again. Anywhere else it loses for good. Either way it
      // keeps its time and still completes.
      bool around = false;
      Walk(other, [&](auto& one) { around |= one.get() == &tween; });
      Walk(other, [&](auto& one) { (around ? one->overruled : one->displaced) |= Overrules(tween, *one); });
    }
  }
  // If `begin` throws, `apply` stays empty: the tween changes nothing but still lasts its time and
  // makes its end calls.
  if (tween.begin) Run(tween, "a tween's start", [&] { tween.apply = tween.begin(); });
}

void Finish(TweenState& tween) {
  // Set before the calls, so that a call which completes this tween again finds it over and
  // doesn't repeat them.
  tween.over = true;
  auto calls = tween.done;  // they stay: a sequence may run the tween once more
  for (auto& call : calls) Run(tween, "a tween's end", call);
}

void Advance(const std::shared_ptr<TweenState>& tween, double time);

// Runs the steps whose time has come, in their order.
void AdvanceItems(TweenState& sequence, double time) {
  for (size_t i = 0; i < sequence.items.size() && !sequence.over; ++i) {
    auto& item = sequence.items[i];
    if (item.passed || time < item.at - kRounding) continue;
    if (item.call) {
      // Marked first, so that a call which completes the sequence from within isn't made twice.
      // The function is copied because the call may add items and so move the vector.
      item.passed = true;
      Run(sequence, "a sequence's call", std::function(item.call));
    } else {
      // Held by its own pointer, and the item looked up anew below, since Advance may run calls
      // that add to the items.
      auto tween = item.tween;
      // The step's own clock: with the sequence at 0.8, a step placed at 0.5 stands at 0.3, from
      // which its delay is still to be taken.
      Advance(tween, time - item.at);
      if (tween->over) sequence.items[i].passed = true;
    }
  }
}

// Where a tween is at a time after its making.
struct Phase {
  long round;
  bool back;    // the round runs from the end to the start
  double part;  // 0 at the start, 1 at the end
  bool last;
};

// Three loops of 0.5, back and forth, at 0.7: 1.4 rounds are done, so this is round 1 at part 0.4,
// and as it runs back the part becomes 0.6. At 1.5 it is the last moment: round 2, part 1. With
// two loops the end is round 1 running back, so part 0.
Phase PhaseAt(const TweenState& tween, double time) {
  bool last = time >= tween.Total() - kRounding;
  // A length of zero would divide by zero; such a tween, unless endless, is at its end as soon as
  // its delay is over.
  double rounds = tween.seconds > 0 ? std::max(0.0, time - tween.delay) / tween.seconds : 1;
  long round = last ? std::max(1, tween.loops) - 1 : static_cast<long>(rounds + kRounding);
  double part = last ? 1 : rounds - round;
  bool back = tween.backAndForth && round % 2 == 1;
  return {round, back, back ? 1 - part : part, last};
}

void Apply(TweenState& tween, double part) {
  // A displaced tween writes nothing more, but Advance still brings it to its end and its calls.
  if (!tween.apply || tween.displaced) return;
  double way = Eased(tween.ease, part);
  auto apply = tween.apply;  // it may kill its own tween
  // One that throws is silenced for good, so the error is logged once and not in every frame.
  if (!Run(tween, "a tween", [&] { apply(way); })) tween.displaced = true;
}

// Takes the steps between two times back, the last one first.
void Retrace(TweenState& sequence, double from, double to) {
  // Last to first, so that where two steps changed the same value the earlier one writes last and
  // its start is what remains.
  for (size_t i = sequence.items.size(); i-- > 0;) {
    auto step = sequence.items[i].tween;
    double at = sequence.items[i].at;
    // Items without a tween are calls, and those aren't made on the way back.
    if (!step || step->killed || step->Orphaned()) continue;
    // Leaves out steps that begin after `from` and those that ended before `to`. Going from 1.0 to
    // 0.6, a step from 0 to 0.5 is untouched, while one from 0.5 to 1.0 is put at 0.1 of its time,
    // part 0.2.
    if (at + step->delay > from + kRounding || at + step->Total() < to - kRounding) continue;
    double part = to <= at + step->delay + kRounding ? 0 : PhaseAt(*step, to - at).part;
    if (step->isSequence) {
      // An inner sequence is retraced from its very end each time, because its `at` isn't kept up
      // on the way back. Its steps beyond the wanted time are simply put to their start again.
      Retrace(*step, step->seconds, part * step->seconds);
    } else {
      Apply(*step, part);
    }
  }
}

void Rewind(TweenState& sequence) {
  // `started` and `displaced` stay as they are: the starting values aren't read anew, and a step
  // that lost its value to an outside tween stays silent. Killed steps are passed over and so
  // remain over.
  for (auto& item : sequence.items) {
    item.passed = false;
    if (!item.tween || item.tween->killed) continue;
    item.tween->over = item.tween->overruled = false;
    item.tween->time = item.tween->at = item.tween->round = 0;
    Rewind(*item.tween);
  }
}

void AdvanceSequence(TweenState& sequence, const Phase& phase) {
  auto goTo = [&](double time, bool back) {
    back ? Retrace(sequence, sequence.at, time) : AdvanceItems(sequence, time);
    sequence.at = time;
  };
  // Each round that ended since the last frame is run to its end first, so a long frame doesn't
  // skip steps or calls.
  for (; sequence.round < phase.round; ++sequence.round) {
    bool back = sequence.backAndForth && sequence.round % 2 == 1;
    goTo(back ? 0 : sequence.seconds, back);
    // A call in the round may have killed the sequence.
    if (sequence.over) return;
    // A plain loop puts the values back to where they began before the next round.
    if (!sequence.backAndForth) goTo(0, true);
    // True after a reset or a round that ran back. After a forward round of a back and forth
    // sequence `at` is the full length, and the steps must stay passed for the way back.
    if (sequence.at == 0) Rewind(sequence);
  }
  goTo(phase.part * sequence.seconds, phase.back);
}

// Of what repeats: nothing is left that it repeats for.
bool IsAbandoned(const std::shared_ptr<TweenState>& tween) {
  // A sequence that holds an endless step is endless as well, since Insert takes the step's total
  // into its length.
  bool endless = tween->Total() >= kEndless;
  if (!endless && tween->loops <= 1) return false;
  int targets = 0, left = 0;
  Walk(tween, [&](auto& one) {
    targets += one->hasTarget;
    // A step that is merely over still counts as left, because the next round will run it again.
    left += one->hasTarget && !one->killed && !one->Orphaned();
  });
  // Without targets an endless tween ends when the scene has changed since its making. Inside a
  // sequence that is left to the outermost one.
  return targets > 0 ? left == 0 : endless && !tween->inSequence && tween->scene != Scenes::Switches();
}

// Brings a tween to this time after its making.
void Advance(const std::shared_ptr<TweenState>& tween, double time) {
  if (tween->over) return;
  // Checked before anything touches the target, as the functions in `begin` and `apply` hold plain
  // pointers to it.
  if (tween->Orphaned() || IsAbandoned(tween)) return Tween(tween).Kill();
  tween->time = time;
  // `begin` isn't asked during the delay, so the starting value is the one found when the delay
  // ends.
  if (time - tween->delay < -kRounding) return;
  if (!tween->started) Start(*tween);
  Phase phase = PhaseAt(*tween, time);
  if (tween->isSequence) {
    AdvanceSequence(*tween, phase);
  } else if (!tween->overruled) {
    Apply(*tween, phase.part);
  }
  // The step just applied may have killed or completed this tween; then its end calls aren't due
  // here.
  if (phase.last && !tween->over) Finish(*tween);
}

}  // namespace

// ----- handles

Tween& Tween::SetEase(Ease ease) {
  state_->ease = ease;
  return *this;
}
Tween& Tween::SetDelay(double seconds) {
  state_->delay = std::max(0.0, seconds);
  return *this;
}
Tween& Tween::SetLoops(int times, bool backAndForth) {
  state_->loops = times;
  state_->backAndForth = backAndForth;
  return *this;
}
Tween& Tween::OnDone(std::function<void()> call) {
  state_->done.push_back(std::move(call));
  return *this;
}
Tween& Tween::OnDone(const Referable* owner, std::function<void()> call) {
  return OnDone(WhileThere(owner, std::move(call)));
}

bool Tween::IsOver() const { return !state_ || state_->over || state_->Orphaned(); }

void Tween::Kill() {
  // Reaches down into all steps of a sequence, but not up: killing one step leaves the sequence
  // around it running.
  if (state_) Walk(state_, [](auto& one) { one->over = one->killed = true; });
}

void Tween::Complete() {
  if (!state_ || state_->Total() >= kEndless) return;
  // Keeps the state alive while the calls run, even if one of them assigns to this handle or
  // destroys it.
  auto held = state_;
  Advance(held, held->Total());
}

// ----- sequences

Sequence::Sequence() : Sequence(nullptr) {}

// Starts as a tween of length 0 that Insert and Wait make longer. Its property is empty, so it
// overrules nothing. A null target leaves it free, not orphaned.
Sequence::Sequence(const Referable* target) : Tween(Change(target, "", 0, {}).State()) {
  state_->isSequence = true;
  state_->ease = Ease::Linear;
}

Sequence& Sequence::Insert(double at, Tween tween) {
  auto child = tween.State();
  if (!child) return *this;
  std::erase(running, child);
  child->inSequence = true;
  state_->items.push_back({at, child, {}});
  // The step's total is read here once, so its delay and loops must be set before it is put in.
  state_->seconds = std::max(state_->seconds, at + child->Total());
  return *this;
}
Sequence& Sequence::Append(Tween tween) {
  // Remembers where this one begins, for Join. After appending 0.4 and 0.3, a joined tween of 0.5
  // also begins at 0.4, and the next one appended begins at 0.9.
  state_->lastAppended = state_->seconds;
  return Insert(state_->seconds, std::move(tween));
}
Sequence& Sequence::Join(Tween tween) { return Insert(state_->lastAppended, std::move(tween)); }
Sequence& Sequence::Wait(double seconds) {
  // A Join after a Wait therefore begins together with the wait, not after it.
  state_->lastAppended = state_->seconds;
  state_->seconds += seconds;
  return *this;
}
Sequence& Sequence::Call(std::function<void()> call) {
  // Takes place at the present end and adds no length. A tween appended next has the same time but
  // lies later in the items, so the call comes first.
  state_->items.push_back({state_->seconds, nullptr, std::move(call)});
  return *this;
}

Sequence& Sequence::Call(const Referable* owner, std::function<void()> call) {
  return Call(WhileThere(owner, std::move(call)));
}

// ----- kinds

Tween Change(const Referable* target, std::string_view property, double seconds,
             std::function<std::function<void(double)>()> begin) {
  auto state = std::make_shared<TweenState>();
  if (target) {
    state->target = target->Bits();
    state->hasTarget = true;
  }
  state->property = property;
  state->seconds = std::max(0.0, seconds);
  state->begin = std::move(begin);
  // Step passes over a tween in the frame of its making, so that it isn't charged with time from
  // before it existed.
  state->madeIn = Time::FrameNumber();
  running.push_back(state);
  return Tween(state);
}

Tween ValueTo(const Referable* owner, double from, double to, double seconds, std::function<void(double)> set) {
  return Change(owner, "", seconds, [=] { return [=](double way) { set(from + (to - from) * way); }; });
}
Tween ValueTo(double from, double to, double seconds, std::function<void(double)> set) {
  return ValueTo(nullptr, from, to, seconds, std::move(set));
}

namespace {

using Getter = Vec3 (*)(const Object&);
using Setter = void (*)(Object&, Vec3);

// Of what needs its target: without one it is an orphan from the start.
Tween ChangeOf(const Referable* target, std::string_view property, double seconds,
               std::function<std::function<void(double)>()> begin) {
  Tween tween = Change(target, property, seconds, std::move(begin));
  // Change leaves a null target as no target. Here it becomes an orphan, which Advance kills
  // before `begin` could use the null pointer.
  tween.State()->hasTarget = true;
  return tween;
}

Vec3 Way(Vec3 from, Vec3 to, double way) { return from + (to - from) * way; }

// From what it is when the change starts.
Tween To(Object* object, const char* property, double seconds, Getter get, Setter set,
         std::function<Vec3(Vec3 from)> target) {
  return ChangeOf(object, property, seconds, [=] {
    Vec3 from = get(*object), to = target(from);
    return [=](double way) { set(*object, Way(from, to, way)); };
  });
}

constexpr Getter kPosition = [](const Object& o) { return o.Position(); };
constexpr Setter kSetPosition = [](Object& o, Vec3 v) { o.SetPosition(v); };
constexpr Getter kLocal = [](const Object& o) { return o.LocalPosition(); };
constexpr Setter kSetLocal = [](Object& o, Vec3 v) { o.SetLocalPosition(v); };
UIRect& RectOf(const Object& object) { return *Ref<UIRect>(UIRect::Of(&object)); }
constexpr Getter kAnchored = [](const Object& o) { return Vec3(RectOf(o).anchoredPosition); };
constexpr Setter kSetAnchored = [](Object& o, Vec3 v) { RectOf(o).SetAnchoredPosition(Vec2(v)); };
constexpr Getter kScale = [](const Object& o) { return o.LocalScale(); };
constexpr Setter kSetScale = [](Object& o, Vec3 v) { o.SetLocalScale(v); };
constexpr Getter kAngles = [](const Object& o) { return o.LocalAngles(); };
constexpr Setter kSetAngles = [](Object& o, Vec3 v) { o.SetLocalAngles(v); };

// Runs from b at t = 0 to c at t = 1; a and d only bend the way between.
Vec3 CatmullRom(Vec3 a, Vec3 b, Vec3 c, Vec3 d, double t) {
  return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) * 0.5;
}

// The curve as straight pieces with their lengths, so that the speed along it is even.
struct PathLine {
  std::vector<Vec3> points;
  std::vector<double> lengths{0};

  // Needs at least one point. Three points give two spans of ten pieces, so 21 points, with as
  // many lengths, each measured from the start.
  explicit PathLine(const std::vector<Vec3>& through) {
    for (size_t i = 0; i + 1 < through.size(); ++i) {
      // The ends have no neighbour outside, so the next point is mirrored: with 0 and 3 first, the
      // one before is -3.
      Vec3 before = i ? through[i - 1] : through[0] * 2 - through[1];
      Vec3 after = i + 2 < through.size() ? through[i + 2] : through[i + 1] * 2 - through[i];
      for (int step = 0; step < kPathSteps; ++step) {
        points.push_back(CatmullRom(before, through[i], through[i + 1], after, step / double(kPathSteps)));
      }
    }
    // The spans leave out their own last point, since the next span begins with it; the very last
    // must be added.
    points.push_back(through.back());
    for (size_t i = 1; i < points.size(); ++i) lengths.push_back(lengths.back() + (points[i] - points[i - 1]).Length());
  }
  Vec3 At(double way) const {
    double along = way * lengths.back();
    // The first length greater than `along`, so the piece found is longer than zero and can be
    // divided by, even where points coincide. With lengths 0, 1, 3 and way 0.5, `along` is 1.5, a
    // quarter into the second piece. An ease that goes below 0 or above 1 is held at the ends.
    auto to = std::upper_bound(lengths.begin(), lengths.end(), along);
    if (to == lengths.end()) return points.back();
    if (to == lengths.begin()) return points.front();
    size_t i = to - lengths.begin();
    return Way(points[i - 1], points[i], (along - lengths[i - 1]) / (lengths[i] - lengths[i - 1]));
  }
};

Tween Along(Object* object, std::vector<Vec3> points, double seconds, const char* property, Getter get, Setter set) {
  return ChangeOf(object, property, seconds,
                  [=]() -> std::function<void(double)> {
                    std::vector<Vec3> through = points;
                    through.insert(through.begin(), get(*object));
                    // No points were given: the object stays put, but the tween still lasts its
                    // time and completes.
                    if (through.size() < 2) return [](double) {};
                    return [=, line = PathLine(through)](double way) { set(*object, line.At(way)); };
                  })
      .SetEase(Ease::Linear);
}

Tween Jump(Object* object, Vec3 position, double height, int jumps, double seconds, const char* property, Getter get,
           Setter set) {
  return ChangeOf(object, property, seconds,
                  [=] {
                    Vec3 from = get(*object);
                    return [=](double way) {
                      // With two jumps, way 0.25 gives hop 0.5, the top, where 4 * 0.5 * 0.5 adds
                      // the full height. At way 0.5 the hop is 0 again and the object is on the
                      // straight line.
                      double hop = std::fmod(way * std::max(1, jumps), 1.0);
                      Vec3 at = Way(from, position, way);
                      at.y += way >= 1 ? 0 : 4 * height * hop * (1 - hop);
                      set(*object, at);
                    };
                  })
      .SetEase(Ease::Linear);
}

Tween Punch(Object* object, Vec3 by, double seconds, int swings, double elasticity, const char* property, Getter get,
            Setter set) {
  return ChangeOf(object, property, seconds,
                  [=] {
                    Vec3 from = get(*object);
                    return [=](double way) {
                      // `swings` counts half waves, to one side and the other in turn, and they
                      // shrink towards the end. With two of them, way 0.25 gives 0.75 of `by`, and
                      // way 0.75 gives -0.25 times `elasticity`. With elasticity 0 it swings to
                      // one side only.
                      double swing = std::sin(way * kPi * std::max(1, swings)) * (1 - way);
                      if (swing < 0) swing *= elasticity;
                      set(*object, way >= 1 ? from : from + by * swing);
                    };
                  })
      .SetEase(Ease::Linear);
}

}  // namespace

Tween MoveTo(Object* object, Vec3 position, double seconds) {
  return To(object, "position", seconds, kPosition, kSetPosition, [=](Vec3) { return position; });
}
// Shares the property "position" with the world and anchored moves, so whichever starts later
// takes over from the others.
Tween MoveLocalTo(Object* object, Vec3 position, double seconds) {
  return To(object, "position", seconds, kLocal, kSetLocal, [=](Vec3) { return position; });
}

namespace {
// One axis leaves the others free to be moved by another tween.
Tween Axis(Object* object, double Vec3::*axis, double to, double seconds, const char* property, Getter get,
           Setter set) {
  return ChangeOf(object, property, seconds, [=] {
    double from = get(*object).*axis;
    return [=](double way) {
      // Read anew each time, so that what others did to the remaining axes in the meantime is
      // kept.
      Vec3 now = get(*object);
      now.*axis = from + (to - from) * way;
      set(*object, now);
    };
  });
}
}  // namespace

Tween MoveXTo(Object* object, double x, double seconds) {
  return Axis(object, &Vec3::x, x, seconds, "x", kPosition, kSetPosition);
}
Tween MoveYTo(Object* object, double y, double seconds) {
  return Axis(object, &Vec3::y, y, seconds, "y", kPosition, kSetPosition);
}
Tween MoveLocalXTo(Object* object, double x, double seconds) {
  return Axis(object, &Vec3::x, x, seconds, "x", kLocal, kSetLocal);
}
Tween MoveLocalYTo(Object* object, double y, double seconds) {
  return Axis(object, &Vec3::y, y, seconds, "y", kLocal, kSetLocal);
}
Tween MoveAnchoredTo(Object* object, Vec2 position, double seconds) {
  return To(object, "position", seconds, kAnchored, kSetAnchored, [=](Vec3) { return Vec3(position); });
}
Tween MoveAnchoredXTo(Object* object, double x, double seconds) {
  return Axis(object, &Vec3::x, x, seconds, "x", kAnchored, kSetAnchored);
}
Tween MoveAnchoredYTo(Object* object, double y, double seconds) {
  return Axis(object, &Vec3::y, y, seconds, "y", kAnchored, kSetAnchored);
}
Tween MoveAlong(Object* object, std::vector<Vec3> points, double seconds) {
  return Along(object, std::move(points), seconds, "position", kPosition, kSetPosition);
}
Tween MoveLocalAlong(Object* object, std::vector<Vec3> points, double seconds) {
  return Along(object, std::move(points), seconds, "position", kLocal, kSetLocal);
}
Tween JumpLocalTo(Object* object, Vec3 position, double height, int jumps, double seconds) {
  return Jump(object, position, height, jumps, seconds, "position", kLocal, kSetLocal);
}
Tween JumpTo(Object* object, Vec3 position, double height, int jumps, double seconds) {
  return Jump(object, position, height, jumps, seconds, "position", kPosition, kSetPosition);
}
Tween ScaleTo(Object* object, Vec3 scale, double seconds) {
  return To(object, "scale", seconds, kScale, kSetScale, [=](Vec3) { return scale; });
}
Tween ScaleTo(Object* object, double scale, double seconds) { return ScaleTo(object, {scale, scale, scale}, seconds); }
Tween TurnTo(Object* object, double degrees, double seconds) {
  return To(object, "angle", seconds, kAngles, kSetAngles, [=](Vec3 from) {
    // The remainder lies between -180 and 180. From 350 to 10 it is 20, so the angle runs up to
    // 370 and not back through 180.
    return Vec3{from.x, from.y, from.z + std::remainder(degrees - from.z, 360)};
  });
}
Tween TurnBy(Object* object, double degrees, double seconds) {
  return To(object, "angle", seconds, kAngles, kSetAngles, [=](Vec3 from) { return from + Vec3{0, 0, degrees}; });
}
Tween PunchScale(Object* object, Vec3 by, double seconds, int swings, double elasticity) {
  return Punch(object, by, seconds, swings, elasticity, "scale", kScale, kSetScale);
}
Tween PunchAngle(Object* object, double degrees, double seconds, int swings, double elasticity) {
  return Punch(object, {0, 0, degrees}, seconds, swings, elasticity, "angle", kAngles, kSetAngles);
}

namespace {
Tween TintTo(Component* component, double seconds, std::function<Color(Color)> target) {
  auto* tinted = dynamic_cast<Tinted*>(component);
  if (component && !tinted) LogError("a thing without a colour was to be faded: " + component->Where());
  // A component that isn't Tinted is passed on as null, so the tween is an orphan and `tinted`
  // isn't used.
  return ChangeOf(tinted ? component : nullptr, "color", seconds, [=] {
    Color from = tinted->Tint(), to = target(from);
    return [=](double way) { tinted->SetTint(Blend(from, to, way)); };
  });
}
}  // namespace

// Only alpha differs from the starting colour. The property is the same as for ColorTo, so a fade
// stops a colour change that is under way.
Tween FadeTo(Component* tinted, double alpha, double seconds) {
  return TintTo(tinted, seconds, [=](Color from) { return from.WithAlpha(alpha); });
}
Tween ColorTo(Component* tinted, Color color, double seconds) {
  return TintTo(tinted, seconds, [=](Color) { return color; });
}

// ----- all of an object

namespace {
bool IsOf(const TweenState& tween, const Object* object) {
  if (!tween.hasTarget) return false;
  Referable* target = tween.target.Target();
  if (target == object) return true;
  auto* component = dynamic_cast<Component*>(target);
  // Tweens on a component count as the object's; those on other objects, its children included,
  // don't.
  return component && component->object == object;
}

template <class Call>
void ForAllOf(const Object* object, const Call& call) {
  // A copy, because the calls made on completing may start tweens or put them into sequences,
  // which changes `running`.
  auto present = running;
  for (auto& tween : present) {
    Walk(tween, [&](auto& one) {
      if (IsOf(*one, object)) call(one);
    });
  }
}
}  // namespace

// Steps inside a sequence of another target are killed singly, and the sequence goes on without
// them.
void KillTweens(const Object* object) {
  ForAllOf(object, [](auto& tween) { Tween(tween).Kill(); });
}
void CompleteTweens(const Object* object) {
  ForAllOf(object, [](auto& tween) { Tween(tween).Complete(); });
}

void Tweens::Step() {
  // Tweens added on the way wait for the next frame. The size is checked again since calls may
  // shorten the list.
  for (size_t i = 0, present = running.size(); i < present && i < running.size(); ++i) {
    auto tween = running[i];
    if (tween->madeIn == Time::FrameNumber() || tween->inSequence) continue;
    Advance(tween, tween->time + Time::Delta());
  }
  // Done after the loop, so that tweens ending don't shift the indices while it runs.
  std::erase_if(running, [](auto& tween) { return tween->over || tween->inSequence; });
}

void Tweens::Restart() { running.clear(); }
