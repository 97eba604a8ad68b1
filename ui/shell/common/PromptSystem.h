// The tips of a level. When a turn begins, the first one that wants to is shown.
#pragma once

#include <type_traits>
#include <vector>

#include "foundation/runtime/Singletons.h"

class IGamePrompt {
 public:
  virtual ~IGamePrompt() = default;
  virtual bool InitGamePrompt() = 0;  // gets ready, and tells whether it wants to be shown now
  virtual void ShowGamePrompt() = 0;
};

class PromptSystem : public ComponentSingleton<PromptSystem> {  // none outside a level
 public:
  // A component that is an IGamePrompt. Once destroyed it is asked no more.
  template <class Prompt>
  void AddGamePrompts(Prompt* gamePrompt) {
    static_assert(std::is_base_of_v<IGamePrompt, Prompt>);
    gamePrompts.emplace_back(gamePrompt);
  }
  void CheckIfShowTip();

 private:
  std::vector<Ref<Component>> gamePrompts;
};
