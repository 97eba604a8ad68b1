// Shops that open for some days.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "foundation/plain/CyclicityActivityShopData.h"

namespace Orbis::Config {

struct CyclicityActivityShopTemplate : IGeneratorObject<CyclicityActivityShopTemplate> {
  // The inherited rule would give "CyclicityActivityShopsConfig" with a capital C, which is
  // another file where names are case-sensitive.
  static std::string FileName() { return "cyclicityActivityShopsConfig"; }

  struct AssistParams {
    std::string Key, Value;
    FIELDS(AssistParams, Key, Value)
  };
  int ID = 0;
  // Kept as text because a date would need a year, which TransferData can only choose once it
  // knows the present moment.
  std::string StartDay, EndDay;  // "12/5", in every year; both days belong to it
  std::vector<int> AutoPopCounts;
  int ShopType = 0;
  std::string PanelPrefabName, ButtonPrefabName;
  std::vector<ShopItemType> ShopItemParamss;
  std::vector<AssistParams> AssistParamss;
  int UnlockLevel = 0;
  // ID is number 1 in the file and UnlockLevel number 10. The order here decides that, not the
  // order of the declarations above.
  FIELDS(CyclicityActivityShopTemplate, ID, StartDay, EndDay, AutoPopCounts, ShopType, PanelPrefabName,
         ButtonPrefabName, ShopItemParamss, AssistParamss, UnlockLevel)
};

class CyclicityActivityShopTemplateManager
    : public ConfigSingleExtend<CyclicityActivityShopTemplateManager, CyclicityActivityShopTemplate,
                                &CyclicityActivityShopTemplate::ID> {
 public:
  // With the days that began last.
  static CyclicityActivityShopData TransferData(const CyclicityActivityShopTemplate& row, DateTime now);
  // Builds the list anew at each call, because the days depend on now: a list kept from last
  // year's period would still hold last year's dates.
  std::vector<CyclicityActivityShopData> GetData(DateTime now) const {
    return Each([now](const CyclicityActivityShopTemplate& row) { return TransferData(row, now); });
  }

  // Nothing in the game calls these.
  const CyclicityActivityShopTemplate* GetCyclicityActivityShopTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
