// Shows one of two objects: for a player who is connected, or for one who isn't.
#pragma once

#include "engine/core/Question.h"
#include "engine/objects/Object.h"

class Text;

class NetworkRelyText : public Component {
 public:
  OptionalRef<Text> targetText, synText;  // the second repeats the first
  OptionalRef<Object> ableObject, disableObject;
  FIELDS(NetworkRelyText, targetText, synText, ableObject, disableObject)
  METHODS(NetworkRelyText, OnDisableStateClick)

  void OnDisableStateClick();  // tells why
  static inline Question<void(const std::string& term)> showNote;

  void OnEnable() override;
  void LateFrame() override;

 private:
  void Ask();
  void RefreshState(bool value);
  bool selfState = false;
};
