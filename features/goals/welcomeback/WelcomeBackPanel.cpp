#include "features/goals/welcomeback/WelcomeBackPanel.h"

#include <array>

#include "economy/RewardReport.h"
#include "economy/Rewards.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "features/goals/GoalSounds.h"
#include "features/goals/welcomeback/WelcomeBackSystem.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/Lettering.h"
#include "ui/kit/anim/RouteLoopingMoving.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/panels/NextPopup.h"

namespace {

constexpr std::array kKeptGifts{"WelcomeBack_FirstDay", "WelcomeBack_SecondDay"};
constexpr int kLastGift = WelcomeBackSystem::kGifts - 1;
constexpr double kListensAfter = 1, kChestMoves = 0.6, kAtOnce = 0.01;  // seconds
constexpr Vec3 kWideRoute{1.32, 1, 0};

}  // namespace

void WelcomeBackPanel::Init(int state) {
  chest->Play("active4");
  chest->speed = 0;  // it stays shut until it is claimed
  nowState = state;
  canClaim = true;
  if (state == 0) ResetLocalRestore();
  itemPackages.clear();
  for (int i = 0; i < std::ssize(slots); ++i) {
    itemPackages.push_back(LocalRestoreData(i));
    slots[i]->TryGetUI<LocalizedText>("BottomText")->SetParameter("NUMBER", Str(i + 1));
    ChangeExtendSlotState(i < state ? kClaimed : i == state ? kDue : kLater, *slots[i], itemPackages[i]);
  }
  // Then a tap anywhere claims. Until then it was meant for what the panel has covered.
  CallAfter("listen", kListensAfter, [this] {
    for (Object* part : {object, slots[nowState]->object}) {
      Button& button = part->GetOrAdd<Button>();
      button.pressedScale = 1;
      button.SetListener(this, [this] { OnGetRewardClick(); });
    }
  });
  SoundBase::Instance()->PlaySound(GoalSounds::kWelcomeBack);
}

ItemPackage WelcomeBackPanel::LocalRestoreData(int i) {
  ItemPackage fresh = WelcomeBackSystem::instance()->GetItemDataPackageOpened(i);
  return i < std::ssize(kKeptGifts) ? PlayerPrefLink<ItemPackage>(kKeptGifts[i], fresh).GetValue(fresh) : fresh;
}

void WelcomeBackPanel::ResetLocalRestore() {
  for (const char* key : kKeptGifts) Preferences::Delete(key);
}

void WelcomeBackPanel::ChangeExtendSlotState(SlotState state, ExtraExtendItemSlot& slot, const ItemPackage& gift) {
  SubItemData first = gift.GetFirstItem();
  if (slot.iconImage && first.num > 0) {
    SpriteManager::Instance()->GetSpriteByTotalItemTypeFromABAsync(first.type, slot.ImageSetter());
    slot.SetText(first.ToSlotString(true));
  }
  if (slot.backImage) slot.backImage->object->SetActive(state == kDue);
  if (slot.rewardText) slot.rewardText->object->SetActive(state != kClaimed);
  if (slot.iconImage) slot.iconImage->object->SetActive(state != kClaimed);
  SetActive(slot.TryGetUI("HasGetImage"), state == kClaimed);

  Lettering& day = *slot.TryGetUI<Lettering>("BottomText");
  day.on = bottomColors.at(state);
  day.Apply();
  Image* bottom = slot.TryGetUI<Image>("BottomImage");
  if (!bottom) return;
  bottom->object->SetActive(state != kClaimed);
  bottom->sprite = bottomSprites.at(state);
  if (state == kDue) Shine(*bottom->object, &slot == slots.back().Get());
}

void WelcomeBackPanel::Shine(Object& bottom, bool isWide) {
  shinyEffect->SetParent(&bottom, Place::KeepLocal);
  shinyEffect->SetLocalPosition({});
  shinyEffect->SetActive(true);
  if (isWide) shinyEffect->Find("sidePositions")->SetLocalScale(kWideRoute);
  for (RouteLoopingMoving* spark : shinyEffect->GetAllBelow<RouteLoopingMoving>()) spark->SetPlay(true);
}

void WelcomeBackPanel::OnGetRewardClick() {
  if (!std::exchange(canClaim, false)) return;
  if (nowState < kLastGift) return Give();
  StartRoutine(BringChestForward());
}

Routine WelcomeBackPanel::BringChestForward() {
  TouchHold hold;
  MoveTo(chest->object, targetChestMovePosition->Position(), kChestMoves);
  co_await Seconds(kChestMoves);
  Give();
}

void WelcomeBackPanel::Give() {
  const ItemPackage& gift = itemPackages.at(nowState);
  Rewards::Give(gift, WelcomeBackSystem::NowStateAdd,
                nowState < kLastGift ? RewardLook{.quickGet = kAtOnce, .done = HoldNextPopup()}
                                     : RewardLook{.chest = "", .done = HoldNextPopup()});
  ReportReward(gift, "WelcomeBack", "WelcomBack");  // by hand, since its items have a source of their own
  object->SetActive(false);
}
