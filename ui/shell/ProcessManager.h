// The one queue through which every popup, reward, guide step and scripted step of the map is shown, one at a time.
//
//   ProcessManager& queue = ProcessManager::Instance();
//   queue.InsertRegister(ProcessType::StarFly, [] { FlyStars(); });
//   queue.SetProcessState(ProcessType::StarFly, ProcessState::End);  // when they have landed
//
// For a panel, Panels::Open (panels/Panels.h) does both.
//
// Only the process at the head runs. It ends itself with SetProcessState; the next one starts a frame later. On the map
// nothing starts until LaunchProcess; a scene's end empties the queue without a word to those in it.
//
// The priorities have names in panels/PopupOrder.h. How many windows a return to the map brings tells panels/Panels.h.
#pragma once

#include <concepts>
#include <functional>
#include <list>
#include <memory>
#include <string>

#include "engine/core/Signal.h"
#include "foundation/runtime/Singletons.h"
#include "ui/shell/ProcessType.h"

ENUM(ProcessState, None, Wait, Play, End)

// What a process does when its turn comes. An action may answer what it opened: with false or none the process is over
// at once, so return what opening a panel gives.
class ProcessAction {
 public:
  ProcessAction() = default;
  ProcessAction(std::nullptr_t) {}
  template <std::invocable Call>
    requires(!std::same_as<std::remove_cvref_t<Call>, ProcessAction>)
  ProcessAction(Call call) {
    if constexpr (std::is_constructible_v<bool, Call>) {
      if (!static_cast<bool>(call)) return;
    }
    run_ = [call = std::move(call)]() mutable {
      if constexpr (std::is_constructible_v<bool, std::invoke_result_t<Call&>>) {
        return static_cast<bool>(call());
      } else {
        call();
        return true;
      }
    };
  }
  explicit operator bool() const { return static_cast<bool>(run_); }
  bool operator()() const { return run_(); }

 private:
  std::function<bool()> run_;
};

// A type counts as the text of its name.
struct ProcessName : std::string {
  ProcessName(const char* name) : std::string(name) {}
  ProcessName(std::string name) : std::string(std::move(name)) {}
  ProcessName(ProcessType type) : std::string(ToName(type)) {}
};

struct ProcessData {
  std::string Type;
  int Priority = 0;  // larger runs earlier
  ProcessAction Action;
  std::function<void()> FinishAction;  // once it has left the queue
  ::ProcessState ProcessState = ::ProcessState::Wait;
  bool IsLockProcess = false;  // touches are blocked while it runs, and plain inserts go behind it
  double RecordTime = 0;       // real seconds
};

class ProcessManager : public SingleTon<ProcessManager> {
 public:
  ProcessManager();

  // ----- queueing. A name that was queued less than a second ago is refused, unless the process is forced.

  // By priority, behind the running one and its equals. With isActive the queue is started.
  void Register(const ProcessName& name, ProcessAction action, int priority, bool isActive = false,
                bool isLock = false);
  // Next to the head: in front of it or right behind it; behind all locked ones when the head is locked and it isn't
  // forced. What goes in front is kept back only by one that runs: what a popup has led to comes before the next land
  // and the figure's walk. An empty queue starts it in any case.
  void InsertRegister(const ProcessName& name, ProcessAction action, std::function<void()> finishAction, bool isLock,
                      bool isImmediateExecute, bool forceAdd, bool isfront);
  void InsertRegister(const ProcessName& name, ProcessAction action, std::function<void()> finishAction = nullptr,
                      bool isLock = false, bool isImmediateExecute = false) {
    InsertRegister(name, std::move(action), std::move(finishAction), isLock, isImmediateExecute, false,
                   isImmediateExecute);
  }
  void ForceInsertRegister(const ProcessName& name, ProcessAction action, std::function<void()> finishAction = nullptr,
                           bool isLock = false, bool isImmediateExecute = false) {
    InsertRegister(name, std::move(action), std::move(finishAction), isLock, isImmediateExecute, true,
                   isImmediateExecute);
  }
  // The new head, but not started.
  void InsertRegisterFront(const ProcessName& name, ProcessAction action,
                           std::function<void()> finishAction = nullptr) {
    InsertRegister(name, std::move(action), std::move(finishAction), false, false, true, true);
  }
  // Runs the action between the running process and the next.
  void InsertDefaultCallback(std::function<void()> action);

  // ----- running
  // Ends the first process of that name. One that waits behind the head goes when its turn comes.
  void SetProcessState(const ProcessName& name, ProcessState state);
  // A call that ends the process of that name which runs now, and never a later one. It may come late, or twice.
  std::function<void()> EndOf(const ProcessName& name);
  void ExecuteProcess();
  void LaunchProcess();
  bool IsParked() const { return !isLaunchProcess_; }  // the map begins, and hasn't launched it yet

  // ----- taking out: no finish action runs, and nothing is started
  void UnRegister(const ProcessName& name);
  void UnRegister(const ProcessData* process);
  void UnAllRegister() { processDataList_.clear(); }

  // ----- asking. Null when there is none.
  bool IsHaveProcess() const { return !processDataList_.empty(); }
  ProcessData* GetCurProcess() const { return IsHaveProcess() ? processDataList_.front().get() : nullptr; }
  const std::string* BlockProcessName() const { return IsHaveProcess() ? &GetCurProcess()->Type : nullptr; }
  ProcessData* GetProcessForType(const ProcessName& name) const;
  bool PreventSameClick(const std::string& name) const;  // it would be refused now
  bool IsHeadOverAnother() const;                        // that still runs: what goes next would lie over it too
  Signal<> processChangeAction;                          // each time a head has ended

  // Nothing in the game calls these.

  // Of the first of that name; it counts only while that one hasn't started.
  void ReplaceProcess(const ProcessName& name, ProcessAction action);
  void UnRegisterOther(const ProcessName& name);  // all of that name but the head
  void RegisterProcessChangeAction(std::function<void()> callback) { processChangeAction.Add(std::move(callback)); }

 private:
  using Process = std::shared_ptr<ProcessData>;
  void End(const Process& process);
  void ExecuteInNextFrame();

  std::list<Process> processDataList_;  // the head runs
  bool isLaunchProcess_;
};
