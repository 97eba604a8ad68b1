// A figure's slot gives way under the finger, and the one that is shown stays large.
#pragma once

#include "engine/ui/Pointers.h"

class CharacterBtn : public Component, public PointerDownHandler, public PointerUpHandler, public PointerExitHandler {
 public:
  Ref<Object> look;  // what changes its size
  FIELDS(CharacterBtn, look)

  bool isChoosed = false;

  void UnClickChooseOrRelease(bool choose);

  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override { Rest(); }
  void OnPointerExit(const PointerEvent&) override { Rest(); }

  // Nothing in the game reads these.
  int copyFlag = 0;  // its figure's index

 private:
  void Rest();
};
