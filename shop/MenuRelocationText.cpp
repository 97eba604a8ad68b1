#include "shop/MenuRelocationText.h"

#include "engine/services/Store.h"
#include "engine/text/Localization.h"
#include "engine/text/Text.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/IAPManager.h"
#include "shop/Purchases.h"

void MenuRelocationText::SetType(ShopItemType kind, bool forMembers, std::string text) {
  type = kind;
  isVip = forMembers;
  priceText = std::move(text);
  Refresh();
}

void MenuRelocationText::BuyRecordItem() { Purchases::Buy(type, isVip); }

void MenuRelocationText::Wake() {
  GooglePlayPurchaser::readyChanged->Add(this, [this] { Refresh(); });
}

void MenuRelocationText::Refresh() {
  Text* label = object->Get<Text>();
  if (!label) return;
  std::string price = Store::PriceText(MenuShop_IAP::GetGooglePlayProductId(type, isVip));
  if (price.empty()) price = priceText;
  label->content =
      !price.empty() ? price : PurchaseModel::GetPurchasePrice(type).value_or(Localization::Translate("BUY"));
}

void GoogleAndInternetReliable::Wake() {
  GooglePlayPurchaser::readyChanged->Add(this, [this] {
    if (reCheck && EnabledAndActive()) OnEnable();
  });
}

void GoogleAndInternetReliable::OnEnable() {
  for (const Ref<Object>& target : reliableTargets) SetActive(target, GooglePlayPurchaser::IsInitialized());
}
