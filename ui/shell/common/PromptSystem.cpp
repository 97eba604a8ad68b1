#include "ui/shell/common/PromptSystem.h"

#include "level/plan/GameEvent.h"

void PromptSystem::CheckIfShowTip() {
  if (GameEvent::State() == GameState::WinProccess) return;
  for (const Ref<Component>& one : std::vector(gamePrompts)) {
    auto* prompt = dynamic_cast<IGamePrompt*>(one.Get());
    if (prompt && prompt->InitGamePrompt()) return prompt->ShowGamePrompt();
  }
}
