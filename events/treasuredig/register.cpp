#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "events/treasuredig/TreasureDigActivity.h"
#include "events/treasuredig/panels/DigCard.h"
#include "events/treasuredig/panels/DigPartSlots.h"
#include "events/treasuredig/panels/DigStageBar.h"
#include "events/treasuredig/panels/TreasureCountDownTimer.h"
#include "events/treasuredig/panels/TreasureDigGame.h"
#include "events/treasuredig/rules/DigSale.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "events/treasuredig/rules/TreasureDigActivityPref.h"
#include "program/Subsystems.h"

namespace {

constexpr const char* kName = TreasureDigActivity::kName;

void AddTypes(TypeRegistry& types) {
  types.Add<AnniversaryTreasureSaleManager>();
  types.Add<DigCard>();
  types.Add<DigPartSlots>();
  types.Add<DigStageBar>();
  types.Add<TreasureCountDownTimer>();
  types.Add<TreasureDigActivity>();
  types.Add<TreasureDigGame>();
}

void AddShovels() {
  EventItems::Add({.item = TotalItemType::Shovel,
                   .event = kName,
                   .key = ToName(TreasureDigActivityPref::TREASUREDIG_ABLECOUNT),
                   .receive = DigShovels::Receive,
                   .coinsWhenOver = 0,
                   .coinsWhenBought = 125,
                   .doubledAtFirstTry = true,
                   .winLineOrder = 2,
                   .icon = TreasureDigActivity::ShovelIcon});
}

}  // namespace

void RegisterTreasuredig(TypeRegistry& types) {
  AddTypes(types);
  Activities::Add({.name = kName, .saves = {"TREASUREDIG_*", "TreasureDigBuyLevel"}});
  AddShovels();
  DigSale::AddProducts();
}
