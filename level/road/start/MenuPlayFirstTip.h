// Tells for a moment that an event's items double at a level's first try.
#pragma once

#include "engine/objects/Object.h"

class Image;

class MenuPlayFirstTip : public Component {
 public:
  Ref<Image> icon;
  FIELDS(MenuPlayFirstTip, icon)

  void Show();
  void Hide();  // not while it grows or shrinks

 private:
  Routine Stay();
  bool isWanted = false;
};
