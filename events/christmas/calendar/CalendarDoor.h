// A door of the calendar's wall: its prize lies behind a leaf that swings open on its left edge.
#pragma once

#include "engine/objects/Object.h"

class Button;
class ItemPackage;
class ItemSlot;
class Text;

class CalendarDoor : public Component {
 public:
  Ref<Object> hinge;  // of the leaf
  Ref<Text> day;
  Ref<Object> remind;  // over a door that was missed
  Ref<Object> light;   // round one that can be opened
  Ref<ItemSlot> prize;
  Ref<Button> button;
  FIELDS(CalendarDoor, hinge, day, remind, light, prize, button)

  void Show(int cell, int dayOfMonth, const ItemPackage& reward);  // a DataModel_SignIn::Cell
  Routine SwingOpen();                                             // in front of its neighbours
};
