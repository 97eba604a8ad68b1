// The picture behind the board. It darkens while the player aims a power.
#pragma once

#include <map>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"
#include "engine/time/Ease.h"

class Image;
class Sprite;

class Background : public Component {
 public:
  OptionalRef<Image> up, down;  // the two halves of the picture
  bool isDarkBg = false;
  std::map<int, Asset<Sprite>> pictures;  // by the number that a chapter has for its levels
  Asset<Sprite> dungeon;                  // and for levels beside the map
  FIELDS(Background, up, down, pictures, dungeon)

  void OnEnable() override;

  void SetBackGroundDelta(double deltaY);  // in design pixels from where it rests
  void SetBlackBackground(bool isStrongly, double duration, Ease ease);

 private:
  Asset<Sprite> Picture() const;  // none: the scene's own stays
};
