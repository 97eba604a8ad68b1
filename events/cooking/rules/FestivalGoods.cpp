#include "events/cooking/rules/FestivalGoods.h"

#include <algorithm>

#include "activities/frame/ActivityModule.h"
#include "activities/frame/LaunchCondition.h"
#include "economy/EventItems.h"
#include "events/cooking/rules/Pantry.h"
#include "shop/Products.h"
#include "ui/shell/hub/HubFeatures.h"

using enum ShopItemType;
using Phase = ActivityDelayModule::Phase;

namespace {

constexpr const char* kDoublePack = "AnnsecDoublePack";
constexpr int kCoinsOfMaterial = 50, kLateOrderCoins = 3000;

ActivityDelayModule& Delay() {
  return *BaseLaunchCondition::Of(FestivalGoods::kEvent)->object->Get<ActivityDelayModule>();
}

// As cooking ends, what is of use only for that becomes coins, though the run goes on with the offer of more days.
int RoomInKitchen() {
  Phase phase = Delay().Now();
  return phase == Phase::Usual || phase == Phase::Bought ? EventItem::kNoLimit : 0;
}

}  // namespace

void FestivalGoods::AddItems() {
  using enum TotalItemType;
  for (const Pantry::Pack& pack : Pantry::kPacks)
    EventItems::Add({.item = pack.type,
                     .event = kEvent,
                     .receive = [&pack](int count) { Pantry::OpenMaterialPack(pack, count); },
                     .room = RoomInKitchen,
                     .coinsWhenOver = 0,
                     .coinsWhenLate = pack.coinsWhenLate,
                     .coinsWhenBought = pack.coinsWhenLate,
                     .doubledAtFirstTry = true,
                     .byDifficulty = true,
                     .multiple = [](const PlayMode::Level&) { return IsBuyDoublePack() ? 2 : 1; },
                     .order = 3});
  for (TotalItemType material : Pantry::kMaterials)
    EventItems::Add({.item = material,
                     .event = kEvent,
                     .key = Pantry::GetMaterialName(material),
                     .room = RoomInKitchen,
                     .coinsWhenOver = 0,
                     .coinsWhenLate = kCoinsOfMaterial});
  // These count from the moment in which they are granted. After the offer that is too late, and who has them already
  // would gain next to nothing.
  EventItems::Add({.item = FoodFesExtraTime,
                   .event = kEvent,
                   .receive = [](int) { Delay().ActiveBuyDelayTime(); },
                   .room = [] { return Delay().HasBuyedDelay() || Delay().Now() == Phase::Over ? 0 : 1; },
                   .coinsWhenBought = kLateOrderCoins});
  EventItems::Add({.item = FoodFesExtraRate,
                   .event = kEvent,
                   .receive = [](int) { Preferences::SetInt(kDoublePack, 1); },
                   .room = [] { return IsBuyDoublePack() ? 0 : std::min(RoomInKitchen(), 1); },
                   .coinsWhenBought = kLateOrderCoins});
  EventItems::Add({.item = TurntableChance_Food_Fest, .receive = [](int count) {
                     for (; count > 0; --count) HubFeatures::storeSpin(Turntable_FoodFest);
                   }});
}

void FestivalGoods::AddProducts() {
  for (ShopItemType basket : kBaskets)
    Products::Add({.kind = basket, .source = kEvent, .name = "AnnSec_Title", .picture = "Icons/MATERIAL_PACK_3"});
  Products::Add({.kind = FoodFes_DoubleReward, .name = "AnnSec_Double", .picture = "Icons/FoodFesExtraRate"});
  Products::Add({.kind = FoodFes_Extra_Time, .name = "AnnSec_MoreDays", .picture = "Icons/FoodFesExtraTime"});
}

bool FestivalGoods::IsBuyDoublePack() { return Preferences::GetInt(kDoublePack) == 1; }
