// Writes a price that a template gives as the player's language does: "1000" becomes "1,000". What code writes later
// stays as it is.
#pragma once

#include "engine/objects/Object.h"

class PriceLabel : public Component {
 public:
  void OnEnable() override;
};
