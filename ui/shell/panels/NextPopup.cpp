#include "ui/shell/panels/NextPopup.h"

#include "foundation/runtime/DelegateX.h"
#include "ui/shell/ProcessManager.h"

std::function<void()> HoldNextPopup(std::function<void()> then) {
  constexpr const char* kName = "HeldPopup";
  ProcessManager::Instance().InsertRegisterFront(kName, [] { return true; });
  return [then = std::move(then)] {
    DelegateX::InvokeSafely(then);
    ProcessManager::Instance().SetProcessState(kName, ProcessState::End);
  };
}
