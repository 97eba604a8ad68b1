#include "activities/shops/SeparateActivityShopSystem.h"

#include <algorithm>

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/shops/ShopButton.h"
#include "content/bundle_ui/ABResData.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/tables/CyclicityActivityShopTemplateManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/player/CommonModel.h"
#include "profile/Wardrobe.h"
#include "shop/ProductCard.h"
#include "shop/Products.h"
#include "shop/offers/OfferGate.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/Panels.h"

namespace {

using Shop = CyclicityActivityShopData;

constexpr int kImportance = 180;

std::string BundleOf(const std::string& resource) {
  return Assets::LoadRecord<SeparateABResData>("Activities/SeparateShops")->value.GetAssetBundleName(resource);
}

bool IsAtHand(const std::string& resource) {
  std::string bundle = BundleOf(resource);
  return !bundle.empty() && AssetBundleManager::Instance().CheckAssetPackAvailable(bundle);
}

std::vector<Shop> OpenShops() {
  DateTime now = DateTimeExpend::Now();
  std::vector<Shop> shops = Orbis::Config::CyclicityActivityShopTemplateManager::Instance().GetData(now);
  std::erase_if(shops, [now](const Shop& shop) {
    return now < shop.startDay || now >= shop.endDay || !IsAtHand(shop.panelPrefabName);
  });
  return shops;
}

// Nobody is offered a figure that he has.
bool IsSoldOut(const Shop& shop) {
  return std::ranges::all_of(shop.shopItemParams, [](ShopItemType kind) {
    return std::ranges::any_of(Products::Contents(kind).GetItems(), [](const SubItemData& item) {
      return Wardrobe::IsCharacterType(item.type) && Wardrobe::Owns(item.type);
    });
  });
}

PanelRequest PanelOf(const Shop& shop) {
  PanelRequest request = ActivityManager::RequestFor({shop.panelPrefabName}, BundleOf(shop.panelPrefabName));
  request.opened = [shop](Object& panel) {
    OfferGate::Forget(shop.panelPrefabName);
    Ref(panel.Get<SeparateShopPanel>())->Show(shop);
  };
  return request;
}

}  // namespace

bool SeparateActivityShopSystem::IsTargetShopAble(const std::string& panel) {
  return std::ranges::count(OpenShops(), panel, &Shop::panelPrefabName) > 0;
}

void SeparateActivityShopSystem::PopupTargetShop(const std::string& panel) {
  std::vector<Shop> shops = OpenShops();
  auto shop = std::ranges::find(shops, panel, &Shop::panelPrefabName);
  if (shop != shops.end()) Panels::Open(PanelOf(*shop));
}

void SeparateActivityShopSystem::InitActivity() {
  for (const Shop& shop : OpenShops()) {
    if (CommonModel::Instance().NowLevel() < shop.unlockLevel || IsSoldOut(shop)) continue;
    if (!shop.buttonPrefabName.empty()) MountButton(shop);
    if (shop.autoPopCounts.empty()) continue;
    PanelRequest offer = PanelOf(shop);
    offer.postponed = WhileThere(this, [this, panel = shop.panelPrefabName] { Call(panel, true); });
    OfferGate::Ask(std::move(offer), shop.autoPopCounts, kImportance);
  }
}

void SeparateActivityShopSystem::MountButton(const Shop& shop) {
  ShopButton::Mount(
      *this, {shop.buttonPrefabName, PanelPosition::RIGHT_UP}, BundleOf(shop.buttonPrefabName), shop.endDay,
      [this, panel = shop.panelPrefabName] {
        Call(panel, false);
        PopupTargetShop(panel);
      },
      [this, shop](Object& made) { buttons.emplace_back(shop, Ref(&made)); });
}

void SeparateActivityShopSystem::Call(const std::string& panel, bool isOn) {
  for (const auto& [shop, button] : buttons) {
    if (button && shop.panelPrefabName == panel) button->Get<ActivityMapUI>()->Call(isOn);
  }
}

void SeparateActivityShopSystem::HideSoldOut() {
  for (const auto& [shop, button] : buttons) {
    if (IsSoldOut(shop)) SetActive(button, false);
  }
}

void SeparateShopPanel::Show(const Shop& shop) {
  std::vector<ProductCard*> cards = object->GetAllBelow<ProductCard>(Inactive::Include);
  for (size_t i = 0; i < cards.size(); ++i) {
    if (i < shop.shopItemParams.size()) cards[i]->Show(shop.shopItemParams[i]);
    if (cards[i]->object != object) cards[i]->object->SetActive(i < shop.shopItemParams.size());
  }
  for (LocalizedText* text : object->GetAllBelow<LocalizedText>(Inactive::Include)) {
    // The kit's ribbons and buttons keep their text in a "Label".
    const Object* named = text->object->name == "Label" ? text->object->Parent() : text->object;
    if (auto term = shop.assistParamsDic.find(named->name); term != shop.assistParamsDic.end())
      text->SetTerm(term->second);
  }
  if (auto* countDown = object->GetBelow<CountDownBar>()) {
    countDown->CountTo(shop.endDay);
  }
}
