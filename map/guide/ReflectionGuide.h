// The lesson on shooting over the walls. While it guides, its own finger aims in place of the player's.
#pragma once

#include "foundation/runtime/Singletons.h"

class Image;

class ReflectionGuide : public ComponentSingleton<ReflectionGuide> {
 public:
  bool IsGuiding = false;
  bool IsTouch = false;  // the player has touched the screen
  Vec3 CurrentGuidePos;

  OptionalRef<Image> background;  // darkens the level while somebody explains it; other guides use it too
  double darkness = 0.4;
  FIELDS(ReflectionGuide, background, darkness)

  // At once, or after half a second.
  void ShowGuideBg(bool delayed) { Fade(true, delayed); }
  void HideGuideBg(bool delayed) { Fade(false, delayed); }

 private:
  void Fade(bool shown, bool delayed);
};
