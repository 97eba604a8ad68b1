#include "ui/kit/fx/Dragging.h"

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"

bool DragManager::TryTriggerEvent() {
  for (const PointerHit& hit : Pointers::At(Input::PointerPosition())) {
    if (hit.object && TryActiveDragEvent(*hit.object)) return true;
  }
  return false;
}

bool DragManager::TryActiveDragEvent(Object& target) {
  IDragOnAble* place = target.Get<IDragOnAble>();
  if (!place || !dragTarget || !place->CanDragOn(*dragTarget)) return false;
  place->DragOn(*dragTarget);
  return true;
}

void DragAbleItem::OnStart() {
  if (canvas) return;
  Component* plane = object->GetAbove<DragScaleTarget>();
  if (!plane) plane = Canvas::Above(object);
  if (plane) canvas = plane->object;
}

void DragAbleItem::OnPointerDown(const PointerEvent& event) {
  if (!canDrag || dragging || !IsDragAble()) return;
  Ref<DragManager> manager = DragManager::instance;
  DragStart();
  manager->dragTarget = this;
  startPosition = object->LocalPosition();
  originDragParent = object->Parent();
  if (manager->draggingAboveParent) object->SetParent(manager->draggingAboveParent.Get());
  dragging = true;
  offset = canvas->ToLocal(object->Position()) - event.In(*canvas);
}

void DragAbleItem::OnDrag(const PointerEvent& event) {
  if (dragging) object->SetPosition({canvas->ToWorld(offset + event.In(*canvas)), object->Position().z});
}

void DragAbleItem::OnPointerUp(const PointerEvent&) {
  if (!std::exchange(dragging, false)) return;
  Ref<DragManager> manager = DragManager::instance;
  bool isTaken = Input::PointerReleased() && manager->TryTriggerEvent();
  if (!isTaken && originDragParent) {
    object->SetParent(originDragParent.Get());
    object->SetLocalPosition(startPosition);
  }
  manager->dragTarget = nullptr;
  DragEnd();
}

void DragSetButton::Frame() { dragSetActive = Input::PointerHeld(); }

void DragSetButton::Slide() {
  if (dragSetActive && target) target->Click();
}
