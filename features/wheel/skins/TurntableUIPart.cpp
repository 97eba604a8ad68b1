#include "features/wheel/skins/TurntableUIPart.h"

#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kMainPrizeLater = 0.3;               // seconds after the others
constexpr double kLampsFollowAfter = 1.4;             // seconds into a spin
constexpr double kIconFlies = 0.8, kFlownIcon = 1.2;  // seconds, and its size by then
constexpr int kLamps = 16, kGroups = 4;
constexpr const char* kGlow = "glow";

}  // namespace

void TurntableUIPart::SetBodyActive(bool value) {
  for (const Ref<Object>& part : imageBody) part->SetActive(value);
  pointer->object->SetActive(value);
  for (const Ref<Object>& part : aboveBody) part->SetActive(value);
}

void TurntableUIPart::InitAreas(const std::vector<SubItemData>& rewards, double timeDelay) {
  auto fill = [&](int area, double after) {
    auto show = [=, this, prize = rewards[area]] { areas[area]->InitSlotByItemData(prize, area, this, timeDelay > 0); };
    timeDelay > 0 ? CallAfter(Str("area ", area), after, show) : show();
  };
  int count = static_cast<int>(std::min(areas.size(), rewards.size()));
  for (int area = 1; area < count; ++area) fill(area, (area - 1) * timeDelay);
  if (count > 0 && !firstAreaBlock) fill(0, (count - 1) * timeDelay + kMainPrizeLater);
}

void TurntableUIPart::FadeAreas(double seconds) {
  for (const Ref<TurntableArea>& area : areas) area->FadeRemoveSlot(seconds);
}

Routine TurntableUIPart::FlyIcon(int area, Ref<Object> target) {
  Ref<Object> icon = areas.at(area)->GetImage();
  if (!icon) co_return;
  icon->SetParent(object);
  icon->SetAsLastSibling();
  ScaleTo(icon.Get(), kFlownIcon, kIconFlies).SetEase(Ease::OutCubic);
  co_await MoveTo(icon.Get(), target->Position(), kIconFlies).SetEase(Ease::OutCubic);
  Destroy(icon);
}

void TurntableUIPart::ChangeSelectToArea(int areaFlag) {
  if (!select) return;
  SoundBase::Instance()->PlaySound(AudioKind::wheelRoll);
  select->SetLocalAngles({0, 0, -TurntablePointer::kSlotAngle * areaFlag});
}

void TurntableUIPart::UISelectChange(bool value, int flag) {
  if (value) ChangeSelectToArea(flag);
}

// ----- lamps

void TurntableUIPartRunningHorse::OnMade() {
  lightsEffect.clear();
  if (!lightEffectPanel) return;
  for (Skeleton* lamp : lightEffectPanel->GetAllBelow<Skeleton>(Inactive::Include)) lightsEffect.emplace_back(lamp);
}

void TurntableUIPartRunningHorse::StartAutoRunningHorse(int group) {
  chase.Stop();
  chase = StartRoutine(Chase(group));
}

void TurntableUIPartRunningHorse::StopRunningHorse() {
  chase.Stop();
  ShutDownRunningHorseLight();
}

Routine TurntableUIPartRunningHorse::Chase(int group) {
  for (;; group = (group + 1) % kGroups) {
    isAutoRunningHouse = true;
    for (int lamp = (group + kGroups - 1) % kGroups; lamp < kLamps; lamp += kGroups) SwitchLight(lamp, false);
    if (isReadyToChange) ShutDownRunningHorseLight();
    for (int lamp = group + kGroups; lamp < kLamps; lamp += kGroups) lightsEffect.at(lamp)->Play(kGlow);
    co_await lightsEffect.at(group)->Play(kGlow);
  }
}

void TurntableUIPartRunningHorse::ShutDownRunningHorseLight() {
  for (int lamp = 0; lamp < kLamps; ++lamp) SwitchLight(lamp, false);
  isAutoRunningHouse = false;
}

void TurntableUIPartRunningHorse::RotateStart() {
  CallAfter("lamps", kLampsFollowAfter, [this] { isReadyToChange = true; });
}

void TurntableUIPartRunningHorse::UISelectChange(bool value, int flag) {
  TurntableUIPart::UISelectChange(value, flag);
  ActiveAreaLightEffect(flag, value);
}

void TurntableUIPartRunningHorse::ActiveAreaLightEffect(int area, bool value) {
  bool isRepeated = std::exchange(formerLightAreaFlag, area) == area && value;
  if (isRepeated || isAutoRunningHouse) return;
  SwitchLight(2 * area, value);
  SwitchLight(2 * area + 1, value);
  if (value) SwitchLight((2 * area + 2) % kLamps, true);  // on the border to the next area
}

void TurntableUIPartRunningHorse::SwitchLight(int light, bool value) {
  Skeleton& lamp = *lightsEffect.at(light);
  lamp.StartAfresh();
  if (value) lamp.Play(kGlow, true);
}
