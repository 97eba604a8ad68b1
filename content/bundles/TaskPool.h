// Work that waits in line until one of a few agents is free: the most urgent first, then the oldest.
#pragma once

#include <algorithm>
#include <list>
#include <memory>
#include <utility>
#include <vector>

struct TaskBase {
  int SerialId = 0;
  int Priority = 0;  // larger ones run earlier
  bool Done = false;
};

template <class Task>
class TaskPool {
 public:
  using Held = std::shared_ptr<Task>;
  int TotalAgentCount = 1;
  bool Paused = false;

  int WorkingAgentCount() const { return static_cast<int>(working_.size()); }
  int FreeAgentCount() const { return TotalAgentCount - WorkingAgentCount(); }

  int AddTask(const Held& task) {
    task->SerialId = ++serial_;
    waiting_.insert(std::ranges::find_if(waiting_, [&](auto& one) { return one->Priority < task->Priority; }), task);
    return task->SerialId;
  }
  // Those that weren't done, the running ones first.
  std::vector<Held> RemoveAllTasks() {
    std::vector<Held> all = std::exchange(working_, {});
    std::erase_if(all, [](auto& one) { return one->Done; });
    all.insert(all.end(), waiting_.begin(), waiting_.end());
    waiting_.clear();
    return all;
  }
  template <class Test>
  bool Has(const Test& test) const {
    return std::ranges::any_of(working_, test) || std::ranges::any_of(waiting_, test);
  }

  // Once a frame: frees the agents whose tasks are done, lets the others go on, then starts what waits.
  template <class Start, class GoOn>
  void Update(const Start& start, const GoOn& goOn) {
    if (Paused) return;
    std::erase_if(working_, [](auto& one) { return one->Done; });
    for (const Held& task : std::vector(working_)) goOn(task);
    while (FreeAgentCount() > 0 && !waiting_.empty()) {
      Held task = waiting_.front();
      waiting_.pop_front();
      working_.push_back(task);
      start(task);
    }
  }

  // Nothing in the game calls these.
  int WaitingTaskCount() const { return static_cast<int>(waiting_.size()); }
  // Null when none has that number.
  Held RemoveTask(int serialId) {
    Held removed;
    auto take = [&](const Held& one) {
      if (one->SerialId == serialId) removed = one;
      return one->SerialId == serialId;
    };
    std::erase_if(waiting_, take);
    std::erase_if(working_, take);
    return removed;
  }

 private:
  int serial_ = 0;
  std::list<Held> waiting_;
  std::vector<Held> working_;
};
