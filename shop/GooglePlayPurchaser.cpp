/*
 * Connects to the store, hands purchases on to Purchases, and watches in each frame whether the
 * store is ready. Wake and Frame share looksForOrders: a loaded scene or a change of readiness
 * sets it, and Frame clears it once the store is ready and an ActivityManager is there, then has
 * the pending orders granted.
 */
#include "shop/GooglePlayPurchaser.h"

#include "activities/frame/ActivityManager.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/services/Store.h"
#include "shop/IAPManager.h"
#include "shop/Products.h"
#include "shop/Purchases.h"

namespace {

// Counts on the kinds from first to last having consecutive numbers. A place below 0 or beyond
// last buys nothing, so BuyTurnbackPackage(0), which passes -1, ends here.
void BuyOneOf(ShopItemType first, ShopItemType last, int place) {
  int kind = static_cast<int>(first) + place;
  if (place >= 0 && kind <= static_cast<int>(last)) Purchases::Buy(static_cast<ShopItemType>(kind), false);
}

}  // namespace

GooglePlayPurchaser* GooglePlayPurchaser::Instance() {
  if (!PersistentComponentSingleTon::Instance()) Object::Create("GooglePlayPurchaser")->Add<GooglePlayPurchaser>();
  return PersistentComponentSingleTon::Instance();
}

bool GooglePlayPurchaser::IsInitialized() { return Store::IsReady(); }

// Also what no feature delivers: it is never sold, but some of those prices are shown crossed out.
void GooglePlayPurchaser::Connect() {
  std::vector<Store::Listing> listings;
  for (const IAP_Item& item : IAPManager::Items()) {
    const Product* known = Products::Find(IAPManager::KindOf(item.IAP_id));
    // For an unknown product the id and price still come from the item, the rest from a default
    // Product.
    Product product = known ? *known : Product();
    listings.push_back({item.IAP_id, product.name, item.Price, product.life == Product::Owned, product.periodDays});
  }
  Store::Start(std::move(listings));
}

Routine GooglePlayPurchaser::TryInitPurchaser(double timeout, std::function<void(bool)> onDone, int frequency) {
  Instance();
  if (!IsInitialized()) Connect();
  // With a timeout of 10 and a frequency of 5 it waits 2 seconds up to five times, and stops as
  // soon as the store is ready. A frequency of 0 skips the loop, so nothing is divided by it and
  // onDone still gets its answer.
  for (int look = 0; look < frequency && !IsInitialized(); ++look) co_await RealSeconds(timeout / frequency);
  onDone(IsInitialized());
}

void GooglePlayPurchaser::Wake() {
  if (!Register()) return;
  Scenes::Loaded().Add(this, [this](const std::string&) { looksForOrders = true; });
  Connect();
}

void GooglePlayPurchaser::Frame() {
  if (Store::Asking() && !dialogue)
    dialogue = Ref(Instantiate(Assets::Load<Template>("Prefabs/Shop/LocalStore"), object));
  bool isReady = IsInitialized();
  // True just in the frame where readiness changes, either way. Owned products are restored only
  // on becoming ready, and before readyChanged is raised.
  if (std::exchange(wasReady, isReady) != isReady) {
    looksForOrders = true;
    if (isReady) Purchases::RestoreOwned();
    readyChanged->Raise();
  }
  // The events run by then, and take their items.
  if (isReady && ActivityManager::Instance() && std::exchange(looksForOrders, false)) Purchases::GrantPending();
}

using enum ShopItemType;

void GooglePlayPurchaser::BuyTurntableChance() { Purchases::Buy(TurntableChance, false); }
void GooglePlayPurchaser::BuyChristmasTurntableChance() { Purchases::Buy(ChristmasTurntableChance, false); }

// ----- nothing in the game calls these

void GooglePlayPurchaser::BuyFiveLives(bool isVip) { Purchases::Buy(FiveLives, isVip); }
void GooglePlayPurchaser::BuyTwoHoursUnlimitedLives(bool isVip) { Purchases::Buy(TwoHoursUnlimitedLives, isVip); }

void GooglePlayPurchaser::BuyTurnbackPackage(int rank) {
  BuyOneOf(TurnbackRankOnePackage, TurnbackRankFivePackage, rank - 1);
}

void GooglePlayPurchaser::BuyAcitivityMidsummerSmallPackage() { Purchases::Buy(MidsummerSmallPackage, false); }
void GooglePlayPurchaser::BuyAcitivityMidsummerBigPackage() { Purchases::Buy(MidsummerBigPackage, false); }

// Ranks start at 0 here, so unlike the turnback ranks they pass without a subtraction.
void GooglePlayPurchaser::BuyAnniversaryTreasureProduct(int rank) {
  BuyOneOf(TreasureHuntSmall, TreasureHuntHuge, rank);
}

void GooglePlayPurchaser::BuyValentinePackage(int rank) {
  Purchases::Buy(rank ? Valentine_Big : Valentine_Small, false);
}
