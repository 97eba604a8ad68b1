// The hint that a shot can be taken back.
#pragma once

class TurnbackTips {
 public:
  static void StopHand() {}
};
