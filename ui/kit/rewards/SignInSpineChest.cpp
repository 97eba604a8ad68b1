#include "ui/kit/rewards/SignInSpineChest.h"

#include <map>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

constexpr double kSoundAt = 0.2, kEffectAt = 0.3334, kItemsAt = 0.55, kItemsGrow = 0.3;  // seconds

}  // namespace

std::string SignInSpineChest::GetAnimName(int index) {
  static const std::map<int, std::string> colors{{2, "red"}, {3, "yellow"}, {4, "cyan"}, {5, "green"}, {7, "violet"}};
  auto found = colors.find(index);
  return found == colors.end() ? "blue" : found->second;
}

void SignInSpineChest::ShowChest(std::function<void()> onChestOpen) {
  SetActive(chestFollowEffect, false);
  chestCurSkeAni->StartAfresh();
  chestCurSkeAni->Play(GetAnimName(color.Get()));
  CallAfter("sound", kSoundAt, [] { SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_CHESTOPEN); });
  CallAfter("effect", kEffectAt, [this] { SetActive(chestFollowEffect, true); });
  CallAfter("items", kItemsAt, [=, this] {
    if (onChestOpen) onChestOpen();
    PopItemsUp();
  });
}

void SignInSpineChest::PopItemsUp() {
  if (IsGone() || !object->Parent()) return;
  for (ItemSlot* slot : object->Parent()->GetAllBelow<ItemSlot>()) {
    slot->object->SetLocalPosition({});
    slot->object->SetLocalScale(0);
    ScaleTo(slot->object, 1, kItemsGrow);
  }
}
