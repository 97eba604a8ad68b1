// A box that pops in with a text.
#pragma once

#include <string>

#include "engine/objects/Object.h"

class Image;
class LocalizedText;

class DungeonDialog : public Component {
 public:
  Ref<Image> dialogText;  // fades in behind the box
  Ref<Object> dialog;
  Ref<LocalizedText> dialogLoc;
  FIELDS(DungeonDialog, dialogText, dialog, dialogLoc)
  METHODS(DungeonDialog, CloseDialog)

  void CloseDialog();
  void OnEnable() override;

  // Nothing in the game calls these.
  void SetLocTerm(const std::string& term);
};
