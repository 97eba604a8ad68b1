// What was loaded, by kind and file. It holds each asset until told to give it up, and finds it for as long as anybody
// does.
#pragma once

#include <memory>
#include <string>
#include <string_view>

class AssetData;

namespace AssetCache {

std::shared_ptr<AssetData> Find(std::string_view type, std::string_view file);
void Keep(std::string_view type, std::string_view file, const std::shared_ptr<AssetData>& data);
// The cache's own hold on all files whose names begin like this.
void GiveUp(std::string_view begin);
// On what nobody else holds.
void GiveUpUnused();

}  // namespace AssetCache
