// Facts about the device that the game runs on. Tests pretend others. The size of its screen is Screen's.
#pragma once

#include <optional>
#include <string>

namespace Device {

int MemoryMB();
std::string Model();
std::string Region();    // two letters, "US"
std::string Language();  // its English name, "Korean"
std::string UniqueId();  // stays with the player's data folder
bool IsGraphicsMultiThreaded();
bool IsReachable();  // some way to the internet is up, whether or not it leads there
void Vibrate(int milliseconds);

// What is set here holds instead; `Pretend() = {}` gives the real device back.
struct Facts {
  std::optional<int> memoryMB;
  std::optional<std::string> model, region, language, uniqueId;
  std::optional<bool> graphicsMultiThreaded, reachable;
};
Facts& Pretend();

}  // namespace Device
