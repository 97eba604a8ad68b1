/*
 * Finds the card view with the given id below this object and places the bubble beside it. Frame
 * takes the bubble away while a pointer is held.
 */
#include "features/cards/panels/CardWildRemindManager.h"

#include "engine/ui/Input.h"
#include "engine/ui/UIRect.h"
#include "features/cards/panels/CardView.h"

void CardWildRemindManager::ShowSlotRemind(int id) {
  for (CardView* view : object->GetAllBelow<CardView>()) {
    // Gives -1, 0 or 1 for the left, middle or right column.
    double x = view->object->LocalPosition().x;
    if (view->card.cardId == id) return PointAt(*view->object->Parent(), (x > 0) - (x < 0));
  }
}

void CardWildRemindManager::PointAt(const Object& row, int side) {
  Object& bubble = *remindInfo->object;
  bool isBelow = row.Position().y > object->Position().y;  // towards the middle of the list, where there is room
  // For the right column this is 175 across and 82 up, or 406 down when the bubble goes below.
  Vec2 place = row.ToWorld({side * offsetX, isBelow ? -offsetY : y});
  bubble.SetActive(true);
  bubble.SetPosition({place.x, place.y, bubble.Position().z});
  remindInfo->up->SetActive(isBelow);
  remindInfo->down->SetActive(!isBelow);
  UIRect::Of((isBelow ? remindInfo->up : remindInfo->down).Get())->SetAnchoredX(side * offsetXTip);
}

void CardWildRemindManager::Frame() {
  if (Input::PointerHeld()) HideRemind();
}
