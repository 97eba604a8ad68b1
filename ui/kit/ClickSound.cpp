#include "ui/kit/ClickSound.h"

#include "engine/objects/Object.h"
#include "engine/ui/Control.h"
#include "foundation/sound/SoundBase.h"

void ClickSound::OnPointerDown(const PointerEvent&) {
  Control* control = object->Get<Control>();
  if (control && control->IsUsable()) SoundBase::Instance()->PlaySound(AudioKind::Click);
}

// For this frame, in which the control's calls follow.
void ClickSound::OnPointerUp(const PointerEvent&) { SoundBase::Instance()->ForbidSound(AudioKind::Click, 0); }
