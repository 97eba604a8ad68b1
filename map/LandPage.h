// One page of a chapter's land in the map's content. It holds its picture only while it is near the screen.
#pragma once

#include <string>

#include "engine/objects/Component.h"

class LandPage : public Component {
 public:
  std::string picture;
  FIELDS(LandPage, picture)

  void LateFrame() override;
};
