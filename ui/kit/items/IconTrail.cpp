#include "ui/kit/items/IconTrail.h"

#include "engine/objects/Template.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kSwollen = 1.7, kSwellSeconds = 0.8;
constexpr double kFirstGap = 0.13, kGapShrinks = 0.8, kPauseBeforeLast = 0.3;
constexpr double kSmallFlight = 0.6, kSmallLife = 1.5, kVanishSeconds = 0.5;

void Launch(IconTrail::Copy copy, Vec3 target) {
  MoveTo(copy.flying, target, kSmallFlight).SetEase(Ease::InSine).OnDone(copy.flying, [icon = copy.flying] {
    SoundBase::Instance()->PlaySound(AudioKind::Click);
    ScaleTo(icon, 0, kVanishSeconds);
  });
  Destroy(copy.whole, kSmallLife);
}

}  // namespace

Object* IconTrail::CopyBehind(Object& source) {
  Object* copy = Instantiate(&source, source.Parent());
  copy->SetAsFirstSibling();
  copy->SetActive(true);
  return copy;
}

Routine IconTrail::Swell(Ref<Object> icon) {
  icon->SetLocalScale(0);
  icon->SetActive(true);
  ScaleTo(icon.Get(), kSwollen, kSwellSeconds);
  co_await Seconds(kSwellSeconds);
}

Routine IconTrail::FlySmall(int amount, std::function<Copy(int)> make, Vec3 target) {
  int count = IconsFor(amount) - 1;
  if (count == 0) co_return;
  double gap = kFirstGap;
  for (int i = 0; i < count; ++i, gap *= kGapShrinks) {
    Copy copy = make(i);
    if (!copy.whole) co_return;
    Launch(copy, target);
    co_await Seconds(gap);
  }
  co_await Seconds(kPauseBeforeLast);
}

Tween IconTrail::FlyLast(Object* icon, Vec3 target) {
  ScaleTo(icon, 0, kVanishSeconds).SetEase(Ease::InQuad);
  return MoveTo(icon, target, kVanishSeconds).SetEase(Ease::InQuad);
}
