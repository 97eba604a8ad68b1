// Dresses the mascot beside it as the figure that the player has chosen for the launcher.
#pragma once

#include "engine/objects/Component.h"

class WornFigure : public Component {
 public:
  void OnEnable() override;
};
