// While it lives the game has a new player in a folder of his own, with the same seed, clock and device each time and
// without a network. For tests, and for programs that play or measure the game.
#pragma once

#include <filesystem>

class ScratchPlayer {
 public:
  ScratchPlayer();
  ~ScratchPlayer();

 private:
  std::filesystem::path folder_;
};
