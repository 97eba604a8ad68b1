/*
 * Holds a slot that fits a picture into its box, a drawer with two tabs that slides in and out,
 * and a panel that lists a package's items. The drawer is guarded by two flags: isopen changes
 * when a slide ends, and isclick blocks clicks during a slide that a click began.
 */
#include "ui/kit/rewards/RewardShowPanel.h"

#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "foundation/plain/GameStrings.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

// From the screen's left edge, so that it is put away on a tablet too, and whatever the scene's camera shows.
constexpr double kOpenX = 946, kShutX = -35;
constexpr double kSlideSeconds = 0.8;

}  // namespace

void RewardShowSlot::Init(const std::string& textString, const Asset<Sprite>& sprite) {
  showText->content = textString;
  showImage->sprite = sprite;
  // Without a sprite there is no size to divide by.
  if (!sprite) return;
  Vec2 own = sprite->Size(), box = UIRect::Of(showImage->object->Parent())->Size();
  // The smaller ratio keeps the whole picture inside: 200 by 100 in a box of 100 by 100 is scaled
  // by 0.5 to 100 by 50. Small pictures are enlarged the same way.
  showImage->Rectangle().SetSize(own * std::min(box.x / own.x, box.y / own.y));
}

// ----- the drawer

void RewardUI::ShowTab(bool task) {
  Task->SetActive(task);
  Daily->SetActive(!task);
}

void RewardUI::Click(Ref<Object> obj) {
  if (isclick) return;
  bool isTask = obj && obj->name == "TaskUI", isDaily = obj && obj->name == "DailyUI";
  bool isOtherTab = (isDaily && Task->Active()) || (isTask && Daily->Active());
  // While open, the other tab's button only switches tabs, and anything else shuts the drawer.
  // While shut, a tab's button chooses that tab before the drawer opens.
  if (isopen ? isOtherTab : isTask || isDaily) ShowTab(isTask);
  if (isopen && isOtherTab) return;
  isclick = true;
  Slide(!isopen);
}

void RewardUI::BroundClick() {
  if (isopen && !isclick) Slide(false);
}

void RewardUI::Slide(bool open) {
  background->SetActive(open);
  MoveAnchoredXTo(object, open ? kOpenX : kShutX, kSlideSeconds).OnDone(this, [=, this] {
    isclick = false;
    isopen = open;
  });
}

// ----- nothing in the game calls these

int RewardShowPanel::InitByPackData(const ItemPackage& data) {
  using enum TotalItemType;
  // Slots of an earlier call go first; the test skips those that are already destroyed.
  for (const Ref<ItemSlot>& slot : std::exchange(slots, {})) {
    if (slot) DestroyNow(slot->object);
  }
  storage = data;
  origin->object->SetActive(false);
  // The common items have a fixed order. Types from Shovel on follow in the package's own order,
  // and other types get no slot.
  std::vector<TotalItemType> order{
      Coin,     Life,           InfiniteLife, BombBallBoost, LineEliminationBall, WildCardBall, StraightShockBalllBoost,
      ElfBoost, MoreMovesBoost, EnergyBoost};
  for (const SubItemData& item : data.GetItems()) {
    if (item.type >= Shovel) order.push_back(item.type);
  }
  for (TotalItemType type : order) {
    int num = data.GetItemNum(type);
    if (num <= 0) continue;
    ItemSlot* slot = Instantiate(origin->object, object)->Get<ItemSlot>();
    // The copy comes from a hidden original, so it must be switched on.
    slot->object->SetActive(true);
    slot->SetText(type == InfiniteLife ? GameStrings::ConvertMinutesToText(num, false, false) : Str(num));
    SpriteManager::Instance()->GetSpriteByTotalItemTypeFromABAsync(type, slot->ImageSetter());
    slots.emplace_back(slot);
  }
  return static_cast<int>(slots.size());
}

void RewardShowPanel::SetTitleText(const std::string& termName) { Title->SetTerm(termName); }
