// The life shop: a refill for coins, a life for an advert, two products of the store, and the banner of offers.
#pragma once

#include "foundation/player/ClientNotifier.h"
#include "foundation/player/Note.h"
#include "ui/shell/panels/MenuPanel.h"

class Button;
class MenuRelocationText;
class Text;

// Holds the panel, which stands on the canvas that outlives the scenes.
class MenuLifeShopControler : public SingleTon<MenuLifeShopControler> {
 public:
  static MenuLifeShopControler* instance() { return &Instance(); }

  std::function<void()> closeCallback;  // of who opened it; not run after a purchase
  Object* MenuLifeShopNewUI();          // made at its first use
  void RunCloseCallback();              // once, and brings the map's columns back

 private:
  Ref<Object> menuLifeShopNewUI;
};

class MenuLifeShopNew : public MenuPanel {
 public:
  static constexpr int kRefillPrice = 900;                        // coins
  static constexpr int adTimeLimit = 600;                         // seconds between two free lives
  static inline const Note<bool> isOnTheWay{"LifeShopQuickGet"};  // into a level: a free life isn't celebrated

  Ref<Object> lifeAdvertiseText1, lifeAdvertiseText2;  // full; not full
  Ref<Button> refillBtn, adsBtn;
  Ref<Text> adsTimer;
  Ref<Object> adsFree;
  Ref<MenuRelocationText> fiveLivesPrice, twoHoursPrice;
  Ref<Object> root, lifePackageParent;
  FIELDS_ON(MenuPanel, lifeAdvertiseText1, lifeAdvertiseText2, refillBtn, adsBtn, adsTimer, adsFree, fiveLivesPrice,
            twoHoursPrice, root, lifePackageParent)
  METHODS_ON(MenuLifeShopNew, MenuPanel, OnBuyFullLifeClick, OnFreeLifeClick, OnCloseClick)

  void OnBuyFullLifeClick();
  void OnFreeLifeClick();
  void OnCloseClick();
  static void AdsLifeSuccess();

  void Observe(Observers& on);
  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;
  void Frame() override;

 private:
  static bool CanRefill();
  static int SecondsToFreeLife();
  void Refill();
  void GoForCoins();
  void OnBuySuccess();
  void ShowLifePackage();
};

// An older, plain form of the panel.
class MenuLifeShop : public Component {
 public:
  Ref<Object> fullLife, notFullLife;
  OptionalRef<Text> currentLife;
  FIELDS(MenuLifeShop, fullLife, notFullLife, currentLife)
  void OnEnable() override;
};
