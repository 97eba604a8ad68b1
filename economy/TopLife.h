// The life counter at the top of the map.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class TopLife : public Component {
 public:
  static inline Static<bool> canActive{true};  // its button leads to the shop

  METHODS(TopLife, BuyLifeShop)
  void BuyLifeShop();
};
