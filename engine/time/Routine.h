// A sequence that reads from top to bottom: a coroutine started on a component with StartRoutine.
//
//   Routine Explode() {
//     co_await Seconds(0.5);
//     co_await bomb->FlyHome();
//   }
//
// It runs to its first wait inside the starting call. Waits end when what they wait for has ended in any way. Arguments
// are taken by value, and no raw pointer or reference but `this` is kept across a co_await. Never make a coroutine of a
// lambda with captures. Awaited routines lie on a stack that a loop resumes, so none passes control to another.
#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/core/Ref.h"

class Component;

// What a routine may await besides the waits below: tweens, loads, other routines' handles.
template <class T>
concept Operation = requires(const T& t) {
  { t.IsOver() } -> std::convertible_to<bool>;
};

struct RoutineRun;

struct RoutineWait {
  enum class Kind { None, Frame, Seconds, RealSeconds, FixedStep, EndOfFrame, Condition, Child };
  Kind kind = Kind::None;
  double seconds = 0;
  std::function<bool()> condition{};
  bool await_ready() const noexcept { return false; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> handle);
  void await_resume() const noexcept {}
};

inline RoutineWait NextFrame() { return {RoutineWait::Kind::Frame}; }
inline RoutineWait Seconds(double scaled) { return {RoutineWait::Kind::Seconds, scaled}; }
inline RoutineWait RealSeconds(double real) { return {RoutineWait::Kind::RealSeconds, real}; }
inline RoutineWait NextFixedStep() { return {RoutineWait::Kind::FixedStep}; }
inline RoutineWait EndOfFrame() { return {RoutineWait::Kind::EndOfFrame}; }
// Asked once a frame, from the next frame on.
inline RoutineWait Until(std::function<bool()> condition) {
  return {RoutineWait::Kind::Condition, 0, std::move(condition)};
}

class [[nodiscard]] Routine {
 public:
  struct promise_type {
    RefBits self;  // the component whose member function this is
    bool hasSelf = false;
    RoutineRun* run = nullptr;
    std::exception_ptr error;

    promise_type() = default;
    template <class Self, class... Arguments>
    promise_type(Self&& self, Arguments&&...) {
      Bind(&self);
    }
    void Bind(const Referable* owner) {
      self = owner->Bits();
      hasSelf = true;
    }
    void Bind(const void*) {}
    Routine get_return_object() { return Routine{Handle::from_promise(*this)}; }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    RoutineWait await_transform(RoutineWait wait) { return wait; }
    Routine await_transform(Routine routine) { return routine; }
    template <Operation T>
    auto await_transform(T operation) {
      struct OperationWait : RoutineWait {
        bool over;
        bool await_ready() const noexcept { return over; }
      };
      bool over = operation.IsOver();
      return OperationWait{{RoutineWait::Kind::Condition, 0, [operation] { return operation.IsOver(); }}, over};
    }
  };
  using Handle = std::coroutine_handle<promise_type>;

  explicit Routine(Handle handle) : handle_(handle) {}
  Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
  Routine& operator=(Routine&&) = delete;
  ~Routine() {
    if (handle_) handle_.destroy();
  }
  Handle Take() { return std::exchange(handle_, {}); }

  bool await_ready() const noexcept { return false; }
  void await_suspend(Handle parent) noexcept;
  void await_resume() const noexcept {}

 private:
  Handle handle_;
};

// One started routine with those it awaits, innermost last.
struct RoutineRun {
  std::vector<Routine::Handle> stack;
  RefBits host;
  RoutineWait wait;
  double due = 0;
  long frame = -1;      // in which the wait began
  long fixedStep = -1;  // after which the wait began
  bool late = false;    // it began in the frame's end-of-frame pass
  bool running = false;
  bool ended = false;

  ~RoutineRun() { Clear(); }
  void Clear();
};

template <class Promise>
void RoutineWait::await_suspend(std::coroutine_handle<Promise> handle) {
  handle.promise().run->wait = std::move(*this);
}

// Tells whether a routine has ended, and ends it. Empty handles are over.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : run_(std::move(run)) {}
  bool IsOver() const { return !run_ || run_->ended; }
  void Stop() const;

 private:
  std::shared_ptr<RoutineRun> run_;
};

class RoutineRunner {
 public:
  static RoutineRunner& Get();

  RoutineHandle Start(Component& host, Routine routine);
  void StopAll(Component& host);
  void End(RoutineRun& run);
  void Clear();

  // ----- steps of the frame
  void RunFixedStep();
  void RunFrame();
  void RunEndOfFrame();

 private:
  enum class Pass { FixedStep, Frame, EndOfFrame };
  void RunPass(Pass pass);
  bool IsDue(const RoutineRun& run, Pass pass) const;
  void Step(const std::shared_ptr<RoutineRun>& run);

  std::vector<std::shared_ptr<RoutineRun>> runs_;
  bool late_ = false;
  long fixedSteps_ = 0;
};
