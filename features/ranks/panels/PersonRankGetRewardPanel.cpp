#include "features/ranks/panels/PersonRankGetRewardPanel.h"

#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "features/ranks/core/RankEntry.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr int kLastGoodPlace = 20;

int LookOf(int rank) { return rank < 1 || rank > kLastGoodPlace ? kPodium + 1 : std::min(rank - 1, kPodium); }

}  // namespace

void PersonRankGetRewardPanel::ShowRewardPanel(const ItemPackage& package, int rank,
                                               const std::function<void()>& callBack) {
  for (const Ref<Object>& grid : RewardContents) {
    GameUtils::FillGameObjectWithFirstChild(grid.Get(), package.GetItemCount(), [&](int index, Object& cell) {
      SubItemData item = package.GetItem(index);
      ItemSlot& slot = *cell.Get<ItemSlot>();
      slot.QuickSet(item);
      SpriteManager::Instance()->GetSpriteByItemTypeAsync(item.type, item.num, slot.ImageSetter());
    });
  }
  int look = LookOf(rank);
  for (int i = 0; const Ref<Object>& panel : Panels) panel->SetActive(i++ == look);
  RewardContents.front()->SetActive(look < kPodium);
  RewardContents.back()->SetActive(look >= kPodium);
  for (const Ref<Button>& button : Buttons) GameUtils::SetBtnEvent(button.Get(), callBack);
  RankText->content = Str(rank);
  object->SetActive(true);
}
