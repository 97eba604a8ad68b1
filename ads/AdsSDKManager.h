// Adverts. None are shown yet.
#pragma once

class AdsSDKManager {
 public:
  static int GetHeightInPixels() { return 0; }  // of the banner on screen
};
