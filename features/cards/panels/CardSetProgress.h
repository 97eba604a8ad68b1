// How many cards of a set the player has, with the first thing that completing it pays.
#pragma once

#include "engine/objects/Object.h"

struct CardSet;
class BaseFillBar;
class ItemSlot;

class CardSetProgress : public Component {
 public:
  Ref<BaseFillBar> sideBar;
  Ref<ItemSlot> rewardItemSlot;
  FIELDS(CardSetProgress, sideBar, rewardItemSlot)

  void Show(const CardSet& set);
};
