// A holiday's shop: a button beside the map, and a panel that also opens by itself when it is its turn (OfferGate). All
// that sets one apart from another stands in its template: days, panel, returns to the map, importance.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "shop/offers/PopRule.h"

class HolidayShop : public TimedActivity {
 public:
  PopCounts returns;
  int importance = 180;
  FIELDS_ON(TimedActivity, returns, importance)

  void Init(DateTime start, DateTime end) override;
  void Open() override;

 protected:
  virtual PopCounts Returns() const { return returns; }
  virtual void Fill(Object& panel);
};

class NewYearPackageActivity : public BaseActivity<NewYearPackageActivity, HolidayShop> {};
class SpringFesShopActivity : public BaseActivity<SpringFesShopActivity, HolidayShop> {};
class ThirdAnniversaryPackageActivity : public BaseActivity<ThirdAnniversaryPackageActivity, HolidayShop> {};
class Anniversary4thPackageActivity : public BaseActivity<Anniversary4thPackageActivity, HolidayShop> {};
class EggHuntPackageActivity : public BaseActivity<EggHuntPackageActivity, HolidayShop> {};

class STpartrickActivity : public BaseActivity<STpartrickActivity, HolidayShop> {
 public:
  void Init(DateTime start, DateTime end) override;
  void ActivityShutDown() override;  // a spin that still waits becomes one of the map's wheel
};

class OceanSeasonActivity : public BaseActivity<OceanSeasonActivity, HolidayShop> {
 protected:
  PopCounts Returns() const override;
  void Fill(Object& panel) override;
};

class ThanksGivingActivity : public BaseActivity<ThanksGivingActivity, HolidayShop> {
 public:
  // Nothing in the game calls these.
  static bool IsBlackFriday();  // then that shop stands in its place

 protected:
  PopCounts Returns() const override;
};

// Sells her with the panel of the figure shops. Nobody is offered what he has.
class CheerleaderShopActivity : public BaseActivity<CheerleaderShopActivity> {
 public:
  void Init(DateTime start, DateTime end) override;
  void Open() override;
  static void OnCharacterUnlocked(int characterId);
};
