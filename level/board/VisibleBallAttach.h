// Switches a part of a bubble off while the bubble is out of view.
#pragma once

#include "engine/objects/Object.h"

class VisibleBallAttach : public Component {
 public:
  Ref<Object> targetControlGameObject;
  FIELDS(VisibleBallAttach, targetControlGameObject)

  void OnVisible() override { Show(true); }
  void OnInvisible() override { Show(false); }

 private:
  void Show(bool on) {
    if (targetControlGameObject) targetControlGameObject->SetActive(on);
  }
};
