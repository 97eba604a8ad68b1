#pragma once

#include <string_view>

namespace Preferences {

// Keys that begin so belong to the device, not to the player: DeleteAll leaves them.
constexpr std::string_view kOfTheDevice = "Device.";

}  // namespace Preferences
