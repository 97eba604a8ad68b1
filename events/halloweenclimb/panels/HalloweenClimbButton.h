// On the climb's button beside the map: a ring that fills on the way to the next lantern, and a pumpkin with as many
// candles as the player has chances. Back from a lost level it first stands as before, and then loses one, or with the
// last one the whole way since the lantern.
#pragma once

#include <functional>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Object.h"

class Image;

class HalloweenClimbButton : public Component {
 public:
  Ref<Image> ring, pumpkin;
  std::vector<Asset<Sprite>> byChances;
  FIELDS(HalloweenClimbButton, ring, pumpkin, byChances)

  void Show(int onTheirWay);  // steps that it isn't to show yet
  bool HasLost() const;       // and doesn't show it yet
  Routine ShowLoss(std::function<void()> done);
};
