// The lives of a path as a row of jewels. A lost one comes to the middle of the screen and breaks.
#pragma once

#include <vector>

#include "engine/objects/Component.h"

class Image;
class Skeleton;

class StepLives : public Component {
 public:
  std::vector<Ref<Object>> lifes;
  Ref<Skeleton> jewelBreakAnim;
  Ref<Image> blackGround;  // behind it
  FIELDS(StepLives, lifes, jewelBreakAnim, blackGround)

  void Show(int count);
  Routine Break(int rest);  // that many are left
};
