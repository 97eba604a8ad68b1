// Sells packs of one prop for coins. Who leaves it in a level without buying is offered one for an advert, once a day.
#pragma once

#include <functional>
#include <map>
#include <vector>

#include "engine/assets/Assets.h"
#include "level/plan/PropType.h"
#include "ui/shell/panels/MenuPanel.h"

class BoostShopItem;
class Image;
class LocalizedText;

struct PropPrices {
  struct Pack {
    int count = 0, price = 0;
    FIELDS(Pack, count, price)
  };
  std::map<PropType, std::vector<Pack>> packs;  // one for each row
  FIELDS(PropPrices, packs)
};

class PropShop : public MenuPanel {
 public:
  using BuyAction = std::function<void(int price, int buyNum)>;

  Asset<DataAsset<PropPrices>> prices;
  std::vector<Ref<BoostShopItem>> boostShopItems;
  Ref<Image> picture;
  Ref<LocalizedText> title, tip;
  FIELDS_ON(MenuPanel, prices, boostShopItems, picture, title, tip)
  METHODS_ON(PropShop, MenuPanel, CloseShop)

  PropType propType = PropType::BombBallBoost;

  static void Open(PropType type, BuyAction buy);
  // The price and the pack in one save. With too few coins nothing changes, and the coin shop opens.
  static bool Pay(PropType type, int count, int price);
  static bool WasAdvertOffered();  // today
  static void QueueAdvertOffer(PropType type, bool atOnce);

  void SetBoost(PropType boostType, const BuyAction& buy);
  void CloseShop();

 private:
  static bool RewardBoostAds(PropType type);
};

// One prop for an advert.
class PropAdsPanel : public MenuPanel {
 public:
  Ref<Image> icon;
  FIELDS_ON(MenuPanel, icon)
  METHODS_ON(PropAdsPanel, MenuPanel, OnWatchComplete)

  void Init(PropType type);
  void OnWatchComplete();
  void OnDisable() override;

 private:
  PropType offered = PropType::BombBallBoost;
};
