// The four sockets below the chest, which fill from the left as parts are found.
#pragma once

#include <vector>

#include "engine/objects/Template.h"

class Image;
class Sprite;

class DigPartSlots : public Component {
 public:
  std::vector<Ref<Image>> icons;  // each in its socket
  Asset<Template> energyTrail;
  FIELDS(DigPartSlots, icons, energyTrail)

  void Show(const std::vector<Asset<Sprite>>& found);
  // A spark leaves the part's card for that socket, where the part then appears.
  Routine Collect(Ref<Image> part, int slot);
};
