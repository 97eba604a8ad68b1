#include "events/cooking/panels/AnnSecGameBar.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "events/cooking/panels/AnnSecGamePanel.h"
#include "events/cooking/rules/CookBook.h"
#include "events/cooking/rules/Pantry.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

constexpr double kSlide = 0.5, kBetweenParts = 0.1, kOutside = 0.65;  // seconds
constexpr double kAway = 320, kBetweenSlots = 96;

}  // namespace

void AnnSecGameBar::RenewBar(const AnnSecRecipe& recipe) {
  orderFlag = recipe.resultFlag - 1;
  size_t count = recipe.originItems.size();
  for (size_t i = 0; i < slots.size(); ++i) {
    slots[i]->object->SetActive(i < count);
    if (i >= count) continue;
    ShowMaterial(*slots[i], recipe.originItems[i]);
    UIRect::Of(slots[i]->object)->SetAnchoredX((i - (count - 1) / 2.0) * kBetweenSlots);
  }
  bool isKnown = CookBook::CheckFlagHasComplete(orderFlag);
  food->sprite = AnnSecGamePanel::GetFoodSprite(orderFlag);
  food->object->SetActive(isKnown);
  completeSlot->object->SetActive(isKnown);
  completeSlot->ShowFirstReward(ItemPackage::Promised(recipe.reward));
  plateAbove->object->SetActive(!isKnown);
  plateAbove->StartAfresh();
  craftText->SetTerm(isKnown ? "Ann_CookBtn" : "Ann_UnlockBtn");
  craftButton->object->SetActive(true);
  craftButton->interactive = Pantry::CheckRecipeAvaliable(recipe);
}

void AnnSecGameBar::ShowMaterial(ItemSlot& slot, const SubItemData& needed) {
  int owned = Pantry::GetMaterialNum(needed.type);
  slot.SetImageAndNumber(needed.type, needed.num);
  slot.SetText(owned >= needed.num ? Str("<color=#8EDA70>", owned, "</color>/", needed.num)
                                   : Str(owned, "/", needed.num));
  slot.SetComplete(owned >= needed.num);
}

void AnnSecGameBar::Cook() { object->GetAbove<AnnSecGamePanel>()->Cook(*this); }

Routine AnnSecGameBar::LiftCover() {
  food->object->SetActive(true);
  co_await plateAbove->Play("active");
  plateAbove->object->SetActive(false);
}

Routine AnnSecGameBar::PlayOutInAnim(std::function<void()> renew) {
  auto slide = [](Object* part, double wait) {
    Sequence(part)
        .Wait(wait)
        .Append(MoveLocalXTo(part, -kAway, kSlide).SetEase(Ease::InSine))
        .Wait(kOutside - kSlide)
        .Append(MoveLocalXTo(part, kAway, 0))
        .Append(MoveLocalXTo(part, 0, kSlide).SetEase(Ease::OutSine));
  };
  auto hideRest = [this] {
    craftButton->object->SetActive(false);
    completeSlot->object->SetActive(false);
  };
  slide(materials.Get(), 0);
  slide(dish.Get(), kBetweenParts);
  hideRest();
  co_await Seconds(kOutside);
  renew();
  hideRest();
  co_await Seconds(kSlide + kBetweenParts);
  renew();
}
