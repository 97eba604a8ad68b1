// What the local advert service shows in place of a network's films and banners, above everything of the game.
#pragma once

#include "engine/objects/Object.h"

class Camera;
class Image;
class Text;
class UIRect;

class LocalAdverts : public Component {
 public:
  Ref<Camera> advertCamera;
  Ref<Object> fullScreen, rewardHint;
  Ref<Text> seconds;
  Ref<Image> progress;
  Ref<UIRect> banner;
  FIELDS(LocalAdverts, advertCamera, fullScreen, rewardHint, seconds, progress, banner)
  METHODS(LocalAdverts, Close)

  void Close();
  void LateFrame() override;
};
