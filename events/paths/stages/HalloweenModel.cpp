#include "events/paths/stages/HalloweenModel.h"

#include "activities/frame/Activities.h"
#include "foundation/player/ModelManager.h"
#include "shop/Products.h"

namespace {

using enum ShopItemType;
constexpr std::array kKinds{HALLOWEEN_SMALL_PACK_2021, HALLOWEEN_MEDIUM_PACK_2021, HALLOWEEN_BIG_PACK_2021};

}  // namespace

bool HalloweenModel::IsCanOpenShop() { return Activities::IsRunning("Halloween"); }

void HalloweenModel::AddProducts() {
  for (int type = 0; type < std::ssize(kKinds); ++type)
    Products::Add({.kind = kKinds[type],
                   .source = "Halloween",
                   .name = Str("Halloween_Package", type + 1),
                   .picture = Str("halloween:Package", type + 1)});
}

void HalloweenShopBody::Wake() {
  ShopBodyUIRootPanel::Wake();
  for (int i = 0; i < std::ssize(onTop); ++i) onTop[i]->SetSiblingIndex(1 + i);  // below the stall
}

bool HalloweenShopBody::IsOffered(ShopItemType kind) {
  bool isNew = ModelManager::Instance().GetModel<UserDataModel>().IsNewBuy();
  if (kind == HALLOWEEN_SMALL_PACK_2021) return isNew;
  if (kind == HALLOWEEN_MEDIUM_PACK_2021) return !isNew;
  return ShopBodyUIRootPanel::IsOffered(kind);
}
