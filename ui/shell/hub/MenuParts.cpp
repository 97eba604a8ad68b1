/*
 * Plays the click sound when a menu clip asks for it.
 */
#include "ui/shell/hub/MenuParts.h"

#include "foundation/sound/SoundBase.h"

void MenuAnimationPanel::PlaySoundButton() { SoundBase::Instance()->PlaySound(AudioKind::Click); }
