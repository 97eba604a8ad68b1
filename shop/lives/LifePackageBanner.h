// The banner below the life shop and the panel before a level, for a player who is short of lives. Its first page sells
// a package that grows with each purchase and shrinks when it is declined; its second the season pass's golden track.
#pragma once

#include <vector>

#include "engine/core/Question.h"
#include "engine/objects/Object.h"
#include "engine/ui/Pointers.h"
#include "foundation/plain/ShopItemType.h"

class LifePackageBanner;
class MenuRelocationText;
class Text;
class UIRect;

ENUM(OpenPanelType, LifeShop, MenuPlay)

// In the host: loads the banner when it is shown, and keeps it until another level was entered.
class TarvaskFavorManager : public Component {
 public:
  OpenPanelType panelType = OpenPanelType::LifeShop;
  FIELDS(TarvaskFavorManager, panelType)

  static bool HasOffer();  // the banner is on the device, and one of its pages would show
  void DestroyLifePackage();
  void OnEnable() override;

 private:
  Ref<Object> lifePackage;
  int entranceGame = -1;
};

class LifePackageBanner : public Component, public DragHandler {
 public:
  std::vector<Ref<UIRect>> pages;
  Ref<Object> bottomOrders;  // a dot for each page, whose first child is its light
  Ref<Text> coinNum, infinLifeTime, moreText;
  std::vector<Ref<Object>> life;  // the pictures of lives, and of unlimited ones
  Ref<MenuRelocationText> lifePrice;
  double instantMoveSensitivity = 1;  // pages a second, from which a drag is a flick
  double dragSensitivity = 1;
  FIELDS(LifePackageBanner, pages, bottomOrders, coinNum, infinLifeTime, moreText, life, lifePrice,
         instantMoveSensitivity, dragSensitivity)
  METHODS(LifePackageBanner, BuyTarvaskFavor, OpenShopMenu, ChangeFlagTo)

  // Whether a season runs whose golden track can be bought; without one there is no second page.
  static inline Question<bool()> sellsGoldenPass;
  // The season pass shows its offer over the banner's host, and calls OnGoldenPassBought when that was taken.
  static inline Question<void(LifePackageBanner&)> offerGoldenPass;
  static bool OffersLives();
  static bool OffersGoldenPass();

  static int packageRank();  // 0 to 2
  static ShopItemType lifePackageType();
  int nowFlag = 0;  // the page in the middle

  void SetOpenPanelType(OpenPanelType type);
  void BuyTarvaskFavor();
  void OpenShopMenu() { offerGoldenPass(*this); }
  void OnGoldenPassBought();
  void ChangeFlagTo(int page);

  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;
  void OnBeginDrag(const PointerEvent&) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent&) override;

 private:
  void InitLifePackage();
  void InitPanel();
  void SetPackageRank(int rank);
  void OnLivesBought(ShopItemType kind);

  OpenPanelType panelType = OpenPanelType::LifeShop;
  bool reduceRank = true;  // when it is hidden
  bool canMove = false, isDragging = false;
  double scrolled = 0;  // pages
  double dragBegan = 0;
  int dragBeganOn = 0;
};
