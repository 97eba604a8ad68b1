// One of the three hats on the stage, with what lies under it. It plays its own motions, and decides nothing.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/plain/ItemData.h"
#include "ui/kit/items/ItemSlot.h"

class Button;
class Skeleton;

class HatItemSlot : public Component {
 public:
  Ref<Button> button;
  Ref<ItemSlot> covered, won;  // under the hat; out of it
  Ref<Object> failImage;       // the clown under the hat
  Ref<Skeleton> hat;
  Ref<Object> light;
  FIELDS(HatItemSlot, button, covered, won, failImage, hat, light)

  void Stand();  // the hat on its place, with nothing to be seen
  void SetItemShow(const SubItemData& prize);
  void SetFailIcon();
  void PlayShowRewardAnimation();  // lifts the hat
  void ShowHatDown();

  // The light falls on it, it trembles and turns over.
  Routine FlipHatAndShowResult();
  Routine ItemRewardShow(SubItemData prize);
  Routine ShowFailAnim();

 private:
  void ShowCovered(Object* what);  // under the hat; null: nothing
};
