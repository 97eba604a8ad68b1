// Panels that open otherwise on a tablet than on a phone.
#pragma once

#include <functional>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class SafeAreaPanel : public Component {
 public:
  using Action = std::function<void()>;
  static inline Static<double> StrangePanelDelta{0};  // by how much the map lies higher than usual

  bool isToOriginal = false;  // that goes back with this panel to what it was
  FIELDS(SafeAreaPanel, isToOriginal)

  static bool IsIPad();  // a screen of a tablet's form

  void OnStart() override { originalStrangePanelDelta = StrangePanelDelta; }
  void OnDisable() override;

  // Nothing in the game calls these.

  // A missing action is skipped. On a tablet, closing also takes the hub's blur away, within `timer` seconds.
  static void OpenWindow(double timer, const Action& padAction, const Action& noPadAction);
  static void CloseWindow(double timer, const Action& padAction, const Action& noPadAction);

 private:
  double originalStrangePanelDelta = 0;
};
