// Late in a level it lights the line's or the rocket's button, when that prop could still win it. Each twice at most.
#pragma once

#include <array>
#include <vector>

#include "foundation/runtime/Singletons.h"
#include "ui/shell/common/PromptSystem.h"

class Prop;

class PropsTips : public ComponentSingleton<PropsTips>, public IGamePrompt {
 public:
  std::vector<Ref<Prop>> props;  // from the left: the line first, the straight shot last
  FIELDS(PropsTips, props)

  static void HideSelectPropEffect();  // of every button, where there is a bar
  void CancelJumpAnim();

  bool InitGamePrompt() override;
  void ShowGamePrompt() override;
  void OnStart() override;

 private:
  bool TakeHint(int index, bool (*applies)());

  int tipIndex = -1;  // among the props; -1: no hint
  std::array<int, 4> propTipShowTime{};
};
