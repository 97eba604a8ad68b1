#include "activities/frame/Activities.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/tasks/RecordWays.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "events/piggybank/GullinBurstiActivity.h"
#include "events/piggybank/GullinBurstiModel.h"
#include "events/piggybank/GullinBurstiPanels.h"
#include "events/piggybank/GullinburstiAnimationControl.h"
#include "foundation/player/ConsoleWords.h"
#include "program/Subsystems.h"
#include "shop/ShopDoors.h"

namespace Model = GullinBurstiModel;

namespace {

// "-pig full"; any other word empties it.
bool FillOrEmpty(ConsoleCall& call) {
  if (!call.Has(1)) return false;
  call.tokens[1] == "full" ? Model::AddRestore(Model::CoinRestoreMax()) : Model::SetCoinRestore(0);
  call.needReInMap = true;
  call.print(Str("GullinBursti Coin Change:", Model::CoinRestore()));
  return true;
}

}  // namespace

void RegisterPiggybank(TypeRegistry& types) {
  types.Add<GullinBurstiActivity>();
  types.Add<GullinBurstiMainPanel>();
  types.Add<GullinburstiAnimationControl>();
  types.Add<GullinburstiUIBtn>();
  Assets::AddRecord<GullinburstiGradeCondition>();
  Activities::Add({.name = Model::kActivityName, .lasting = {"GullinBursti*", "Gullinbursti*"}});
  Model::AddProducts();
  ConsoleWords::Add("-pig", FillOrEmpty);
  BoarFarewell::bundle.Answer([] { return Model::IsFull() ? std::nullopt : std::optional("gullinbursti"); });
  ShopDoors::offersAtClosing.Answer(GullinBurstiActivity::OfferAfterShop);
  RecordWays::Add({.records = {RecordType::WATCH_PIG_AD},
                   .isOpen = [] { return GullinBurstiActivity::instance() != nullptr; },
                   .opensAt = [] { return BaseLaunchCondition::Of(Model::kActivityName)->UnlockLevel(); },
                   .step = [] { GullinBurstiActivity::instance()->Open(); }});
}
