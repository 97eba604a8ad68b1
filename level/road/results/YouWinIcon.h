// The banner over the ceremonies of a win.
#pragma once

#include "engine/objects/Object.h"
#include "engine/time/ClipPlayer.h"

class YouWinIcon : public Component {
 public:
  FIELDS(YouWinIcon)

  void Show() { object->Get<ClipPlayer>()->Play("Show"); }
  void Hide() { object->Get<ClipPlayer>()->Play("Hide"); }
};
