// Downloaded bundles on the player's disk. A file gets in only when it is, byte for byte, the one that this build's
// manifest names, so what is in can be used.
#pragma once

#include <string>
#include <string_view>

class Bundle;

namespace BundleCache {

// That version.
bool Has(const std::string& name);
// Answers what is wrong with the bytes; nothing when they were taken in.
std::string Store(const std::string& name, std::string_view bytes);
// Null when it isn't there or can't be read; a damaged file is thrown away.
Bundle* Open(const std::string& name);
// Each answers whether nothing of it is left.
bool Clear(const std::string& name);  // all versions

// Nothing in the game calls these.

// Of the version that this build wants; empty for a bundle that it doesn't have.
std::string GetAssetBundleHash(const std::string& name);
bool ClearAssetBundleCache(const std::string& name, const std::string& hash);

}  // namespace BundleCache
