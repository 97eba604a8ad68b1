/*
 * Shows a menu part on another panel by hiding the original and placing a copy there. Each lift
 * and each restore drops the earlier copy first, so there is at most one.
 */
#include "ui/shell/hub/UIPositionUnit.h"

#include "engine/objects/Template.h"
#include "engine/ui/UIRect.h"

UIPositionUnit::UIPositionUnit(Object& target) : defaultParent(target.Parent()), self(target) { RefreshHome(); }

void UIPositionUnit::RefreshHome() { defaultAnchoredPosition = self->Get<UIRect>()->anchoredPosition; }

void UIPositionUnit::DropCopy() {
  SetActive(copy, false);
  Destroy(std::exchange(copy, {}));
}

bool UIPositionUnit::RestorePosition() {
  RefreshHome();
  DropCopy();
  self->SetActive(true);
  return true;
}

bool UIPositionUnit::ChangeToTargetLayerAnchoredPosition(Object& target) {
  if (&target == defaultParent.Get()) return false;
  // The home position is read anew at each lift, since the part may have moved since the last one.
  RefreshHome();
  DropCopy();
  self->SetActive(false);
  copy = Instantiate(self.Get(), &target);
  copy->Get<UIRect>()->SetAnchoredPosition(defaultAnchoredPosition);
  // The copy comes with the original's layer, so each object in it is given the panel's.
  if (copy->layer != target.layer) copy->Walk([&](Object& part) { part.layer = target.layer; });
  copy->SetActive(true);
  return true;
}

bool UIPositionUnit::ChangeToTargetLayerPosition(Object& target, Vec2 targetPosition) {
  if (!ChangeToTargetLayerAnchoredPosition(target)) return false;
  self->Get<UIRect>()->SetAnchoredPosition(targetPosition);
  return true;
}

bool UIPositionUnit::SetShow(bool flag) {
  if (self->Active() == flag) return false;
  self->SetActive(flag);
  return true;
}
