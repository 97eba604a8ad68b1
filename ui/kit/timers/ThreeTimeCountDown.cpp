#include "ui/kit/timers/ThreeTimeCountDown.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Calendar.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kShade = 0.7, kShadeSeconds = 0.5;
constexpr std::pair<double, AudioKind> kSounds[]{{0.285, AudioKind::COUNTDOWN_TICK},
                                                 {0.8, AudioKind::COUNTDOWN_TICK},
                                                 {1.32, AudioKind::COUNTDOWN_TICK},
                                                 {1.84, AudioKind::COUNTDOWN_GO}};

}  // namespace

void ThreeTimeCountDown::StartCountDown(std::function<void()> callback, int count) {
  countNum = count;
  Image* shade = blackBg->Get<Image>();
  shade->color = {0, 0, 0, 0};
  FadeTo(shade, kShade, kShadeSeconds);
  OnOpen();
  skeletonGraphic->object->SetActive(true);
  skeletonGraphic->Play("active")->completed.Add(this, [this, callback](TrackEntry&) {
    DelegateX::InvokeSafely(callback);
    if (root) OnClose();
  });
  for (auto [time, kind] : kSounds)
    CoroutineManager::StartDelayedCoroutine(this, time, [sound = kind] { SoundBase::Instance()->PlaySound(sound); });
}

void ClockSyn::Frame() {
  if (hasStart) return;
  DateTime now = Calendar::LocalNow();
  hasStart = now.Second() - std::exchange(priTime, now).Second() == 1;
  if (hasStart) anim->Play(animStringName, true);
}
