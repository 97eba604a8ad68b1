#include "foundation/runtime/MainThreadQueue.h"

#include <atomic>
#include <deque>
#include <memory>

#include "engine/objects/World.h"
#include "foundation/runtime/DelegateX.h"

namespace {

// Exists apart from the component: what is handed over early waits for it. Nobody waits for a lock: senders put their
// actions on a stack, and the main thread takes the whole stack at once and turns it round.
class SafeQueue : public ResetNode {
 public:
  ~SafeQueue() { TakeStack(); }

  void Push(std::function<void()> action) {
    Node* node = new Node{std::move(action), newest_};
    while (!newest_.compare_exchange_weak(node->before, node)) continue;
  }
  bool Pop(std::function<void()>& action) {
    if (taken_.empty()) TakeStack();
    if (taken_.empty()) return false;
    action = std::move(taken_.front());
    taken_.pop_front();
    return true;
  }
  void Reset() override {
    TakeStack();
    taken_.clear();
  }

 private:
  struct Node {
    std::function<void()> action;
    Node* before;
  };

  void TakeStack() {
    for (std::unique_ptr<Node> node(newest_.exchange(nullptr)); node; node.reset(node->before))
      taken_.push_front(std::move(node->action));
  }

  std::atomic<Node*> newest_ = nullptr;
  std::deque<std::function<void()>> taken_;  // the main thread's own, oldest first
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

// ----- nothing in the game calls these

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
