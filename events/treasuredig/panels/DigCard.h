// One card of the board. Its template brings the pictures of its skin.
#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"
#include "events/treasuredig/rules/DigCell.h"

class Button;
class Image;
class ParticleSystem;
class Skeleton;
class Sprite;

class DigCard : public Component {
 public:
  Ref<Button> button;
  Ref<Image> backImage, iconImage;
  Ref<ParticleSystem> dust, sparks;
  OptionalRef<Skeleton> box;  // the lid of a shell
  Asset<Sprite> lightCover, darkCover, partHole, goldIcon;
  std::vector<Asset<Sprite>> holes, partIcons;
  FIELDS(DigCard, button, backImage, iconImage, dust, sparks, box, lightCover, darkCover, partHole, goldIcon, holes,
         partIcons)

  void Show(DigCell cell);     // as it is, by its place among its fellows
  void Uncover(DigCell cell);  // it has just been dug
};
