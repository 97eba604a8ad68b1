#include "ui/shell/ProcessManager.h"

#include <algorithm>
#include <ranges>

#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Time.h"
#include "foundation/data/GameUtils.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr double kSameClickSeconds = 1;
constexpr int kInsertPriority = 999;
constexpr std::string_view kLogKey = "#Process#";

bool StartsBySelf(const std::string& scene) { return scene != "map"; }

}  // namespace

ProcessManager::ProcessManager() : isLaunchProcess_(StartsBySelf(Scenes::ActiveName())) {
  Scenes::Unloaded().Add([this](const std::string&) { UnAllRegister(); });
  Scenes::ActiveChanged().Add(
      [this](const std::string&, const std::string& to) { isLaunchProcess_ = StartsBySelf(to); });
}

ProcessData* ProcessManager::GetProcessForType(const ProcessName& name) const {
  auto found = std::ranges::find(processDataList_, name, [](auto& one) -> auto& { return one->Type; });
  return found == processDataList_.end() ? nullptr : found->get();
}

bool ProcessManager::PreventSameClick(const std::string& name) const {
  ProcessData* same = GetProcessForType(name);
  if (!same || Time::RealNow() - same->RecordTime >= kSameClickSeconds) return false;
  GameUtils::Log(Str("Process is Fail,", name), GameUtils::Color::black, kLogKey);
  return true;
}

bool ProcessManager::IsHeadOverAnother() const {
  auto runs = [](auto& one) { return one->ProcessState == ProcessState::Play; };
  return std::ranges::any_of(processDataList_ | std::views::drop(1), runs);
}

void ProcessManager::Register(const ProcessName& name, ProcessAction action, int priority, bool isActive, bool isLock) {
  if (PreventSameClick(name)) return;
  auto place = std::ranges::find_if(
      processDataList_, [&](auto& one) { return one->ProcessState != ProcessState::Play && one->Priority < priority; });
  processDataList_.insert(
      place, std::make_shared<ProcessData>(
                 ProcessData{name, priority, std::move(action), {}, ProcessState::Wait, isLock, Time::RealNow()}));
  if (isActive) ExecuteProcess();
}

void ProcessManager::InsertRegister(const ProcessName& name, ProcessAction action, std::function<void()> finishAction,
                                    bool isLock, bool isImmediateExecute, bool forceAdd, bool isfront) {
  if (!forceAdd && PreventSameClick(name)) return;
  auto process = std::make_shared<ProcessData>(ProcessData{
      name, kInsertPriority, std::move(action), std::move(finishAction), ProcessState::Wait, isLock, Time::RealNow()});
  auto& list = processDataList_;
  if (list.empty()) {
    list.push_back(process);
    ExecuteProcess();
    return;
  }
  const ProcessData& head = *list.front();
  bool isPassed = forceAdd || (isfront && head.ProcessState == ProcessState::Wait);
  if (head.IsLockProcess && !isPassed) {
    auto place = std::find_if(std::next(list.begin()), list.end(), [](auto& one) { return !one->IsLockProcess; });
    process->Priority = (place == list.end() ? *list.back() : head).Priority - 1;
    list.insert(place, process);
    return;
  }
  process->Priority = head.Priority + (isfront ? 1 : -1);
  list.insert(isfront ? list.begin() : std::next(list.begin()), process);
  if (isImmediateExecute) ExecuteProcess();
}

void ProcessManager::InsertDefaultCallback(std::function<void()> action) {
  constexpr const char* kName = "DefaultProcess";
  auto run = [this, action] {
    SetProcessState(kName, ProcessState::End);
    if (action) action();
  };
  InsertRegister(kName, run, nullptr, false, false, true, false);
}

void ProcessManager::LaunchProcess() {
  isLaunchProcess_ = true;
  ExecuteProcess();
}

void ProcessManager::ExecuteProcess() {
  if (!isLaunchProcess_ || processDataList_.empty()) return;
  Process head = processDataList_.front();
  if (head->ProcessState == ProcessState::Play) return;
  if (head->ProcessState == ProcessState::End) return End(head);
  head->ProcessState = ProcessState::Play;
  bool goesOn = false;
  Guarded(Str("the process ", head->Type), [&] {
    if (!head->Action) return;
    if (head->IsLockProcess) MenuHub::BlockTouches(true);
    ProcessAction action = head->Action;  // it may replace itself
    goesOn = action();
  });
  if (!goesOn) End(head);
}

void ProcessManager::SetProcessState(const ProcessName& name, ProcessState state) {
  auto found = std::ranges::find(processDataList_, name, [](auto& one) -> auto& { return one->Type; });
  if (found == processDataList_.end()) return;
  if (state == ProcessState::End) {
    End(*found);
  } else {
    (*found)->ProcessState = state;
  }
}

std::function<void()> ProcessManager::EndOf(const ProcessName& name) {
  auto found = std::ranges::find_if(
      processDataList_, [&](auto& one) { return one->Type == name && one->ProcessState == ProcessState::Play; });
  if (found == processDataList_.end()) return [] {};
  return [this, process = *found] {
    if (process->ProcessState == ProcessState::End) return;
    End(process);
    // It was taken out while it ran, which starts nothing.
    if (std::exchange(process->ProcessState, ProcessState::End) != ProcessState::End) ExecuteInNextFrame();
  };
}

// Of the very process: another of its name may be queued by now.
void ProcessManager::End(const Process& process) {
  Process ending = process;
  auto place = std::ranges::find(processDataList_, ending);
  if (place == processDataList_.end()) return;
  if (place != processDataList_.begin()) {
    // One that was pushed back while it ran: those before it may have been waiting for its end.
    if (ending->ProcessState == ProcessState::Play) ExecuteInNextFrame();
    ending->ProcessState = ProcessState::End;
    return;
  }
  MenuHub::BlockTouches(false);
  processDataList_.erase(place);
  ending->ProcessState = ProcessState::End;
  if (ending->FinishAction) Guarded(Str("the end of the process ", ending->Type), ending->FinishAction);
  ExecuteInNextFrame();
  processChangeAction.Raise();
}

void ProcessManager::ExecuteInNextFrame() {
  CoroutineManager::StartFrameDelayedCoroutine([this] { ExecuteProcess(); });
}

void ProcessManager::UnRegister(const ProcessName& name) { UnRegister(GetProcessForType(name)); }

void ProcessManager::UnRegister(const ProcessData* process) {
  processDataList_.remove_if([&](auto& one) { return one.get() == process; });
}

// ----- nothing in the game calls these

void ProcessManager::ReplaceProcess(const ProcessName& name, ProcessAction action) {
  if (ProcessData* process = GetProcessForType(name)) process->Action = std::move(action);
}

void ProcessManager::UnRegisterOther(const ProcessName& name) {
  ProcessData* head = GetCurProcess();
  processDataList_.remove_if([&](auto& one) { return one->Type == name && one.get() != head; });
}
