// Midsummer on the map: each day a level of every chapter burns anew, and pays a bonfire to who wins it once more.
#pragma once

#include "activities/page/CollectingEvent.h"

class MidsummerActivity : public BaseActivity<MidsummerActivity, CollectingEvent> {
 public:
  static constexpr const char* kName = "Midsummer";
  static void AddProducts();

  void Init(DateTime start, DateTime end) override;
  int CountOnButton() override { return 0; }
  std::function<void()> IconBrings() override;
  bool SynGetIconItem(int count) override;  // bonfires and their coupon fly into the buttons
  void RenewBadge() override;
  void ActivityShutDown() override;

 private:
  void ShowFires(int onTheirWay);
  void MountCoupons();
  void OpenCoupons();
  void PopUp();
  void ShowShop(Object& panel);

  Ref<Object> couponButton;
};
