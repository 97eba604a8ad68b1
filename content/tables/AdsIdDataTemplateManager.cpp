#include "content/tables/AdsIdDataTemplateManager.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/time/Time.h"

using namespace Orbis::Config;

namespace {

constexpr double kAskAgainAfter = 1000;

}  // namespace

const std::vector<AdsIdDataTemplate>& AdsIdDataTemplateManager::GetItems() {
  if (remote_.empty() && (!asked_ || Time::Now() > *asked_ + kAskAgainAfter)) {
    asked_ = Time::Now();
    if (auto list = FirebaseRecordManager::GetJson<std::vector<AdsIdDataTemplate>>("AdsIdJsonData"))
      remote_ = std::move(*list);
  }
  return remote_.empty() ? items_ : remote_;
}

std::vector<AdsIdDataTemplateManager::Group> AdsIdDataTemplateManager::GetAdsIds(std::string_view platform,
                                                                                 std::string_view adsType) {
  if (!used_) used_ = GetItems();
  std::vector<Group> groups;
  for (const AdsIdDataTemplate& row : *used_) {
    if (row.Platform != platform || row.AdsType != adsType) continue;
    auto channel = FromName<AdsChannel>(row.ChannelType);
    if (!channel) {
      LogError(Str("the advert place \"", row.AdsId, "\" has no known network: ", row.ChannelType));
      continue;
    }
    auto group = std::ranges::find(groups, row.ID, &Group::ID);
    if (group == groups.end()) group = groups.insert(group, {row.ID, {}});
    group->places.push_back({*channel, row.AdsId});
  }
  return groups;
}
