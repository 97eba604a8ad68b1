#include "shop/ShopDoors.h"

#include "content/FirebaseRecordManager.h"
#include "economy/display/MenuShop.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/Purchases.h"
#include "shop/ShopBodyUIRootPanel.h"
#include "shop/offers/LevelPushPackManager.h"
#include "shop/offers/OfferGate.h"
#include "shop/offers/OneTimePackageControler.h"
#include "shop/offers/SubscriptionPanel.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/common/Notice.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"

namespace {

void BringColumnsBack() {
  MenuHub::ForceColumnsIn();  // not over a page of the bar
}

// Not over an errand that goes on, such as a continue that waited for its coins.
void OfferSomething() {
  if (Scenes::ActiveName() != "map" || ProcessManager::Instance().IsHaveProcess() || !OfferGate::IsOpen()) return;
  if (OneTimePackageControler::CheckIfShowShopClosePackage() || ShopDoors::offersAtClosing())
    OfferGate::NoteShown("AtShopClosing");
}

}  // namespace

void ShopDoors::ShowShopBody(bool isShow) {
  if (!isShow && page) page->Get<MenuPanel>()->CloseObj();
  if (!isShow || page) return;
  std::optional<BodyName> own = GetShopBodyName();
  if (own && !Assets::Exists<Template>(own->bundle + ":" + own->body)) own.reset();
  ShopBodyUIRootPanel::IsNormalShop = !own;
  Panels::Show({.bundle = own ? own->bundle : "",
                .name = own ? own->body : "Prefabs/Shop/ShopBody",
                .process = ProcessType::OpenNormalShop,
                .opened = [this](Object& panel) { page = Ref(&panel); },
                .closed = [this] { OnClosed(); }});
}

void ShopDoors::OnClosed() {
  page = {};
  DelegateX::InvokeSafely(std::exchange(callback, nullptr));
  if (!std::exchange(isSkipClosePackage, false)) CoroutineManager::StartFrameDelayedCoroutine(OfferSomething);
}

void ShopDoors::ShowNoConnection() { Notice::ShowNoConnection(); }
void ShopDoors::ShowLoading(bool isShow) { MenuLoading::instance()->ShowLoading(isShow); }
void ShopDoors::ShowPurchased(PropType type) { Notice::ShowPurchased(type); }

void ShopDoors::ShowNoAdsOffer() {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::No_Ads_Buy);
  PanelRequest offer = NoAdsOffer();
  offer.closed = BringColumnsBack;
  Panels::Open(std::move(offer));
}

PanelRequest ShopDoors::NoAdsOffer() { return {.name = "Prefabs/Shop/NoAds", .process = ProcessType::CheckNoAdsJump}; }

void ShopDoors::ShowFirstChargeOffer() { OneTimePackageControler::Open(); }

void ShopDoors::RegistOnBuyItemSuccessEvent(Action bought) {
  Purchases::OnBought([bought](ShopItemType) { bought(); });
}

bool ShopDoors::IsSubscribed() { return GameSubscriptionManager::IsSubscribed(); }
void ShopDoors::ShowSubscriptionPanel(Action shown) { SubscriptionPanel::Show(std::move(shown)); }

void ShopDoors::RenewSubscriptionTexts() {
  if (SubscriptionPanel* panel = SubscriptionPanel::Shown()) panel->RenewAllText();
}

void ShopDoors::CloseSubscriptionPanel(bool) {
  if (SubscriptionPanel* panel = SubscriptionPanel::Shown()) panel->CloseObj();
}

bool ShopDoors::IsShowPushPack() { return LevelPushPackManager::IsShowPushPack(); }
void ShopDoors::OpenLevelPushPack() { LevelPushPackManager::OpenLevelPushPack(); }
bool ShopDoors::IsInitialized() { return GooglePlayPurchaser::IsInitialized(); }

Routine ShopDoors::TryInitPurchaser(double timeout, std::function<void(bool)> onDone, int frequency) {
  return GooglePlayPurchaser::TryInitPurchaser(timeout, std::move(onDone), frequency);
}
