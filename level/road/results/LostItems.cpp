#include "level/road/results/LostItems.h"

#include "foundation/plain/TaskTarget.h"
#include "foundation/plain/UIGray.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

using enum TotalItemType;

constexpr int kLavaLevels = 7;
constexpr double kFlashAt = 0.3, kFlashesApart = 0.02, kGreyAfter = 0.1;  // seconds

std::string CountOf(const SubItemData& item) {
  if (item.type == LavaDungeon_Progress) return Str(item.num, "/", kLavaLevels);
  bool isPack = item.type == CommonPack || item.type == RarePack || item.type == EpicPack;
  return isPack || item.num <= 0 ? "" : Str("x", item.num);
}

// Tasks show what they count; the pass calls a won level a ticket.
void ShowIcon(ItemSlot& slot, TotalItemType type) {
  auto task = type == Task_GoldenPassItem ? LostItems::passTask() : std::nullopt;
  if (task && task->type != TaskTarget::PassLevel)
    return SpriteManager::GetSpriteFormTaskTypeAsync(task->type, slot.ImageSetter());
  if (auto once = type == Task_Item ? LostItems::onceTask() : std::nullopt) type = once->type;
  SpriteManager::Instance()->ShowIcon(slot.iconImage, type);
}

void TurnGrey(ItemSlot& slot, int index) {
  UIGray::Recovery(slot.iconImage.Get());
  UIGray::Recovery(slot.backImage.Get());
  slot.SetEffect(false);
  slot.CallAfter("grey", kFlashAt + kFlashesApart * index, [&slot] {
    slot.SetEffect(true);
    slot.CallAfter("grey", kGreyAfter, [&slot] { UIGray::SetUIGray({slot.iconImage.Get(), slot.backImage.Get()}); });
  });
}

}  // namespace

ItemPackage LostItems::OfEvents() {
  ItemPackage items;
  for (const ItemPackage& ofEvent : eventItems.All()) {
    for (const SubItemData& item : ofEvent.GetItems()) {
      if (item.num != 0) items.AddItem(item);
    }
  }
  return items;
}

ItemPackage LostItems::Collect() {
  ItemPackage lost;
  if (PlayMode::IsInDungeon()) return lost;
  int pack = LevelNotes::cardPack.Get();
  if (pack > 0 && CommonModel::Instance().OpenLevel() < LevelModel::Instance().LEVEL_NUM()) {
    LevelNotes::hasShownPack.Set(1);
    lost.AddItem(static_cast<TotalItemType>(pack), 1);
  }
  if (auto item = ownersItem()) lost.AddItem(*item);
  if (std::optional<int> levels = lavaLevels()) lost.AddItem(LavaDungeon_Progress, *levels + 1);
  if (auto task = onceTask(); task && task->num > 0) lost.AddItem(Task_Item, task->num);
  lost = lost + OfEvents();
  if (auto task = passTask(); task && task->count > 0) lost.AddItem(Task_GoldenPassItem, task->count);
  if (isPersonRankPlay()) lost.AddItem(PersonMedal, 1);
  return lost;
}

void LostItems::Show(Object& grid, const std::vector<SubItemData>& items) {
  GameUtils::FillGameObjectWithFirstChild(&grid, static_cast<int>(items.size()), [&](int i, Object& child) {
    ItemSlot& slot = *child.Get<ItemSlot>();
    ShowIcon(slot, items[i].type);
    slot.SetText(CountOf(items[i]));
  });
}

void LostItems::ShowChallengeItems(Object& grid) {
  Show(grid, LevelModel::Instance().AwardChallengeLevelReward().GetItems());
  for (Object* child : grid.Children()) TurnGrey(*child->Get<ItemSlot>(), child->SiblingIndex());
}
