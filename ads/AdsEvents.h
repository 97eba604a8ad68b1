// Keeps the adverts in step with the game's switches for sound and music.
#pragma once

#include "ads/AdsSDKManager.h"
#include "foundation/player/ClientNotifier.h"

class AdsEvents : public Component {
 public:
  void Observe(Observers& on);
  void OnStart() override;

  // Nothing in the game calls these.
  static void HideBanner() { AdsSDKManager::HideMapBanner(false); }
  static void ShowBanner(bool isForce) { AdsSDKManager::ShowMapBanner(isForce); }

 private:
  void FollowSound();
};
