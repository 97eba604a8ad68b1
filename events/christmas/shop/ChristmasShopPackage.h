// The older Christmas shop, in the days of the ornaments' tasks: a small package, or a large one for who has ever
// bought something.
#pragma once

#include "activities/frame/BaseActivity.h"

class ChristmasShopPackage : public BaseActivity<ChristmasShopPackage> {
 public:
  static constexpr const char* kName = "ChristmasShopPackage";

  static void AddProducts();
  void Init(DateTime start, DateTime end) override;

 private:
  void OpenChristmasShop();
  void InitPackage(Object& panel);
};
