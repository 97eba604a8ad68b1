// Where adverts are asked for: the table's places or those of the remote settings.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "foundation/plain/RecordAdsIdData.h"

namespace Orbis::Config {

struct AdsIdDataTemplate : IGeneratorObject<AdsIdDataTemplate> {
  int ID = 0;               // its group
  std::string Platform;     // "Android"
  std::string ChannelType;  // an AdsChannel
  std::string AdsType;      // "Reward", "Interstitial", "Banner", "AppOpen", "Native"
  std::string AdsId;
  FIELDS(AdsIdDataTemplate, ID, Platform, ChannelType, AdsType, AdsId)
};

class AdsIdDataTemplateManager : public ConfigSingle<AdsIdDataTemplateManager, AdsIdDataTemplate> {
 public:
  // Asked one after the other until one has an advert.
  struct Group {
    int ID;
    std::vector<RecordAdsIdData> places;
  };
  using GroupsByType = std::map<std::string, std::vector<Group>, std::less<>>;

  // The first rows that are sorted in hold for the whole run. One with an unknown network is logged and left out.
  void SetDict(const std::vector<AdsIdDataTemplate>& rows);
  // Null for a platform without places.
  const GroupsByType* GetAdsIds(std::string_view platform, const std::vector<AdsIdDataTemplate>& rows);
  std::vector<Group> GetAdsIds(std::string_view platform, std::string_view adsType);
  // The remote list if there is one; it is asked for again every 1000 seconds until it comes.
  const std::vector<AdsIdDataTemplate>& GetItems();

 private:
  std::vector<AdsIdDataTemplate> remote_;
  std::optional<double> asked_;
  std::map<std::string, GroupsByType, std::less<>> recordDict;  // by platform
};

}  // namespace Orbis::Config
