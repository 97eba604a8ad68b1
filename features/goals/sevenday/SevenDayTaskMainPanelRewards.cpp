// The bar of feathers, and the rewards along it.
#include <algorithm>
#include <memory>

#include "content/bundles/AssetBundleManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/core/WhileThere.h"
#include "engine/ui/Button.h"
#include "engine/ui/UIRect.h"
#include "features/goals/sevenday/SevenDayRewards.h"
#include "features/goals/sevenday/SevenDayTaskActivity.h"
#include "features/goals/sevenday/SevenDayTaskMainPanel.h"
#include "foundation/plain/UIGray.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "profile/Wardrobe.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MenuHub.h"

using Challenge = SevenDayTaskActivity;

namespace {

constexpr double kBeforeCatchUp = 0.3, kBetweenRewards = 0.2, kContentsShown = 4;  // seconds
constexpr Vec3 kAboveSlot{0, 0.5, 0};                                              // in the world
constexpr int kSmallRewards = 3, kSmallChestLook = 4, kLargeChestLook = 2;

// The wardrobe has a popup of its own for these.
bool BringsWardrobePopup(const ItemPackage& items) {
  TotalItemType type = items.GetFirstItem().type;
  return (Wardrobe::IsCharacterType(type) || Wardrobe::IsHeadIconType(type)) &&
         AssetBundleManager::Instance().CheckAssetPackAvailable("headiconsystem");
}

}  // namespace

void SevenDayTaskMainPanel::InitFillBar() {
  int shown = SevenDayRewards::lastFullFill(), max = SevenDayRewards::GetFillMax();
  fillBar->SetFillBarShow(std::min(shown, max), max);
  if (!object->Active() || (shown >= Challenge::Feathers() && !SevenDayRewards::IsOneDue())) return;
  auto hold = std::make_shared<TouchHold>();
  CoroutineManager::StartDelayedCoroutine(this, kBeforeCatchUp, [this, hold]() mutable {
    hold.reset();
    HasGetTargetTaskReward();
  });
}

void SevenDayTaskMainPanel::HasGetTargetTaskReward() {
  int feathers = Challenge::Feathers();
  fillBar->PlayBarQuickFill(feathers, [this, feathers] {
    SevenDayRewards::SetLastFullFill(feathers);
    UpdateFullFillReward();
    InitFillBar();
  });
  CheckGuide(1);
  InitSelectArea();
  Challenge::instance()->UpdateMapUiReminderImg();
}

void SevenDayTaskMainPanel::UpdateFullFillReward() {
  if (!object->Active()) return;  // closed, or aside for a reward: the next showing goes on
  // He has claimed another task meanwhile. The page stays until that is his; its bar asks again.
  if (MenuShop::Instance()->RewardPanel().IsBusy()) return;
  int flag = SevenDayRewards::hasReachState();
  std::optional<Grant> grant = SevenDayRewards::CreditNext();
  if (!grant) return;
  MenuHub::HideGuide();
  object->SetActive(false);
  ExcuteGetReward(flag, *grant);
  RenewRewardsUI();
}

void SevenDayTaskMainPanel::ExcuteGetReward(int flag, const Grant& grant) {
  SoundBase::Instance()->PlaySound(AudioKind::Aplauds);
  Challenge::instance()->RecordRewardGet(flag + 1);
  bool isSingle = grant.items.GetItemCount() == 1, closes = isSingle && BringsWardrobePopup(grant.items);
  auto done = WhileThere(this, [this, closes] { closes ? CloseObj() : GoOn(); });
  // At the claim: once the items have landed, the page would cover what he has tapped on the map meanwhile.
  auto comeBack = WhileThere(this, [this, closes] { object->SetActive(!closes); });
  if (isSingle) {
    MenuShop::Instance()->ShowReward(grant, {.done = done});
    MenuShop::Instance()->RewardPanel().claimAction = comeBack;
    return;
  }
  SignInSpineChest::color.Set(flag < kSmallRewards ? kSmallChestLook : kLargeChestLook);
  MenuShop::Instance()->ShowInChest(grant, {.chestPath = "SignIn_Chest", .claimed = comeBack}, done);
}

void SevenDayTaskMainPanel::GoOn() {
  if (ComeBack()) CallAfter("next", kBetweenRewards, [this] { UpdateFullFillReward(); });
}

void SevenDayTaskMainPanel::RenewRewardsUI() {
  std::vector<SevenDayTaskReward> rewards = SevenDayRewards::All();
  double width = fillBar->object->Get<UIRect>()->Width();
  for (int i = 0; i < std::ssize(rewardParts); ++i) {
    ItemSlot& slot = *rewardParts[i];
    slot.object->SetActive(i < std::ssize(rewards));
    if (!slot.object->Active()) continue;
    const ItemPackage& reward = rewards[i].reward;
    bool isGiven = i < SevenDayRewards::hasReachState(), isSingle = reward.GetItemCount() == 1;
    slot.object->Get<UIRect>()->SetAnchoredX(width * rewards[i].progressLevel / rewards.back().progressLevel);
    slot.SetText(Str(rewards[i].progressLevel));
    if (isSingle) SpriteManager::Instance()->ShowIcon(slot.iconImage, reward.GetFirstItem().type);
    slot.backImage->object->SetActive(isGiven);
    if (isGiven) UIGray::SetUIGray(slot.iconImage->object->GetAllBelow<Image>(Inactive::Include));
    slot.object->Get<Button>()->SetListener(this, [=, this, &slot] {
      if (!isGiven && !isSingle) return OnRewardShowBtnClick(reward, *slot.object);
      AnnotationController::Instance()->CreateAnnotation(isGiven ? "SDC_Click_Tip2" : "SDC_Click_Tip3");
    });
  }
  rewardShowPanel->object->SetActive(false);
}

void SevenDayTaskMainPanel::OnRewardShowBtnClick(const ItemPackage& reward, Object& target) {
  rewardShowPanel->ShowBeside(reward, target, kAboveSlot, kContentsShown);
}
