/*
 * Shows one on/off setting that SoundBase holds, and flips it there when ChangeSwitch is called,
 * then notifies the listeners.
 */
#include "foundation/sound/AudioSettingsUI.h"

#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"

void AudioSettingsUI::OnEnable() {
  const SoundBase& sounds = *SoundBase::Instance();
  if (object->name == "Music") {
    Show(sounds.music);
  } else if (object->name == "Sound") {
    sounds.SetMixer();
    Show(sounds.sound);
  }
}

void AudioSettingsUI::ChangeSwitch() {
  SoundBase& sounds = *SoundBase::Instance();
  // An object with neither name switches nothing and shows off.
  Show(object->name == "Music" ? sounds.MusicSwitch() : object->name == "Sound" && sounds.SoundSwitch());
  // Played after the switch, so the click meets the new setting.
  sounds.PlaySound(AudioKind::Click);
  if (!sounds.music && !sounds.sound) ClientNotifier::Instance().NotifyAll(NotifyType::SoundAndMuteOff);
  ClientNotifier::Instance().NotifyAll(NotifyType::ChangeSound);
}

void AudioSettingsUI::Show(bool isOn) {
  on->SetActive(isOn);
  off->SetActive(!isOn);
}
