#include "shop/OwnProducts.h"

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "foundation/player/CommonModel.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/Products.h"

namespace {

using enum ShopItemType;

ItemPackage MissingLives() {
  return {{TotalItemType::Life, std::max(0, InitScript::CapOfLife() - InitScript::GetLife())}};
}

void RemoveAdverts() {
  PlayerPrefLink<int>& isNoAds = CommonModel::Instance().IsNoAds;
  if (isNoAds.GetValue() != 1)
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::No_Ads_Buy_Succsee);
  isNoAds.SetValue(1);
}

}  // namespace

void AddOwnProducts() {
  for (ShopItemType kind :
       {BeginerPackage, ProfessionalPackage, VeteranPackage, MasterPackage, ChampionPackage, GiantPackage})
    Products::Add({.kind = kind, .name = Str("Shop_Package_", static_cast<int>(kind))});
  Products::Add({.kind = ExtraSmallCoinsPackage, .name = "Shop_Package_9", .picture = "Icons/jinbi-2"});
  Products::Add({.kind = SmallCoinsPackage, .name = "Shop_Package_10", .picture = "Icons/jinbi-4"});
  for (ShopItemType kind : {SmallCoins, MiddleCoinsNew, ExtraMiddleCoins, BigCoins, ExtraBigCoins, HugeCoins})
    Products::Add({.kind = kind, .name = "Shop_Coins"});

  Products::Add({.kind = RefillLives, .contents = MissingLives, .keepsAds = true});
  Products::Add({.kind = FiveLives, .name = "Product_FiveLives", .picture = "Icons/Life_186x145"});
  Products::Add(
      {.kind = TwoHoursUnlimitedLives, .name = "Product_EndlessLives", .picture = "Icons/InfinityLife_186x145"});

  Products::Add({.kind = RemoveAds,
                 .afterPurchase = RemoveAdverts,
                 .name = "Product_RemoveAds",
                 .picture = "Adverts/NoShow",
                 .life = Product::Owned});
  for (auto [kind, days] : {std::pair{MembershipWeekly, 7}, {MembershipMonthly, 30}}) {
    Products::Add({.kind = kind,
                   .afterPurchase = GameSubscriptionManager::AskTheStore,
                   .name = "Member_Title",
                   .picture = "Prefabs/Shop/CrownIcon",
                   .life = Product::Membership,
                   .periodDays = days});
  }
}
