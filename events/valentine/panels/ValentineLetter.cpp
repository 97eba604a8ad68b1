#include "events/valentine/panels/ValentineLetter.h"

#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "foundation/sound/SoundBase.h"

namespace {
constexpr double kFade = 0.5, kNext = 0.6, kWordsFade = 1, kMayClose = 2;  // seconds
}

void ValentineLetter::OnEnable() {
  waitClose = true;
  CallAfter("mayClose", kMayClose, [this] { waitClose = false; });
  StartRoutine(Appear());
}

Routine ValentineLetter::Appear() {
  content->alpha = 0;
  for (const Ref<Image>& part : {letterBody, photo, rose}) part->color.a = 0;
  for (const Ref<Image>& part : {letterBody, photo, rose}) {
    SoundBase::Instance()->PlaySound(AudioKind::CARD_FLIP_LOW);
    FadeTo(part.Get(), 1, kFade);
    co_await Seconds(kNext);
  }
  FadeTo(content.Get(), 1, kWordsFade);
}

void ValentineLetter::OnClose() {
  if (!waitClose) Close();
}
