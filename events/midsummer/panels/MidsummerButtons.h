// What the event's buttons beside the map count: bonfires until the next chest, and coupons until the shop opens.
#pragma once

#include "engine/objects/Object.h"

class ActivityMapUI;
class Image;
class Text;

class MidsummerBonFireButton : public Component {
 public:
  Ref<Image> fillImage;
  Ref<Text> fillText;
  FIELDS(MidsummerBonFireButton, fillImage, fillText)

  void RenewSlider(int now, int max);
};

class MidsummerCountBtn : public Component {
 public:
  Ref<Text> fillText;
  Ref<Object> countdown;  // only while the shop is open
  FIELDS(MidsummerCountBtn, fillText, countdown)

  void OnStart() override;
};

// Coupons, as many as there are.
class MidsummerCouponGuide : public Component {
 public:
  std::vector<Ref<Image>> coupons;
  FIELDS(MidsummerCouponGuide, coupons)

  void OnEnable() override;
};
