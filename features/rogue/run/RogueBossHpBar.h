// How much the lord of the tower can still bear.
#pragma once

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"

class BaseFillBar;
class Image;
class Sprite;

class RogueBossHpBar : public Component {
 public:
  Ref<Image> headIcon;
  std::vector<Asset<Sprite>> heads;  // one a boss of the table
  Ref<BaseFillBar> fillBar;
  FIELDS(RogueBossHpBar, headIcon, heads, fillBar)

  void OnStart() override;
};
