#include "ui/shell/panels/NextPopup.h"

#include "foundation/runtime/DelegateX.h"
#include "ui/shell/ProcessManager.h"

std::function<void()> HoldNextPopup(std::function<void()> then) {
  constexpr const char* kName = "HeldPopup";
  // While the map begins, a reward has its turn in the queue still to come, and holds the next popup itself.
  ProcessManager& queue = ProcessManager::Instance();
  if (queue.IsParked()) return [then = std::move(then)] { DelegateX::InvokeSafely(then); };
  queue.InsertRegisterFront(kName, [] { return true; });
  return [then = std::move(then)] {
    DelegateX::InvokeSafely(then);
    ProcessManager::Instance().SetProcessState(kName, ProcessState::End);
  };
}
