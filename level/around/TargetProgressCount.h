// How far the level's goal is, as it stands when the text beside it is shown: "3 / 8".
#pragma once

#include "engine/objects/Object.h"

class LocalizedText;

class TargetProgressCount : public Component {
 public:
  Color frontColor, backColor;  // of what is done and of what it takes
  OptionalRef<LocalizedText> caption;  // says what is counted
  FIELDS(TargetProgressCount, frontColor, backColor, caption)

  std::string GetTargetText();

  void OnEnable() override;
};
