// Whose a saved value is. What nobody names is the player's: it travels with the cloud's record, and a sign-out leaves
// it to the guest. Each folder names the others of its own in its register.cpp:
//
//   SavedKeys::KeepOnDevice({"BannerAds*"});  // a "*" stands for any text
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace SavedKeys {

using Keys = std::vector<std::string>;

void KeepOnDevice(const Keys& keys);  // they never travel, and no restore touches them

bool IsOfDevice(std::string_view key);
bool IsAmong(std::string_view key, const Keys& keys);

}  // namespace SavedKeys
