#include "engine/assets/AssetCache.h"

#include <map>
#include <utility>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Static.h"

namespace {

struct Known {
  std::weak_ptr<AssetData> data;
  std::shared_ptr<AssetData> hold;
};
StaticObject<std::map<std::pair<std::string, std::string>, Known>> known;  // by file and kind

}  // namespace

std::shared_ptr<AssetData> AssetCache::Find(std::string_view type, std::string_view file) {
  auto found = known->find({std::string(file), std::string(type)});
  return found == known->end() ? nullptr : found->second.data.lock();
}

void AssetCache::Keep(std::string_view type, std::string_view file, const std::shared_ptr<AssetData>& data) {
  (*known)[{std::string(file), std::string(type)}] = {data, data};
}

void AssetCache::GiveUp(std::string_view begin) {
  std::vector<std::shared_ptr<AssetData>> last;  // their ends may ask the cache again
  for (auto& [key, one] : *known) {
    if (key.first.starts_with(begin)) last.push_back(std::exchange(one.hold, nullptr));
  }
}

void AssetCache::GiveUpUnused() {
  for (bool more = true; more;) {  // what one held may be unused once that has gone
    std::vector<std::shared_ptr<AssetData>> last;
    for (auto& [key, one] : *known) {
      if (one.hold.use_count() == 1) last.push_back(std::exchange(one.hold, nullptr));
    }
    more = !last.empty();
  }
  std::erase_if(*known, [](auto& one) { return one.second.data.expired(); });
}
