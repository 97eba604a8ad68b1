/*
 * Tells the device's saved keys from all others, by a fixed prefix or by the patterns that
 * KeepOnDevice has gathered. Each call of KeepOnDevice adds to the earlier ones.
 */
#include "foundation/player/SavedKeys.h"

#include <algorithm>

#include "engine/store/DeviceKeys.h"

namespace SavedKeys {
namespace {

Keys ofTheDevice;

}  // namespace

void KeepOnDevice(const Keys& keys) { ofTheDevice.insert(ofTheDevice.end(), keys.begin(), keys.end()); }

bool IsAmong(std::string_view key, const Keys& keys) {
  return std::ranges::any_of(keys, [key](std::string_view one) {
    size_t star = one.find('*');
    if (star == one.npos) return key == one;
    // The end is compared only with what follows the matched beginning, so the two cannot overlap:
    // "ab*ba" does not match "aba". Only the first star is a wildcard.
    return key.starts_with(one.substr(0, star)) && key.substr(star).ends_with(one.substr(star + 1));
  });
}

bool IsOfDevice(std::string_view key) {
  return key.starts_with(Preferences::kOfTheDevice) || IsAmong(key, ofTheDevice);
}

}  // namespace SavedKeys
