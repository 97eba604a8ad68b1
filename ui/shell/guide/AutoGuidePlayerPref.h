// A guide that a template describes. It shows when this is enabled while a saved number is at its step, and its closing
// moves that number on.
#pragma once

#include <string>

#include "engine/objects/Object.h"

class AutoGuidePlayerPref : public Component {
 public:
  std::string prefKey;
  int showValue = 0, nextValue = 1;
  OptionalRef<Object> target;  // none: its own object
  std::string term;
  bool bRect = false, showOKBtn = false, showTipHand = true, canHide = true;
  FIELDS(AutoGuidePlayerPref, prefKey, showValue, nextValue, target, term, bRect, showOKBtn, showTipHand, canHide)

  void OnEnable() override;

 private:
  bool isShown = false;
};
