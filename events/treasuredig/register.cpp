#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "events/treasuredig/AnniversaryActivity.h"
#include "events/treasuredig/TreasureDigActivity.h"
#include "events/treasuredig/panels/DigCard.h"
#include "events/treasuredig/panels/DigPartSlots.h"
#include "events/treasuredig/panels/DigStageBar.h"
#include "events/treasuredig/panels/TreasureCountDownTimer.h"
#include "events/treasuredig/panels/TreasureDigGame.h"
#include "events/treasuredig/rules/DigSale.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "program/Subsystems.h"
#include "ui/kit/PriceLabel.h"

namespace {

void AddTypes(TypeRegistry& types) {
  types.Add<AnniversaryActivity>();
  types.Add<AnniversaryLaunchCondition>();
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
                   .event = TreasureDigActivity::kName,
                   .key = DigRules::TreasureDig().keys.shovels,
                   .receive = [](int count) { DigShovels::Receive(DigRules::TreasureDig(), count); },
                   .coinsWhenOver = 0,
                   .coinsWhenBought = 125,
                   .doubledAtFirstTry = true,
                   .order = 2,
                   .icon = TreasureDigActivity::ShovelIcon});
  EventItems::Add({.item = TotalItemType::Shovel,
                   .event = AnniversaryActivity::kName,
                   .key = DigRules::GoldRush().keys.shovels,
                   .receive = [](int count) { DigShovels::Receive(DigRules::GoldRush(), count); },
                   .isLasting = true,
                   .room = [] { return AnniversaryRuns::IsOverForGood() ? 0 : EventItem::kNoLimit; },
                   .coinsWhenBought = 125,
                   .order = 2});
}

// Nothing of the gold rush ends with a run: its extension goes on with the same board.
Activities::Entry GoldRush() {
  const DigRules::Keys& keys = DigRules::GoldRush().keys;
  return {.name = AnniversaryActivity::kName,
          .lasting = {keys.shovels, keys.received, keys.chestsOpened, keys.board, keys.lastLayout, keys.advert,
                      keys.firstVisit, keys.saleLevel, keys.saleCloses, "AnniversaryActivityTime", "SecondTreasureDig",
                      "AnniversaryExtendStartTime"}};
}

}  // namespace

void RegisterTreasuredig(TypeRegistry& types) {
  AddTypes(types);
  Activities::Add({.name = TreasureDigActivity::kName, .saves = {"TREASUREDIG_*", "TreasureDigBuyLevel"}});
  Activities::Add(GoldRush());
  AddShovels();
  DigSale::AddProducts();
  PriceLabel::Add("MoreDigs", DigSite::kExtraDigsPrice);
}
