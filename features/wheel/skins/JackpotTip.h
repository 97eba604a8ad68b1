// A tap on the jackpot's field shows for a moment what it pays.
#pragma once

#include "engine/objects/Object.h"

class ModuleItemSlotPanel;

class JackpotTip : public Component {
 public:
  Ref<ModuleItemSlotPanel> contents;
  FIELDS(JackpotTip, contents)
  METHODS(JackpotTip, ShowJackpot)

  void ShowJackpot();
  void OnDisable() override;
};
