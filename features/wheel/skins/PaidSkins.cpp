#include "features/wheel/skins/PaidSkins.h"

#include "engine/skeleton/Skeleton.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kEffectsAfter = 0.5, kTransformSeconds = 1.8;

}  // namespace

void TurntableUIPartWithEffects::TitleTextFollow(Skeleton& sync) {
  StartRoutine(FollowTitle(OpeningCurve(), sync, followTitleTextAnchore, titleText));
}

void TurntableUIPartWithEffects::UpdateTextFollow(Skeleton& sync) {
  StartRoutine(FollowTitle(TransformCurve(), sync, followTitleTextAnchore, titleText));
}

void TurntableUIPartWithEffects::ResetUI() {
  SetActive(backEffect, false);
  SetActive(starEffectPanel, false);
}

void TurntableUIPartWithEffects::LoadEffect() {
  if (auto* names = dynamic_cast<ITurntableSpineCreate*>(this)) {
    flourish->Play(names->GetBgCreateName());
    pointerFlourish->Play(names->GetCreatePointerName());
  }
  CallAfter("effects", kEffectsAfter, [this] {
    SetActive(backEffect, true);
    SetActive(starEffectPanel, true);
  });
}

double TurntableUIPartWithEffects::UpdateTransform() {
  SoundBase::Instance()->PlaySound(AudioKind::wheelSwitch);
  flourish->Play(GetTransformName());
  pointerFlourish->Play(GetTransformPointerName());
  CallAfter("back", kEffectsAfter, [this] { SetActive(backEffect, true); });
  CallAfter("stars", kTransformSeconds, [this] { SetActive(starEffectPanel, true); });
  return kTransformSeconds;
}
