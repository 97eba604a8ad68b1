// Where adverts are asked for: the table's places or those of the remote settings.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "ads/RecordAdsIdData.h"
#include "content/tables/ConfigSingle.h"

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
  // What holds at the first call holds for the whole run.
  std::vector<Group> GetAdsIds(std::string_view platform, std::string_view adsType);
  // The remote list if there is one; it is asked for again every 1000 seconds until it comes.
  const std::vector<AdsIdDataTemplate>& GetItems();

 private:
  std::vector<AdsIdDataTemplate> remote_;
  std::optional<double> asked_;
  std::optional<std::vector<AdsIdDataTemplate>> used_;
};

}  // namespace Orbis::Config
