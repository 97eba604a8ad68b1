// A site of the village: empty, ready for a hammer, or built.
#pragma once

#include "engine/objects/Object.h"

ENUM(ConstructionButtonStatus, None, NotComplete, CanBuild, Complete)

class ConstructionButton : public Component {
 public:
  int index = 1;
  Ref<Object> buttonHighlightBg, buttonGreyBg, construction;
  FIELDS(ConstructionButton, index, buttonHighlightBg, buttonGreyBg, construction)
  METHODS(ConstructionButton, OnClick)

  ConstructionButtonStatus Status() const { return currentStatus; }
  void ChangeStatus(ConstructionButtonStatus status);
  void OnClick();
  Routine Rise();  // the building, after the work on it

 private:
  ConstructionButtonStatus currentStatus = ConstructionButtonStatus::None;
};
