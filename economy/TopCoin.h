// The coin counter at the top of the map.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Image;
class Text;

class TopCoin : public Component {
 public:
  static inline Static<bool> canActive{true};  // its button leads to the shop

  OptionalRef<Text> text;
  OptionalRef<Image> icon;  // where coins fly to
  FIELDS(TopCoin, text, icon)
};
