#include "map/guide/ReflectionGuide.h"

#include "engine/time/Tween.h"
#include "engine/ui/Image.h"

void ReflectionGuide::Fade(bool shown, bool delayed) {
  constexpr double kSeconds = 0.3, kDelay = 0.5;
  if (!background || (!shown && !background->object->Active())) return;
  if (shown && !background->object->Active()) {
    background->SetTint(background->Tint().WithAlpha(0));
    background->object->SetActive(true);
  }
  Tween fade = FadeTo(background.Get(), shown ? darkness : 0, kSeconds).SetDelay(delayed ? kDelay : 0);
  if (!shown) fade.OnDone([dark = Ref(background->object)] { SetActive(dark, false); });
}
