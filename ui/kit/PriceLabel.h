// Writes a price in coins as the player's language does: "1,000". A price that is always the same stands once, beside
// who takes it, and buttons ask for it by its name:
//
//   PriceLabel::Add("Undo", TurnbackClockManager::kPrice);
//   "PriceLabel": {"of": "Undo"}
//
// In a text with a term it is the parameter PRICE. Without a name, code writes the text.
#pragma once

#include <string>

#include "engine/objects/Object.h"

class PriceLabel : public Component {
 public:
  std::string of;
  FIELDS(PriceLabel, of)

  static void Add(std::string name, int coins);

  void OnEnable() override;
};
