#include "shop/Purchases.h"

#include <algorithm>
#include <map>

#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "economy/display/MenuShop.h"
#include "engine/services/Store.h"
#include "engine/store/DeviceKeys.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "shop/Buyer.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/IAPManager.h"
#include "shop/Products.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/common/Notice.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

// With its token: an order that was granted, for as long as the store lists it.
const std::string kLedger = Str(Preferences::kOfTheDevice, "Order_");

struct Listeners {
  std::map<ShopItemType, Purchases::Bought> byKind;
  std::vector<Purchases::Bought> ofAny;
};
Static<Listeners> listeners;
Static<bool> isBuying{false};

void TellListeners(ShopItemType kind) {
  Listeners told = std::exchange(*listeners, {});
  SoundBase::Instance()->PlaySound(AudioKind::Coins);
  SoundBase::Instance()->PlaySound(AudioKind::Aplauds);
  if (!told.byKind.contains(kind)) GameUtils::Log(Str(ToName(kind), " successEvent is Null!!!!"));
  DelegateX::InvokeSafely(told.byKind[kind], kind);
  for (const Purchases::Bought& action : told.ofAny) DelegateX::InvokeSafely(action, kind);
}

struct Delivery {
  ShopItemType kind;
  Grant grant;
  bool isAwaited = true;  // the buyer still looks at the price that he has tapped
  bool endsAdverts = false;
};

// Who has just bought something without items sees it where he bought it. When it comes late he is told.
void Show(const Delivery& delivery) {
  const auto& [kind, grant, isAwaited, endsAdverts] = delivery;
  bool hasItems = grant.items.GetItemCount() > 0 || !grant.chests.empty();
  auto show = [=] {
    auto end = ProcessManager::Instance().EndOf(ProcessType::ReachItemPackage);
    if (kind == ShopItemType::RemoveAds)
      return Notice::Show("CONGRATULATIONS", "Adverts removed", "Adverts/NoShow", end);
    if (!hasItems) {
      const Product& product = *Products::Find(kind);
      return Notice::Show("Reminder", product.name, product.picture, end);
    }
    auto done = [end, endsAdverts] {
      if (endsAdverts) AnnotationController::Instance()->CreateAnnotation("Adverts removed");
      end();
    };
    MenuShop::Instance()->ShowReward(grant, {.done = done});
  };
  if (kind == ShopItemType::RemoveAds || hasItems || !isAwaited)
    ProcessManager::Instance().ForceInsertRegister(ProcessType::ReachItemPackage, show, nullptr, false, isAwaited);
}

// The store forgets an order only once its goods are on the disk.
void Finish(const Store::Order& order) {
  if (Preferences::Save()) Store::Finish(order.token);
}

// An order that can't be delivered stays with the store, for a version of the game that can.
void GrantOrder(const Store::Order& order, bool isAwaited) {
  if (Preferences::Has(kLedger + order.token)) return Finish(order);
  const Product* product = Products::Find(IAPManager::KindOf(order.productId));
  ItemPackage contents = product ? Products::Ordered(product->kind) : ItemPackage();
  if (!product || (contents.GetItemCount() == 0 && !product->afterPurchase))
    return LogError(Str("the order of ", order.productId, " waits: nothing is known to give for it"));

  bool hadAdverts = !AdsSDKManager::IsNoAds();
  auto mark = [&] {
    if (product->afterPurchase) product->afterPurchase();
    Buyer::NotePurchase(*product, *IAPManager::Find(order.productId));
    Preferences::SetText(kLedger + order.token, Str(ToName(product->kind), " ", DateTimeExpend::Now().Text()));
  };
  Grant grant = Rewards::Credit(contents, mark, product->source);
  Finish(order);
  ClientNotifier::Instance().NotifyAll(NotifyType::BuyShopSuccess, {product->kind});
  if (isAwaited) TellListeners(product->kind);
  Purchases::granted(product->kind);
  bool endsAdverts = hadAdverts && AdsSDKManager::IsNoAds();
  Show({.kind = product->kind, .grant = grant, .isAwaited = isAwaited, .endsAdverts = endsAdverts});
}

void OnAnswer(ShopItemType kind, Store::Answer answer, const Store::Order& order) {
  isBuying = false;
  MenuLoading::instance()->LoadingClose();
  if (answer == Store::Answer::Bought) Guarded("an order", [&] { GrantOrder(order, true); });
  listeners.Reset();
  if (answer == Store::Answer::Refused) Notice::Show("FAILED", "Purchase failed", "uicommon:CloudSad");
  if (answer == Store::Answer::Failed) Notice::ShowNoConnection();
  const Product& product = *Products::Find(kind);
  if (product.life == Product::Membership) {
    bool isBought = answer == Store::Answer::Bought;
    FirebaseRecordManager::RecordDataByEvent(isBought ? Event::Subscribe_Success : Event::Subscribe_Buy_Fail);
    if (isBought) ClientNotifier::Instance().NotifyAll(NotifyType::ShopSubscription);
  }
}

}  // namespace

bool Purchases::IsBuying() { return isBuying; }
void Purchases::OnBought(ShopItemType kind, Bought action) { listeners->byKind[kind] = std::move(action); }
void Purchases::OnBought(Bought action) { listeners->ofAny.push_back(std::move(action)); }

void Purchases::Buy(ShopItemType kind, bool isVip) {
  if (isBuying) return;
  std::string productId = MenuShop_IAP::GetGooglePlayProductId(kind, isVip);
  const Product* product = Products::Find(kind);
  if (productId.empty() || !product) {
    listeners.Reset();
    return LogWarning(Str("the product ", ToName(kind), " isn't sold"));
  }
  if (product->life == Product::Membership) FirebaseRecordManager::RecordDataByEvent(Event::Subscribe_Buy_Try);
  isBuying = true;
  GooglePlayPurchaser::Instance();
  MenuLoading::instance()->ShowLoadPanel(true);
  Store::Buy(productId, [kind](Store::Answer answer, const Store::Order& order) { OnAnswer(kind, answer, order); });
}

void Purchases::GrantPending() {
  if (!Store::IsReady()) return;
  RestoreOwned();
  std::vector<Store::Order> pending = Store::Pending();
  for (const std::string& key : Preferences::Keys(kLedger)) {
    if (std::ranges::count(pending, key.substr(kLedger.size()), &Store::Order::token) == 0) Preferences::Delete(key);
  }
  for (const Store::Order& order : pending) Guarded("an order", [&] { GrantOrder(order, false); });
}

void Purchases::RestoreOwned() {
  Preferences::Together together;
  GameSubscriptionManager::AskTheStore();
  for (const Store::Ownership& owned : Store::Owned()) {
    const Product* product = Products::Find(IAPManager::KindOf(owned.productId));
    if (product && product->life == Product::Owned && product->afterPurchase) product->afterPurchase();
  }
}

void Purchases::GrantWithoutStore(ShopItemType kind) {
  if (MenuShop::TurntableRotate(kind)) return;
  const Product* product = Products::Find(kind);
  Grant grant = Rewards::Credit(Products::Ordered(kind), product ? product->afterPurchase : nullptr);
  TellListeners(kind);
  Show({.kind = kind, .grant = grant});
}
