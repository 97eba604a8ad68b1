#include "events/paths/steps/panels/StepLives.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/sound/SoundBase.h"

namespace {
constexpr double kDark = 0.75, kDarkens = 0.2, kBrightens = 0.5;
constexpr double kMoves = 0.7, kGrows = 0.6, kLarge = 2;
constexpr double kUntilItBreaks = 1, kShakes = 0.9, kFalls = 1.1;  // seconds, one after the other
}  // namespace

void StepLives::Show(int count) {
  for (int i = 0; i < std::ssize(lifes); ++i) lifes[i]->SetActive(i < count);
}

Routine StepLives::Break(int rest) {
  Show(rest + 1);
  Object* jewel = jewelBreakAnim->object;
  blackGround->object->SetActive(true);
  FadeTo(blackGround.Get(), kDark, kDarkens);
  jewel->SetActive(true);
  jewel->SetLocalScale(1);
  jewel->SetPosition(lifes.at(rest)->Position());
  jewelBreakAnim->Play("idle", true);
  lifes.at(rest)->SetActive(false);
  MoveTo(jewel, blackGround->object->Position(), kMoves).SetEase(Ease::OutQuad);
  ScaleTo(jewel, kLarge, kGrows).SetEase(Ease::OutQuad);
  co_await Seconds(kUntilItBreaks);

  jewelBreakAnim->Play("animation");
  co_await Seconds(kShakes);
  SoundBase::Instance()->PlaySound(AudioKind::IceBallHit);
  co_await Seconds(kFalls);
  jewelBreakAnim->object->SetActive(false);
  co_await FadeTo(blackGround.Get(), 0, kBrightens);
  blackGround->object->SetActive(false);
}
