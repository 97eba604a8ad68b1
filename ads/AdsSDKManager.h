// Adverts. Nothing shows one yet; layouts ask here for the banner that they must keep clear of.
#pragma once

#include "engine/services/Adverts.h"
#include "engine/store/Preferences.h"

class AdsSDKManager {
 public:
  static bool IsNoAds() { return Preferences::GetInt("IsNoAds") == 1; }  // the player has bought them off
  static bool IsMapBannerDisplay() { return Adverts::BannerHeight() > 0 && !IsNoAds(); }
  // Of the banner on screen; 0 without one.
  static int GetHeightInPixels() { return IsMapBannerDisplay() ? Adverts::BannerHeight() : 0; }
  static int GetNowHeight() { return GetHeightInPixels(); }
};
