#include "foundation/runtime/MainThreadQueue.h"

#include <deque>
#include <mutex>

#include "engine/objects/World.h"
#include "foundation/runtime/DelegateX.h"

namespace {

// Exists apart from the component: what is handed over early waits for it.
class SafeQueue : public ResetNode {
 public:
  void Push(std::function<void()> action) {
    std::lock_guard guard(lock_);
    actions_.push_back(std::move(action));
  }
  bool Pop(std::function<void()>& action) {
    std::lock_guard guard(lock_);
    if (actions_.empty()) return false;
    action = std::move(actions_.front());
    actions_.pop_front();
    return true;
  }
  void Reset() override {
    std::lock_guard guard(lock_);
    actions_.clear();
  }

 private:
  std::mutex lock_;
  std::deque<std::function<void()>> actions_;
};
SafeQueue safeQueue;

}  // namespace

void MainThreadQueue::InitMainThreadQueue(bool) {
  if (*instance) return;
  if (auto* placed = World::Get().FindFirst<MainThreadQueue>()) {
    instance = Ref(placed);
    return;
  }
  Object* executer = Object::Create("MainThreadExecuter");
  executer->KeepAcrossScenes();
  executer->Add<MainThreadQueue>();
}

void MainThreadQueue::ExecuteInUpdate(std::function<void()> action) {
  if (action) safeQueue.Push(std::move(action));
}

void MainThreadQueue::ExecuteCoroutineInUpdate(std::function<Routine()> routine) {
  if (!routine) return;
  safeQueue.Push([routine = std::move(routine)] {
    if (MainThreadQueue* queue = instance->Get()) {
      queue->StartRoutine(routine());
    } else {
      LogError("MainThreadQueue is not initialised: a routine is dropped");
    }
  });
}

RoutineHandle MainThreadQueue::ExecuteCoroutine(Routine routine) {
  InitMainThreadQueue();
  return (*instance)->StartRoutine(std::move(routine));
}

void MainThreadQueue::DelayTimeCoroutine(double time, std::function<void()> action) {
  if (*instance) (*instance)->StartRoutine((*instance)->RunAfter(time, std::move(action)));
}

Routine MainThreadQueue::RunAfter(double time, std::function<void()> action) {
  co_await Seconds(time);
  if (action) action();
}

void MainThreadQueue::OnEnable() {
  if (!*instance) instance = Ref(this);
}

void MainThreadQueue::Frame() {
  std::function<void()> action;
  while (safeQueue.Pop(action)) DelegateX::InvokeSafely(action);
}

void MainThreadQueue::OnDisable() {
  if (instance->Get() == this) instance = Ref<MainThreadQueue>();
}
