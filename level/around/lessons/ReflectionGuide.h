// The lesson on shooting over the walls. While it guides, its own finger aims in place of the player's. The player's
// first touch ends that; if it stays, it takes the aim over and shoots when it lifts.
#pragma once

#include <string>

#include "foundation/runtime/Singletons.h"

class Image;
class LocalizedText;

class ReflectionGuide : public ComponentSingleton<ReflectionGuide> {
 public:
  bool IsGuiding = false;  // the launcher rests meanwhile
  bool IsTouch = false;    // the player has touched the screen
  Vec3 CurrentGuidePos;

  OptionalRef<Image> background;  // darkens the level while somebody explains it; other guides use it too
  double darkness = 0.4;
  OptionalRef<Object> look, hand;  // all that it shows; its finger
  OptionalRef<LocalizedText> tipsText;
  FIELDS(ReflectionGuide, background, darkness, look, hand, tipsText)

  void Begin(const std::string& term);  // as soon as the player may shoot

  // At once, or after half a second.
  void ShowGuideBg(bool delayed) { Fade(true, delayed); }
  void HideGuideBg(bool delayed) { Fade(false, delayed); }

 private:
  Routine Demonstrate();
  void Fade(bool shown, bool delayed);
};
