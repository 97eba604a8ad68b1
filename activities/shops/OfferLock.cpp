#include "activities/shops/OfferLock.h"

#include "engine/time/Tween.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kUnlock = 0.8, kRattleStep = 0.1;    // seconds
constexpr double kRattle[] = {14, -28, 28, -28, 14};  // degrees

}  // namespace

void OfferLock::Rattle(std::function<void()> done) {
  SoundBase::Instance()->PlaySound(AudioKind::Present_Locked);
  auto rattle = Sequence();
  for (double degrees : kRattle) rattle.Append(TurnBy(object, degrees, kRattleStep));
  CallAfter("rattle", std::size(kRattle) * kRattleStep, [this, done] {
    object->SetLocalAngles({});
    DelegateX::InvokeSafely(done);
  });
}

void OfferLock::SpringOpen(std::function<void()> done) {
  SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_UNLOCK);
  double size = object->LocalScale().x;
  Sequence()
      .Append(ScaleTo(object, 1.4 * size, kUnlock / 2).SetEase(Ease::OutBack))
      .Append(ScaleTo(object, 0, kUnlock / 2).SetEase(Ease::InBack));
  CallAfter("unlock", kUnlock, [this, size, done] {
    object->SetActive(false);
    object->SetLocalScale(size);
    DelegateX::InvokeSafely(done);
  });
}
