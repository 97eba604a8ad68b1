// A painted egg that a hammer cracks: the template "UI/EggScene", hidden until then, covers the page that it lies on.
//
//   co_await scene->Crack(3, egg);  // the third of five, which lies on the page as `egg`
//   Rewards::Give(...);
#pragma once

#include "engine/objects/Object.h"

class Image;
class Skeleton;

class EggScene : public Component {
 public:
  double hitsAfter = -1;  // seconds until the hammer comes by itself; below 0 it waits for a tap
  Ref<Image> shade;       // takes the tap
  Ref<Skeleton> egg;      // with a skin for each kind, "1" to "5", and the animations "idle", "open" and "burst"
  Ref<Skeleton> hammer;
  Ref<Object> hand;  // comes to who waits
  FIELDS(EggScene, hitsAfter, shade, egg, hammer, hand)
  METHODS(EggScene, OnTap)

  // Over when the prize may come: the shell is still flying then. `from` is hidden; none: the egg comes from the
  // middle.
  Routine Crack(int kind, Ref<Object> from);
  void OnTap() { isTapped = true; }

 private:
  bool isTapped = false;
};
