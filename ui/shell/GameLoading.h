// Covers the way into a level with a tip, until the level stands. MenuManager::ShowGameLoading makes it.
#pragma once

#include <optional>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"

class LocalizedText;
class Sprite;
class UIRect;

class GameLoading : public Component {
 public:
  Ref<UIRect> imageTransform, textTransform;
  Ref<LocalizedText> tipText;
  std::vector<Asset<Sprite>> imageSprites;     // one a tip
  std::vector<int> imageYoffset, textYoffset;  // as well
  double showTime = 1;                         // seconds, at least
  FIELDS(GameLoading, imageTransform, textTransform, tipText, imageSprites, imageYoffset, textYoffset, showTime)
  static inline Static<bool> loadingBlock{false};

  std::optional<SceneLoad> async;  // a held one is let go when the tip has had its time
  double countTime = 0;

  void ShowChange(int tip);
  void HideGameLoading() { DestroyNow(object); }

  void Wake() override;
  void Frame() override;

  // Nothing in the game calls these.
  static bool IsShown() { return bool(*shown); }

 private:
  Routine FadeIn();

  static inline Static<Ref<GameLoading>> shown;
};
