#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/coupons/CouponsModel.h"
#include "events/coupons/CouponsSystem.h"
#include "program/Subsystems.h"
#include "shop/Purchases.h"
#include "ui/shell/fit/LayoutFitters.h"

void RegisterCoupons(TypeRegistry& types) {
  types.Add<CouponsActivationPanel>();
  types.Add<CouponsSystem>();
  Activities::Add(
      {.name = CouponsSystem::kName, .kind = Activities::Kind::Permanent, .lasting = {"CouponsShopEndTime"}});
  Purchases::granted.Answer([](ShopItemType) {  // it was for who has never bought
    if (auto* coupons = PermanentActivityManager::TryGetActivity<CouponsSystem>()) coupons->RemoveMapButton();
  });
  ScrollViewResolutionAdjust::canOpenCouponsShop.Answer(CouponsModel::CanOpenCouponsShop);
}
