// A part of the map's main menu that can be lifted onto a panel. A copy stands there meanwhile, and the part itself is
// hidden.
#pragma once

#include "engine/objects/Object.h"

class UIPositionUnit {
 public:
  explicit UIPositionUnit(Object& target);

  bool Exists() const { return bool(self); }                              // it goes with its map
  Object* GetOriginUI() const { return copy ? copy.Get() : self.Get(); }  // the one that is seen

  bool RestorePosition();
  // False when the target is its home.
  bool ChangeToTargetLayerAnchoredPosition(Object& target);

  // Nothing in the game calls these.
  bool ChangeToAboveDefaultParent() { return RestorePosition(); }
  Vec2 GetDefaultAnchoredPosition() const { return defaultAnchoredPosition; }
  bool ChangeToTargetLayerPosition(Object& target, Vec2 targetPosition);  // moves the hidden one there
  bool SetShow(bool flag);                                                // false when it is so already

 private:
  void RefreshHome();
  void DropCopy();

  Vec2 defaultAnchoredPosition;
  Ref<Object> defaultParent, self, copy;
};
