// The beginner's package, offered for some days to a player who leaves the shop and has never bought.
#pragma once

#include <string>

#include "engine/time/DateTime.h"
#include "shop/offers/OfferPanel.h"

class CountDownBar;

class OneTimePackageControler : public OfferPanel {
 public:
  Ref<CountDownBar> countdown;
  FIELDS_ON(OfferPanel, countdown)

  // Begins a window and opens the panel, unless one runs or he is no such player.
  static bool CheckIfShowShopClosePackage();
  static bool IsRunning();
  static DateTime EndTime();
  static void Open();

  void OnEnable() override;

 private:
  void OnBought() override;
};

class FirstBuyTimeCountdown {
 public:
  static std::string Text();  // what is left of the window; empty without one
};
