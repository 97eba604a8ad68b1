// For what a list's mask doesn't cut, such as figures and sparks: hide them, or shrink a mask of their own, as they
// leave the list's view. Lengths are in design pixels.
#pragma once

#include <vector>

#include "engine/ui/UIRect.h"

// Is a part of it between the view's top and bottom? `extend` widens that: x at the bottom, a negative y at the top.
bool ReachesIntoView(const UIRect& self, const UIRect& view, Vec2 extend);

// Shows some objects only while its rectangle is in the target.
class RectHide : public Component {
 public:
  OptionalRef<UIRect> self, target;
  Vec2 deltaExtendY;
  std::vector<Ref<Object>> showObjects;
  FIELDS(RectHide, self, target, deltaExtendY, showObjects)

  void OnStart() override;
  void LateFrame() override;

 private:
  bool nowState = false;
};

// Cuts off what sticks out of the target above or below; its children stay where they are.
class RectMaskLimit : public Component {
 public:
  OptionalRef<UIRect> self, target;
  Vec2 originSize;                    // uncut
  double upLimit = 0, downLimit = 0;  // raise the target's upper and lower line
  double deltaSize = 0;               // what is cut off: negative from the top, positive from the bottom
  FIELDS(RectMaskLimit, self, target, originSize, upLimit, downLimit, deltaSize)

  void OnStart() override;
  void LateFrame() override;

 private:
  double Cut() const;
};
