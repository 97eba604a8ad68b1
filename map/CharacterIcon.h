// Makes the image beside it show the character that the player has chosen.
#pragma once

#include <optional>

#include "engine/objects/Component.h"

class CharacterIcon : public Component {
 public:
  void Frame() override;

 private:
  std::optional<int> shown;
};
