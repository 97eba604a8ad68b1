// Keeps the adverts in step with the game's switches for sound and music.
#pragma once

#include "ads/AdsSDKManager.h"
#include "foundation/player/ClientNotifier.h"

class AdsEvents : public Component {
 public:
  static void HideBanner() { AdsSDKManager::HideMapBanner(false); }
  static void ShowBanner(bool isForce) { AdsSDKManager::ShowMapBanner(isForce); }

  void Observe(Observers& on);
  void OnStart() override;

 private:
  void FollowSound();
};
