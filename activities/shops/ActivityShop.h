// An event's shop of two offers side by side, of which the right one may be locked until the left is bought. The event
// derives its template from "Activities/ActivityShop", for its own title, colours and picture, and fills it:
//
//   shop.Offer(small, large, endTime);
//
// The packs of a CollectingEvent need neither.
#pragma once

#include <array>

#include "activities/shops/OfferLock.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/ShopItemType.h"
#include "ui/shell/panels/MenuPanel.h"

class Button;
class CountDownBar;
class ItemPackage;
class MenuRelocationText;
class ModuleItemSlotPanel;
class Text;

class ActivityShopOffer : public Component {
 public:
  Ref<ModuleItemSlotPanel> items, extraItems;
  Ref<Text> discount;
  Ref<Button> buy;
  Ref<MenuRelocationText> price, formerPrice;
  Ref<Object> noAds, complete;
  FIELDS(ActivityShopOffer, items, extraItems, discount, buy, price, formerPrice, noAds, complete)

  void ShowExtra(const ItemPackage& extra);
  void ShowPrices(ShopItemType former, ShopItemType kind);  // its button buys `kind` until it is given another action
  void SetBuyAction(std::function<void()> action);

  // Nothing in the game calls these.
  void ShowBought(bool isBought);
};

class ActivityShop : public MenuPanel {
 public:
  Ref<ActivityShopOffer> left, right;
  Ref<CountDownBar> countDown;
  Ref<OfferLock> lock;  // over the right offer
  FIELDS_ON(MenuPanel, left, right, countDown, lock)

  // Until one is bought. With a former price, that is crossed out.
  void Offer(ShopItemType leftKind, ShopItemType rightKind, DateTime end, ShopItemType leftFormer = ShopItemType::None,
             ShopItemType rightFormer = ShopItemType::None);
  // Two of three products, by whether the player has ever bought: the small or the middle one, and the large one. They
  // hold up to nine items, for which "Activities/RankedShop" has room.
  void OfferByRank(const std::array<ShopItemType, 3>& kinds, DateTime end);

  // ----- its parts
  void InitPanelShow(const ItemPackage& leftItems, const ItemPackage& rightItems, bool isNativeSize = false);
  void InitDiscountText(int leftPercent, int rightPercent);
  void InitCountDown(DateTime end);
  void InitBuyButtonShow(ShopItemType leftFormer, ShopItemType leftKind, ShopItemType rightFormer,
                         ShopItemType rightKind);
  void InitBuyButtonAction(Action leftAction, Action rightAction);
  void CloseWhenBought(ShopItemType leftKind, ShopItemType rightKind);  // what its buttons buy

  // Nothing in the game calls these.
  void InitSubjoinReward(const ItemPackage& leftExtra, const ItemPackage& rightExtra);
  void InitPanelComplete(bool isLeftClaimed, bool isRightClaimed);
  void InitBuyButtonComplete(bool isLeftBought, bool isRightBought);
  void InitLockIsShow(bool isShown) { lock->object->SetActive(isShown); }
  void PlayUnlockAnim() { lock->SpringOpen(); }
  void StakeLock(Action action) { lock->Rattle(std::move(action)); }
  void ApplyCallBack();                           // now instead
  void SetCallBack(Action action, bool replace);  // for its closing
  void OnCloseClick() { Close(); }
};
