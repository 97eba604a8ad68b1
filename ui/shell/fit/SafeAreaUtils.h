// The part of the screen that the interface may use, in pixels: all of it. A banner at the bottom moves things up.
#pragma once

#include "ads/AdsSDKManager.h"
#include "engine/draw/Screen.h"

class SafeAreaUtils {
 public:
  static Rect GetSafeRect() {
    return {0, 0, static_cast<double>(Screen::Width()), static_cast<double>(Screen::Height())};
  }
  static double GetBottomHeight() { return GetSafeRect().y; }
  static double GetBottomMoveHeight() { return AdsSDKManager::GetHeightInPixels(); }

  // Nothing in the game calls these.
  static Rect Get() { return GetSafeRect(); }
  static double GetTopHeight() { return Screen::Height() - GetSafeRect().height - GetBottomHeight(); }
};
