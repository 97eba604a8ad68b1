/*
 * Picks the rows of advert places, remote or built in, and sorts them by platform, then advert
 * type, then group. GetItems decides which rows hold at the moment, SetDict sorts them in once,
 * and the two forms of GetAdsIds look up the result. Asking by platform and type runs through all
 * three steps.
 */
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
  // The time is noted before the question, so a failed attempt also starts the wait: asked at 50,
  // it asks again only after 1050. An empty list counts as no list. Once rows have come, they are
  // kept and nothing more is asked.
  if (remote_.empty() && (!asked_ || Time::Now() > *asked_ + kAskAgainAfter)) {
    asked_ = Time::Now();
    if (auto list = FirebaseRecordManager::GetJson<std::vector<AdsIdDataTemplate>>("AdsIdJsonData"))
      remote_ = std::move(*list);
  }
  return remote_.empty() ? items_ : remote_;
}

void AdsIdDataTemplateManager::SetDict(const std::vector<AdsIdDataTemplate>& rows) {
  // Rows passed after the first successful sorting are ignored, so a remote list that arrives
  // later changes GetItems but not the groups.
  if (!recordDict.empty()) return;
  for (const AdsIdDataTemplate& row : rows) {
    auto channel = FromName<AdsChannel>(row.ChannelType);
    if (!channel) {
      LogError(Str("the advert place \"", row.AdsId, "\" has no known network: ", row.ChannelType));
      continue;
    }
    std::vector<Group>& groups = recordDict[row.Platform][row.AdsType];
    // Groups keep the order in which their IDs first appear, and places the order of the rows. The
    // IDs 7, 3, 7 give group 7 with two places, then group 3 with one. The iterator is taken anew
    // from insert, since growing the vector makes the old one invalid.
    auto group = std::ranges::find(groups, row.ID, &Group::ID);
    if (group == groups.end()) group = groups.insert(group, {row.ID, {}});
    group->places.push_back({*channel, row.AdsId});
  }
}

auto AdsIdDataTemplateManager::GetAdsIds(std::string_view platform, const std::vector<AdsIdDataTemplate>& rows)
    -> const GroupsByType* {
  SetDict(rows);
  auto found = recordDict.find(platform);
  // Points into the map itself, which no longer changes once it has entries.
  return found == recordDict.end() ? nullptr : &found->second;
}

auto AdsIdDataTemplateManager::GetAdsIds(std::string_view platform, std::string_view adsType) -> std::vector<Group> {
  const GroupsByType* types = GetAdsIds(platform, GetItems());
  if (!types) return {};
  auto found = types->find(adsType);
  return found == types->end() ? std::vector<Group>() : found->second;
}
