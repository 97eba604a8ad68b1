#include "events/hattrick/panels/HatItemSlot.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kPrizeLeaves = 0.3, kPrizeRises = 0.3, kPrizeStays = 1.1, kLaughAfter = 0.4;  // seconds
constexpr double kInHat = 30, kAboveHat = 300, kPrizeGrows = 1.25;                             // design pixels; a scale

}  // namespace

void HatItemSlot::Stand() {
  ShowCovered(nullptr);
  won->object->SetActive(false);
  light->SetActive(false);
  hat->Play("idle", true);
}

void HatItemSlot::SetItemShow(const SubItemData& prize) {
  covered->QuickSet(prize);
  ShowCovered(covered->object);
}

void HatItemSlot::SetFailIcon() { ShowCovered(failImage.Get()); }

void HatItemSlot::ShowCovered(Object* what) {
  for (Object* one : {covered->object, failImage.Get()}) one->SetActive(one == what);
}

void HatItemSlot::PlayShowRewardAnimation() { hat->Play("hat4"); }
void HatItemSlot::ShowHatDown() { hat->Play("down"); }

Routine HatItemSlot::FlipHatAndShowResult() {
  ShowCovered(nullptr);
  light->SetActive(true);
  co_await hat->Play("hat5");
  co_await hat->Play("hat2");
}

Routine HatItemSlot::ItemRewardShow(SubItemData prize) {
  hat->Play("hat");
  SoundBase::Instance()->PlaySound(AudioKind::HAT_WIN1);
  co_await Seconds(kPrizeLeaves);
  Object* shown = won->object;
  won->QuickSet(prize);
  shown->SetActive(true);
  shown->SetLocalScale(0);
  shown->SetLocalPosition({0, kInHat, 0});
  ScaleTo(shown, kPrizeGrows, kPrizeRises).SetEase(Ease::OutBack);
  co_await MoveLocalYTo(shown, kAboveHat, kPrizeRises).SetEase(Ease::OutCubic);
  SoundBase::Instance()->PlaySound(AudioKind::HAT_WIN2);
  co_await Seconds(kPrizeStays);
}

Routine HatItemSlot::ShowFailAnim() {
  TrackRef laugh = hat->Play("clown");
  co_await Seconds(kLaughAfter);
  SoundBase::Instance()->PlaySound(AudioKind::HAT_LOSE);
  co_await laugh;
}
