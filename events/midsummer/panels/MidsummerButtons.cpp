#include "events/midsummer/panels/MidsummerButtons.h"

#include "activities/frame/ActivityMapUI.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "events/midsummer/rules/Bonfires.h"

void MidsummerBonFireButton::RenewSlider(int now, int max) {
  fillImage->fillAmount = std::min(1.0f, float(now) / max);
  fillText->content = Str(std::min(now, max), "/", max);
}

void MidsummerCountBtn::OnStart() {
  bool isOpen = Bonfires::IsShopOpen();
  fillText->object->Parent()->SetActive(!isOpen);
  fillText->content = Str(Bonfires::Coupons(), "/", Bonfires::kCoupons);
  countdown->SetActive(isOpen);
  if (isOpen) object->Get<ActivityMapUI>()->Init(Bonfires::ShopEnd());
}

void MidsummerCouponGuide::OnEnable() {
  for (int i = 0; i < std::ssize(coupons); ++i) coupons[i]->color.a = i < Bonfires::Coupons() ? 1 : 0.3f;
}
