// Whose a saved value is. What nobody names belongs to the account: it travels with the cloud's record, and a sign-out
// clears it. Each folder names the others of its own in its register.cpp:
//
//   SavedKeys::KeepForGuest({"GrowthFund*"});  // a "*" stands for any text
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace SavedKeys {

using Keys = std::vector<std::string>;

void KeepOnDevice(const Keys& keys);  // they never travel, and no restore or sign-out touches them
// They outlast a sign-out, beside those of PlayerPrefsStrings: above all, the marks of what is given only once.
void KeepForGuest(const Keys& keys);

bool IsOfDevice(std::string_view key);
bool OutlastsSignOut(std::string_view key);
bool IsAmong(std::string_view key, const Keys& keys);

}  // namespace SavedKeys
