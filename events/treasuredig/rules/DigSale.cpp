#include "events/treasuredig/rules/DigSale.h"

#include <array>

#include "content/FirebaseRecordManager.h"
#include "events/treasuredig/rules/DigTables.h"
#include "foundation/data/PlayerPrefLink.h"
#include "shop/Products.h"

namespace {

constexpr std::array kKinds{ShopItemType::TreasureHuntSmall, ShopItemType::TreasureHuntMedium,
                            ShopItemType::TreasureHuntBig, ShopItemType::TreasureHuntHuge};
constexpr const char* kBuyerRank = "BuyerRank";  // the shop raises it with every purchase

}  // namespace

void DigSale::AddProducts() {
  for (int level = 0; level < std::ssize(kKinds); ++level) {
    Products::Add({.kind = kKinds[level],
                   .contents = [level] { return DigTables::GetPackData(level); },
                   .name = "TreasureDig_Sale"});
  }
}

ShopItemType DigSale::KindOf(int level) { return kKinds[level >= 0 && level < std::ssize(kKinds) ? level : 0]; }

int DigSale::Level(const DigRules& dig) {
  if (!Preferences::Has(dig.keys.saleLevel)) RenewLevelNum(dig);
  return Preferences::GetInt(dig.keys.saleLevel);
}

void DigSale::RenewLevelNum(const DigRules& dig) {
  Preferences::SetInt(dig.keys.saleLevel, Preferences::GetInt(kBuyerRank) > 0 ? 1 : 0);
}

void DigSale::ReportClosed(const DigRules& dig, int level, bool hasBought) {
  PlayerPrefLink<int> closes(dig.keys.saleCloses);
  FirebaseRecordManager::RecordDataByEvent(
      FirebaseRecordManager::RecordType::TreasureDig_Shop,
      {"Level", level, "OpenTimes", closes.GetValue(), "BuySuccess", hasBought ? 1 : 0});
  closes.SetValue(closes.GetValue() + 1);
}
