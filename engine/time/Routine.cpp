/*
 * Runs coroutines as stacks of frames, one RoutineRun for each started routine. Start takes over
 * the frame and steps it at once to its first wait; later the frame's passes ask IsDue and call
 * Step again. Step resumes the innermost routine until the run waits for something other than a
 * child, then notes when that wait began. End only marks a run that is executing, and Step
 * destroys its frames once control is back.
 */
#include "engine/time/Routine.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/objects/Object.h"
#include "engine/time/Time.h"

namespace {
constexpr double kRounding = 1e-9;  // a wait of 0.3 s ends with the third frame of 0.1 s

void DropInnermost(RoutineRun& run) {
  Routine::Handle innermost = run.stack.back();
  // Off the stack before it is destroyed: destructors of the routine's locals may end this run,
  // which must not find the same handle again.
  run.stack.pop_back();
  innermost.destroy();
}
}  // namespace

void Routine::await_suspend(Handle parent) noexcept {
  RoutineRun* run = parent.promise().run;
  run->wait = {RoutineWait::Kind::Child};
  // Ownership moves from the awaited Routine to the run's stack, so the Routine's destructor
  // leaves the frame alone. Step sees the Child wait and resumes the new innermost one.
  Handle child = Take();
  child.promise().run = run;
  run->stack.push_back(child);
}

void RoutineRun::Clear() {
  while (!stack.empty()) DropInnermost(*this);
}

void RoutineHandle::Stop() const {
  if (run_) RoutineRunner::Get().End(*run_);
}

RoutineRunner& RoutineRunner::Get() {
  static RoutineRunner* runner = new RoutineRunner;
  return *runner;
}

RoutineHandle RoutineRunner::Start(Component& host, Routine routine) {
  if (host.IsGone() || !host.object || !host.object->ActiveInHierarchy()) {
    LogWarning(
        Str("no routine starts on the inactive ", host.object ? host.object->Path() : "", ":", host.Type().name));
    // The refused coroutine is destroyed with the parameter, and the empty handle counts as over.
    return {};
  }
  auto run = std::make_shared<RoutineRun>();
  run->host = host.Bits();
  Routine::Handle handle = routine.Take();
  handle.promise().run = run.get();
  run->stack.push_back(handle);
  runs_.push_back(run);
  // Listed and counted before the first step, because the routine may end within it and End takes
  // the count down again.
  ++host.routines_;
  Step(run);
  return RoutineHandle(run);
}

void RoutineRunner::End(RoutineRun& run) {
  if (run.ended) return;
  run.ended = true;
  if (auto* host = static_cast<Component*>(run.host.Target())) --host->routines_;
  // A coroutine must not be destroyed while it executes, so a running one is left to Step.
  if (!run.running) run.Clear();
}

void RoutineRunner::StopAll(Component& host) {
  if (!host.routines_) return;
  // A copy, since ending a run destroys locals whose destructors may change the list.
  auto present = runs_;
  for (auto& run : present) {
    if (run->host.Target() == &host) End(*run);
  }
}

void RoutineRunner::Clear() {
  auto present = std::move(runs_);
  runs_.clear();
  for (auto& run : present) End(*run);
}

void RoutineRunner::Step(const std::shared_ptr<RoutineRun>& run) {
  run->running = true;
  while (!run->ended && !run->stack.empty()) {
    Routine::Handle innermost = run->stack.back();
    auto& promise = innermost.promise();
    if (promise.hasSelf && !promise.self.Target()) {  // its own object has gone: the one that awaits it goes on
      DropInnermost(*run);
      continue;
    }
    run->wait = {};
    innermost.resume();
    if (run->ended) break;
    if (innermost.done()) {
      // An exception is logged and goes no further; the awaiting routine continues as if this one
      // had finished.
      if (promise.error) {
        try {
          std::rethrow_exception(promise.error);
        } catch (...) {
          LogError(run->host.Describe("a routine threw: " + CurrentExceptionText()));
        }
      }
      DropInnermost(*run);
      continue;
    }
    if (run->wait.kind != RoutineWait::Kind::Child) break;
  }
  run->running = false;
  if (run->ended) {
    run->Clear();
    return;
  }
  if (run->stack.empty()) {
    End(*run);
    return;
  }
  // Stamped once the run has come to rest, so that the pass under way doesn't take up the new wait
  // as well.
  run->frame = Time::FrameNumber();
  run->fixedStep = fixedSteps_;
  run->late = late_;
  if (run->wait.kind == RoutineWait::Kind::Seconds) run->due = Time::Now() + run->wait.seconds;
  if (run->wait.kind == RoutineWait::Kind::RealSeconds) run->due = Time::RealNow() + run->wait.seconds;
}

bool RoutineRunner::IsDue(const RoutineRun& run, Pass pass) const {
  using Kind = RoutineWait::Kind;
  // RunFixedStep counts up before its pass: a wait begun after step 4 is due in step 5, and one
  // begun during step 5 has to wait for 6.
  if (pass == Pass::FixedStep) return run.wait.kind == Kind::FixedStep && run.fixedStep != fixedSteps_;
  if (pass == Pass::EndOfFrame) {
    // The only wait that may end in the frame in which it began.
    return run.wait.kind == Kind::EndOfFrame && !(run.late && run.frame == Time::FrameNumber());
  }
  // Even a wait of 0 seconds lasts until the next frame.
  if (run.frame == Time::FrameNumber()) return false;
  switch (run.wait.kind) {
    case Kind::Frame:
      return true;
    case Kind::Seconds:
      return Time::Now() >= run.due - kRounding;
    case Kind::RealSeconds:
      return Time::RealNow() >= run.due - kRounding;
    case Kind::Condition:
      return run.wait.condition();
    default:
      return false;
  }
}

void RoutineRunner::RunPass(Pass pass) {
  for (size_t i = 0; i < runs_.size(); ++i) {  // by index: the list grows while it is walked
    // The shared pointer keeps the run alive and in place should the list be reallocated during
    // the step.
    std::shared_ptr<RoutineRun> run = runs_[i];
    if (run->ended || run->running) continue;
    if (!run->host.Target()) {
      End(*run);
      continue;
    }
    const auto& innermost = run->stack.back().promise();
    bool due = innermost.hasSelf && !innermost.self.Target();  // its wait may ask an object that has gone
    try {
      due = due || IsDue(*run, pass);
    } catch (...) {
      LogError(run->host.Describe("a routine's condition threw: " + CurrentExceptionText()));
      // The condition itself may have ended the run and emptied its stack, hence the check. If
      // nobody awaits the dropped routine, Step finds the stack empty and ends the run.
      if (!run->ended) DropInnermost(*run);  // the one that awaits it goes on
      due = true;
    }
    if (due && !run->ended) Step(run);
  }
  // Removed only after the walk, so that the indices hold during it.
  std::erase_if(runs_, [](auto& run) { return run->ended && !run->running; });
}

void RoutineRunner::RunFixedStep() {
  ++fixedSteps_;
  RunPass(Pass::FixedStep);
}

void RoutineRunner::RunFrame() { RunPass(Pass::Frame); }

void RoutineRunner::RunEndOfFrame() {
  // Waits begun during this pass are marked late and so last until the next frame's end.
  late_ = true;
  RunPass(Pass::EndOfFrame);
  late_ = false;
}
