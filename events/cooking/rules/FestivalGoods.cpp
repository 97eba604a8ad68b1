#include "events/cooking/rules/FestivalGoods.h"

#include "activities/frame/ActivityModule.h"
#include "activities/frame/LaunchCondition.h"
#include "economy/EventItems.h"
#include "events/cooking/rules/Pantry.h"
#include "shop/IAPManager.h"
#include "shop/Products.h"
#include "ui/shell/hub/HubFeatures.h"

using enum ShopItemType;

namespace {

constexpr const char* kDoublePack = "AnnsecDoublePack";
constexpr int kCoinsOfMaterial = 50, kLateOrderCoins = 3000;

ActivityDelayModule& Delay() {
  return *BaseLaunchCondition::Of(FestivalGoods::kEvent)->object->Get<ActivityDelayModule>();
}

// They count from the moment in which they are granted. An order that comes after the offer is too late for that.
ItemPackage MoreDays() {
  if (Delay().Now() == ActivityDelayModule::Phase::Over) return ItemPackage(kLateOrderCoins);
  return {{TotalItemType::FoodFesExtraTime, 1}};
}

// As cooking ends, what is of use only for that becomes coins, though the run goes on with the offer of more days.
ItemPackage ToCook(ShopItemType kind) {
  ItemPackage goods = IAPManager::GetRewardPackage(kind).value_or(ItemPackage());
  ActivityDelayModule::Phase phase = Delay().Now();
  if (phase == ActivityDelayModule::Phase::Usual || phase == ActivityDelayModule::Phase::Bought) return goods;
  for (auto [item, count] : goods.GetItems()) {
    const EventItem& record = EventItems::Of(item, FestivalGoods::kEvent);
    if (record.event != FestivalGoods::kEvent) continue;
    goods.TryReplaceItem(item, TotalItemType::Coin, record.CoinsFor(count, &EventItem::coinsWhenBought));
  }
  return goods;
}

}  // namespace

void FestivalGoods::AddItems() {
  using enum TotalItemType;
  for (const Pantry::Pack& pack : Pantry::kPacks)
    EventItems::Add({.item = pack.type,
                     .event = kEvent,
                     .receive = [&pack](int count) { Pantry::OpenMaterialPack(pack, count); },
                     .coinsWhenOver = 0,
                     .coinsWhenLate = pack.coinsWhenLate,
                     .coinsWhenBought = pack.coinsWhenLate,
                     .doubledAtFirstTry = true,
                     .byDifficulty = true,
                     .multiple = [](const PlayMode::Level&) { return IsBuyDoublePack() ? 2 : 1; },
                     .winLineOrder = 3});
  for (TotalItemType material : Pantry::kMaterials)
    EventItems::Add({.item = material,
                     .event = kEvent,
                     .key = Pantry::GetMaterialName(material),
                     .coinsWhenOver = 0,
                     .coinsWhenLate = kCoinsOfMaterial});
  auto buyTime = [](int) { Delay().ActiveBuyDelayTime(); };
  EventItems::Add({.item = FoodFesExtraTime, .event = kEvent, .receive = buyTime, .coinsWhenBought = kLateOrderCoins});
  EventItems::Add({.item = FoodFesExtraRate,
                   .event = kEvent,
                   .receive = [](int) { Preferences::SetInt(kDoublePack, 1); },
                   .coinsWhenBought = kLateOrderCoins});
  EventItems::Add({.item = TurntableChance_Food_Fest, .receive = [](int count) {
                     for (; count > 0; --count) HubFeatures::storeSpin(Turntable_FoodFest);
                   }});
}

void FestivalGoods::AddProducts() {
  for (ShopItemType basket : kBaskets)
    Products::Add({.kind = basket,
                   .source = kEvent,
                   .contents = [basket] { return ToCook(basket); },
                   .name = "AnnSec_Title",
                   .picture = "Icons/MATERIAL_PACK_3"});
  Products::Add({.kind = FoodFes_DoubleReward,
                 .contents = [] { return ToCook(FoodFes_DoubleReward); },
                 .name = "AnnSec_Double",
                 .picture = "Icons/FoodFesExtraRate"});
  Products::Add({.kind = FoodFes_Extra_Time,
                 .contents = MoreDays,
                 .name = "AnnSec_MoreDays",
                 .picture = "Icons/FoodFesExtraTime"});
}

bool FestivalGoods::IsBuyDoublePack() { return Preferences::GetInt(kDoublePack) == 1; }
