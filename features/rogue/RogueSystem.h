// Endless play, where new rows come as long as the player holds out.
#pragma once

class RogueSystem {
 public:
  static bool IsActive() { return false; }
};
