#include "economy/display/RewardChestPopup.h"

#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/SetLayer.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/TapKeeper.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr double kFadeIn = 0.2, kFadeOut = 0.4;
constexpr double kJumpSeconds = 0.45, kJumpGap = 0.08, kJumpHeight = 160;
constexpr double kButtonDelay = 0.3, kLeastShown = 1;
constexpr Vec2 kCell{300, 290}, kLowestRow{0, 190};  // design pixels
constexpr double kRowScale = 0.8;

int ColumnsFor(int count) { return count == 4 ? 2 : count <= 6 ? 3 : count <= 12 ? 4 : 5; }

// Rows above the chest, read from the top; the last may be shorter.
Vec2 PlaceOf(int index, int count, double scale) {
  int columns = ColumnsFor(count), row = index / columns, rows = (count + columns - 1) / columns;
  int inRow = std::min(columns, count - row * columns);
  return kLowestRow + Vec2{(index % columns - (inRow - 1) / 2.0) * kCell.x, (rows - 1 - row) * kCell.y} * scale;
}

}  // namespace

void RewardChestPopup::Open(const ItemPackage& contents, const ChestLook& look, std::function<void()> action) {
  MenuShop::Instance()->RewardPanel().WhenFree([=, counters = RewardManager::Instance().KeepCountersWaiting()] {
    MenuShop& shop = *MenuShop::Instance();
    Object* popup = Instantiate(Assets::Load<Template>("Prefabs/Rewards/ChestPopup"), shop.popupPanel.Get());
    auto& self = *popup->Get<RewardChestPopup>();
    self.action = action;
    self.countersWait = counters;
    self.Begin(contents, look);
    shop.RewardPanel().Reserve(true);
  });
}

void RewardChestPopup::Begin(const ItemPackage& contents, const ChestLook& look) {
  SetLayerWithChildren(*object, MenuShop::kLayer);
  layerChange = look.layerChange;
  claimed = look.claimed;
  auto& group = targetFadeCanvas->GetOrAdd<AlphaGroup>();
  group.alpha = 0;
  FadeTo(&group, 1, kFadeIn);
  if (!look.title.empty()) {
    title->object->Parent()->SetActive(true);
    title->SetTerm(look.title);
  }

  auto present = WhileThere(this, [=, this] { StartRoutine(Present(contents, look.waitTimeToShow)); });
  if (look.chest) {
    look.chest->SetParent(chestHolder.Get(), Place::KeepLocal);
    OpenChest(*look.chest, present, look.useShineImage, 1);
  } else {
    bool exists = !look.chestPath.empty() && Assets::Exists<Template>("Prefabs/UI/" + look.chestPath);
    ShowMapChest(present, look.useShineImage, exists ? look.chestPath : "", 1);
  }
  for (Object* shown : chestHolder->Children()) shown->SetLocalScale(look.chestScale);
}

Routine RewardChestPopup::Present(ItemPackage contents, double waitTimeToShow) {
  SoundBase::Instance()->PlaySound(AudioKind::Present_Get);
  PrizeFly(contents, false);
  co_await Seconds(kJumpSeconds + kJumpGap * static_cast<double>(items.size()));
  co_await Seconds(waitTimeToShow > 0 ? std::max(waitTimeToShow, kLeastShown) : kButtonDelay);
  canClaim = true;
  if (waitTimeToShow > 0) {
    Claim();
  } else {
    claimBtn->SetActive(true);
    Panels::NoteCome();
    targetFadeCanvas->GetBelow<TapKeeper>()->SetEnabled(false);  // there is nothing to hurry any more
  }
}

void RewardChestPopup::ItemFly(int waitFlys) {
  double tight = std::min(3.0 / ColumnsFor(waitFlys), 1.0);
  for (int i = 0; i < std::ssize(items); ++i) {
    Object* item = items[i]->object;
    Sequence()
        .Wait(i * kJumpGap)
        .Append(JumpLocalTo(item, PlaceOf(i, waitFlys, tight), kJumpHeight, 1, kJumpSeconds))
        .Join(ScaleTo(item, waitFlys == 1 ? 1 : kRowScale * tight, kJumpSeconds).SetEase(Ease::OutBack));
  }
}

void RewardChestPopup::Claim() {
  if (!std::exchange(canClaim, false)) return;
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
  RecoverLayer();
  MenuShop::Instance()->RewardPanel().Reserve(false);
  DelegateX::InvokeSafely(claimed);
  TransferItemsToRewardPanel([action = action](const ItemPackage&) {
    if (action) action();
  });
  auto& group = *targetFadeCanvas->Get<AlphaGroup>();
  group.receivesTouches = false;  // what comes to light behind it can be tapped at once
  FadeTo(&group, 0, kFadeOut);
  Destroy(object, kFadeOut);
}
