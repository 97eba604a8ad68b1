// A recipe: what goes into it, the dish under its cover, and the button that cooks it. The cover lifts with the first
// one, and what the dish brings is known from then on.
#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Object.h"

class Button;
class Image;
class ItemSlot;
class LocalizedText;
class Skeleton;
struct AnnSecRecipe;
struct SubItemData;

class AnnSecGameBar : public Component {
 public:
  std::vector<Ref<ItemSlot>> slots;  // of the materials
  Ref<Object> materials, dish;       // what slides, each in its own window
  Ref<Image> food;
  Ref<ItemSlot> completeSlot;  // what it brings
  Ref<Skeleton> plateAbove;    // the cover
  Ref<Button> craftButton;
  Ref<LocalizedText> craftText;
  FIELDS(AnnSecGameBar, slots, materials, dish, food, completeSlot, plateAbove, craftButton, craftText)
  METHODS(AnnSecGameBar, Cook)

  int orderFlag = 0;  // of its recipe

  void RenewBar(const AnnSecRecipe& recipe);
  void Cook();
  Routine LiftCover();
  // Its parts slide out, `renew` changes them, and they slide in from the other side.
  Routine PlayOutInAnim(std::function<void()> renew);

 private:
  static void ShowMaterial(ItemSlot& slot, const SubItemData& needed);
};
