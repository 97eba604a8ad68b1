// On what shows that a button costs something, or on that button: no tap pays that was meant for what lay there before
// (TAPS.md).
#pragma once

#include "engine/objects/Object.h"

class AlphaGroup;
class Camera;

class Unhurried : public Component {
 public:
  void OnEnable() override;
  void Frame() override;
  void OnDisable() override;

 private:
  Camera* SeenBy() const;
  bool IsPressedWhileGrey() const;
  bool HasJustBeenTapped() const;
  bool IsBelowWhatPlays() const;

  Ref<AlphaGroup> button_, price_;  // the same where the button itself has this component
  double shownAt_ = 0;              // in real time
  bool isPale_ = false;             // tapped too soon, and so grey until he can mean it
  bool isAwaited_ = false;          // the last tap was meant for this button, which was still grey
};
