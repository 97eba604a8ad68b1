// Beside the list of missing cards: points at the one that would complete a set, until the next touch.
#pragma once

#include "engine/objects/Object.h"

// The bubble, with a tail for each side.
class CardWildAnnoPanel : public Component {
 public:
  Ref<Object> up, down;
  FIELDS(CardWildAnnoPanel, up, down)
};

class CardWildRemindManager : public Component {
 public:
  Ref<CardWildAnnoPanel> remindInfo;
  // Design pixels from the middle of the card's row: above it, or below it; from column to column, for it and its tail.
  double y = 82, offsetY = 406, offsetX = 175, offsetXTip = 110;
  FIELDS(CardWildRemindManager, remindInfo, y, offsetY, offsetX, offsetXTip)

  void ShowSlotRemind(int id);  // nothing while that card's row is out of sight
  void HideRemind() { remindInfo->object->SetActive(false); }
  void Frame() override;

 private:
  void PointAt(const Object& row, int side);
};
