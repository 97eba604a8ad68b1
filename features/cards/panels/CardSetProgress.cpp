#include "features/cards/panels/CardSetProgress.h"

#include "engine/ui/Image.h"
#include "features/cards/CardLooks.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ItemSlot.h"

void CardSetProgress::Show(const CardSet& set) {
  auto [progress, max] = set.GetCollectProgress();
  sideBar->playing = false;
  sideBar->object->Get<Image>()->sprite = CardLooks::Data()->cardSetUncompleteBar;
  sideBar->SetFillBarShow(progress, max);
  rewardItemSlot->object->SetActive(!set.completeRewards.empty());
  if (!set.completeRewards.empty()) rewardItemSlot->QuickSet(set.completeRewards.front());
}
