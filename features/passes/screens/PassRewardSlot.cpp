#include "features/passes/screens/PassRewardSlot.h"

#include "content/remote/ConfigManager.h"
#include "economy/RewardManager.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/plain/GameStrings.h"
#include "profile/Wardrobe.h"
#include "ui/kit/anim/StakePackage.h"
#include "ui/kit/fx/Floating.h"
#include "ui/kit/fx/SelfBreathEffect.h"
#include "ui/kit/items/SpriteManager.h"

using enum GoldenPassTaskState;

namespace {

constexpr Color kEmpty{0.5f, 0.5f, 0.5f, 1}, kPlain{1, 1, 1, 1};
constexpr double kPortraitTilt = 8.5;  // degrees
constexpr PassRewardSlot::Breath kBonusBreath{1, -6};
constexpr double kButtonGrows = 0.5;                                              // seconds
constexpr double kCopiesApart = 0.4, kRise = 0.5, kFadeAfter = 0.2, kFade = 0.3;  // seconds
constexpr double kCopyLives = 1;
constexpr double kRiseFrom = 60, kRiseTo = 160, kAside = 84;  // design pixels

}  // namespace

void PassRewardSlot::ChangeRewardSlot(std::span<const SubItemData> reward, const Asset<Sprite>& chest) {
  hasReward = !reward.empty();
  Object& holder = *iconImage->object->Parent();
  holder.SetActive(hasReward);
  noReward->SetActive(!hasReward);
  backImage->color = hasReward ? kPlain : kEmpty;
  for (Object* special : iconSlot->Children()) Destroy(special);
  iconImage->SetEnabled(true);
  SetText("");
  SetInfinity(false);

  TotalItemType single = reward.size() == 1 ? reward.front().type : TotalItemType::None;
  if (reward.size() == 1) ShowItem(reward.front());
  if (reward.size() > 1) SetImage(chest);
  bool isPortrait = Wardrobe::IsHeadIconType(single);
  goldenBorder->SetActive(isPortrait);
  holder.SetLocalAngles({0, 0, isPortrait ? kPortraitTilt : 0});
  holder.SetLocalPosition({rewardText->content.empty() ? 0 : besideCount, holder.LocalPosition().y});
  bool isBonus = single == TotalItemType::GoldenPassTaskAcc;
  bonusNote->SetActive(isBonus);
  if (isBonus) SetText("+" + rewardText->content);
  if (hasReward) CheckSlotAnim(isBonus || reward.size() > 1, isBonus ? kBonusBreath : chestBreath);
}

void PassRewardSlot::ShowItem(SubItemData item) {
  RewardManager::SubItemDataVerification(item);
  if (Wardrobe::IsHeadIconType(item.type)) {
    SpriteManager::Instance()->ShowIcon(iconImage, item.type);
  } else {
    SpriteManager::Instance()->GetSpriteSpecialFromTotalItemType(*iconImage, iconSlot.Get(), item.type, false);
  }
  SetText(GameStrings::ToSlotString(item));
  SetInfinity(ItemPackage::IsTotalItemTypeInfinity(item.type));
}

void PassRewardSlot::CheckSlotAnim(bool hops, Breath breath) {
  Object& icon = *iconImage->object;
  auto& hopping = icon.GetOrAdd<SelfBreathEffect>();
  auto& floating = *icon.Get<StraightFloatImage>();
  floating.SetEnabled(false);
  hopping.StopAndInit();
  hopping.auto_ = hops;
  hopping.scaleMax = breath.scale;
  hopping.origin = breath.origin;
  if (hops) return hopping.BreathSelf();
  floating.SetEnabled(true);
}

void PassRewardSlot::SetSlotState(GoldenPassTaskState state, bool isLocked, bool pops) {
  Object* button = claimButton->object;
  bool appears = hasReward && state == COMPLETE && !button->Active();
  button->SetActive(hasReward && state == COMPLETE);
  if (appears) {
    KillTweens(button);
    button->SetLocalScale(pops ? 0 : 1);
    if (pops) ScaleTo(button, 1, kButtonGrows).SetEase(Ease::OutBack);
  }
  hasClaim->SetActive(hasReward && state == HAS_REACH);
  if (lockAnim) {
    lockAnim->object->SetActive(isLocked);
    if (isLocked) lockAnim->StartAfresh();
  }
  bool darkens = ConfigManager::Instance().GetValue<bool>(GameStrings::REMOTE_CONFIG_IF_USE_GOLDENPASS_BLACKMASK);
  blackArea->SetActive(darkens && (state == PROGRESS || state == AFTER));
}

void PassRewardSlot::ShakeLock() {
  if (lockAnim) StakePackage(lockAnim->object);
}

Routine PassRewardSlot::OpenLock() {
  if (lockAnim && lockAnim->object->Active()) co_await lockAnim->Play("active");
}

void PassRewardSlot::PopOut(const ItemPackage& items, Object& parent) {
  double delay = 0, aside = items.GetItems().size() > 1 ? -kAside : 0;
  for (const SubItemData& item : items.GetItems()) {
    Object* copy = Instantiate(popOut->object, &parent);
    auto& group = copy->GetOrAdd<AlphaGroup>();
    group.alpha = 0;
    copy->SetActive(true);
    copy->SetPosition(iconImage->object->Parent()->Position());
    Vec3 home = copy->LocalPosition();
    copy->SetLocalPosition(home + Vec3(aside, kRiseFrom));
    auto& slot = *copy->Get<ItemSlot>();
    slot.QuickSet(item);
    slot.SetText(GameStrings::ToSlotString(item));
    Sequence(copy)
        .Wait(delay)
        .Call([&group] { group.alpha = 1; })
        .Append(MoveLocalYTo(copy, home.y + kRiseTo, kRise).SetEase(Ease::OutCubic))
        .Wait(kFadeAfter)
        .Append(FadeTo(&group, 0, kFade));
    Destroy(copy, delay + kCopyLives);
    delay += kCopiesApart;
    aside = -aside;  // the next one comes while this one still stands
  }
}
