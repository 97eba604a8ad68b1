// What a package does with the wallet and the running events.
#include "economy/InitScript.h"
#include "economy/ItemPackage.h"
#include "economy/PropsJson.h"
#include "economy/RewardManager.h"

void ItemPackage::AchieveAllPropAndBoost() const {
  auto count = [this](TotalItemType type) { return std::max(GetItemNum(type), 0); };
  InitScript::Instance()->AddBoostsByThree(count(BoostTypes[0]), count(BoostTypes[1]), count(BoostTypes[2]));
  PropsJson::AddBalls(count(PropTypes[0]), count(PropTypes[1]), count(PropTypes[2]), count(PropTypes[3]));
}

void ItemPackage::AchieveUnlimitedTime() const {
  for (int i = 0; i < InitScript::kOwnedBoosts; ++i) {
    if (int minutes = GetItemNum(InfiniteBoostTypes[i]); minutes > 0)
      InitScript::Instance()->AddBoostUnlimitedTime(i, minutes);
  }
}

void ItemPackage::UnableItemChange() {
  using enum TotalItemType;
  auto exchange = [this](TotalItemType type, int coinsEach) {
    int num = GetItemNum(type);
    if (num <= 0 || RewardManager::isItemInUse(type)) return;
    int64_t room = INT_MAX - std::max(coinNum(), 0);
    TryReplaceItem(type, Coin, static_cast<int>(std::min(int64_t{num} * coinsEach, room)));
  };
  exchange(Dice, 50);
  exchange(MoleHammer, 50);
  exchange(MATERIAL_PACK_2, 500);
  exchange(MATERIAL_PACK_3, 1000);
  exchange(Feather, 100);
  for (TotalItemType material :
       {MATERIAL_PACK_1, MATERIAL_CHEESE, MATERIAL_FLOUR, MATERIAL_LEMON, MATERIAL_SUGAR, MATERIAL_CHOCOLATE,
        MATERIAL_STRAWBERRY, MATERIAL_FLOUR_SHOP, MATERIAL_LEMON_SHOP, MATERIAL_SUGAR_SHOP, MATERIAL_STRAWBERRY_SHOP,
        MATERIAL_MEAT, MATERIAL_FRUIT, MATERIAL_VEGETABLE, MATERIAL_WATER, MATERIAL_SEASONING})
    exchange(material, 50);
}
