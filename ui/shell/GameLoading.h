// Covers the way into a level with a tip, until the level stands.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"

class AlphaGroup;
class Image;
class LocalizedText;
class Sprite;

class GameLoading : public Component {
 public:
  Ref<Image> picture;
  Ref<LocalizedText> tipText;
  std::vector<Asset<Sprite>> imageSprites;  // one a tip
  double showTime = 1;                      // seconds, at least
  FIELDS(GameLoading, picture, tipText, imageSprites, showTime)
  static inline Static<bool> loadingBlock{false};

  SceneLoad async;
  double countTime = 0;

  // Shows the cover with one of the five tips and loads the scene behind it.
  static GameLoading* Cover(const std::string& scene);
  void ShowChange(int tip);
  void HideGameLoading() { DestroyNow(object); }

  void OnStart() override;
  void Frame() override;

 private:
  bool loads = false;
};
