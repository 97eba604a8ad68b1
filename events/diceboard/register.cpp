/*
 * Makes the dice board known to the rest of the program. RegisterDiceboard adds its types, its
 * activity, its two items, the dice pack and the console words, each to the registry that looks
 * after them.
 */
#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "events/diceboard/EasterActivity.h"
#include "events/diceboard/panels/AnimDice.h"
#include "events/diceboard/panels/EasterActivityPanel.h"
#include "events/diceboard/panels/EasterCarrotGameScene.h"
#include "events/diceboard/panels/EasterDiceSourePanel.h"
#include "events/diceboard/rules/EasterModel.h"
#include "foundation/player/ConsoleWords.h"
#include "program/Subsystems.h"
#include "shop/Products.h"

namespace {

void AddItems() {
  // Dice and carrots share one saved balance, kept in carrots: a die is ten pieces of it, so the
  // two can't drift apart.
  EventItems::Add({.item = TotalItemType::Dice,
                   .event = EasterModel::kEvent,
                   .key = EasterModel::kCarrots,
                   .piecesOfOne = EasterModel::ExchangeDiceRatio,
                   .coinsWhenLate = 50,
                   .doubledAtFirstTry = true,
                   .multiple = [](const PlayMode::Level&) { return EasterModel::IsDoubleDay() ? 2 : 1; },
                   .order = 0});
  EventItems::Add({.item = TotalItemType::Carrot,
                   .event = EasterModel::kEvent,
                   .key = EasterModel::kCarrots,
                   .coinsWhenLate = 5,
                   .coinsWhenBought = 5});
}

void AddConsoleWords() {
  ConsoleWords::Add("-egi", [](ConsoleCall&) {
    EasterModel::ClearAllData();
    return true;
  });
  ConsoleWords::Add("-ega", [](ConsoleCall& call) {
    if (std::optional<int> steps = call.Number(1)) EasterModel::AddPos(*steps);
    return call.Has(1);
  });
  ConsoleWords::Add("-egd", [](ConsoleCall& call) {
    // Stored as carrots: -egd 3 leaves 30 of them, whatever there was before.
    if (std::optional<int> dice = call.Number(1)) EasterModel::SetDice(*dice);
    return call.Has(1);
  });
}

}  // namespace

void RegisterDiceboard(TypeRegistry& types) {
  types.Add<AnimDice>();
  types.Add<EasterActivity>();
  types.Add<EasterActivityPanel>();
  types.Add<EasterCarrotGameScene>();
  types.Add<EasterDiceSourePanel>();
  // The first pattern covers the keys of EasterActivityPref, the second the carrots and the steps.
  // A new key must match one of them to belong to the activity's saves.
  Activities::Add({.name = EasterModel::kEvent, .saves = {"EASTER_*", "FlyingChess2021Model_*"}});
  AddItems();
  Products::Add({.kind = ShopItemType::DicePackage, .name = "FlyingChess_Pack", .picture = "flyingchess:Picnic"});
  AddConsoleWords();
}
