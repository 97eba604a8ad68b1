// Shows the game's version. Quick taps on it are the developers' way into their console.
#pragma once

#include "engine/core/Question.h"
#include "engine/objects/Object.h"

class LocalizedText;

class VersionText : public Component {
 public:
  static inline Question<void()> openConsole;  // makes it once, among the popups, and shows it in front

  Ref<LocalizedText> label;
  FIELDS(VersionText, label)
  METHODS(VersionText, OpenConsole)

  void OpenConsole();  // counts one tap

  void OnStart() override;

 private:
  int taps = 0;
  double lastTap = 0;  // in real seconds
};
