#include "ads/AdsEvents.h"

#include "foundation/sound/SoundBase.h"

void AdsEvents::Observe(Observers& on) {
  on(NotifyType::SoundAndMuteOff, this, &AdsEvents::FollowSound);
  on(NotifyType::ChangeSound, this, &AdsEvents::FollowSound);
}

void AdsEvents::OnStart() {
  ClientNotifier::Instance().Bind(this);
  FollowSound();
}

void AdsEvents::FollowSound() {
  const SoundBase& sounds = *SoundBase::Instance();
  AdsSDKManager::SetApplicationMuted(!sounds.sound && !sounds.music);
}
