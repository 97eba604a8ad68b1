// A card of the collection. How many the player has is saved under its id.
#pragma once

#include <string>

struct Card {
  int cardId = 0;
  std::string pictureName;
  int cardRareLevel = 0;    // its stars, 1 to 5
  float cardWeight = 1;     // among cards of as many stars
  int cardUnlockLevel = 0;  // drawn only above this level
};
