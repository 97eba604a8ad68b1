// A holiday shop where something comes free with what is bought (rules/Presents.h). After a purchase it opens again,
// for the player to take it.
#pragma once

#include "events/holidayshops/HolidayShop.h"

struct Presents;

class GiftShop : public HolidayShop {
 public:
  void ActivityShutDown() override;

 protected:
  void Fill(Object& panel) override;

 private:
  const Presents& presents() const;
  void OpenAgain();
};

class RamadanShopActivity : public BaseActivity<RamadanShopActivity, GiftShop> {};
class ThanksGivingShopSystem : public BaseActivity<ThanksGivingShopSystem, GiftShop> {};

class BlackFridayShopActivity : public BaseActivity<BlackFridayShopActivity, GiftShop> {
 public:
  EventPopups notice;  // its welcome, which leads to the shop
  FIELDS_ON(GiftShop, notice)

  bool RegisterShowUpdate() override;
};
