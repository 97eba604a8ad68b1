#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/christmas/Chapters.h"
#include "events/christmas/shop/ChristmasActivityShop.h"
#include "events/christmas/shop/ChristmasModel.h"
#include "events/christmas/shop/ChristmasShopPackage.h"
#include "profile/CharacterPacks.h"
#include "profile/Wardrobe.h"

namespace {

void OnCharacterUnlocked(int) {
  ChristmasActivityShop* shop = ChristmasActivityShop::instance();
  if (shop && ChristmasModel::IsHasCharacter()) shop->DeleteCharacterShopEntrance();
}

std::function<void()> WayTo(int characterId) {
  if (characterId != static_cast<int>(ChristmasModel::kFigure) || !ChristmasActivityShop::instance()) return nullptr;
  return [] {
    if (ChristmasActivityShop* shop = ChristmasActivityShop::instance()) shop->OpenCharacterShop();
  };
}

}  // namespace

void RegisterChristmasShop(TypeRegistry& types) {
  types.Add<ChristmasActivityShop>();
  types.Add<ChristmasShopPackage>();
  Activities::Add({.name = ChristmasActivityShop::kName, .saves = {"ChristmasPackageShopLevel"}});
  Activities::Add({.name = ChristmasShopPackage::kName});
  ChristmasModel::AddProducts();
  ChristmasShopPackage::AddProducts();
  Wardrobe::characterUnlocked.Answer(OnCharacterUnlocked);
  CharacterPacks::eventShop.Answer(WayTo);
}
