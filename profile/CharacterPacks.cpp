#include "profile/CharacterPacks.h"

#include <algorithm>

#include "activities/shops/SeparateActivityShopSystem.h"
#include "engine/core/Str.h"
#include "profile/ChangeClotheSystem.h"
#include "shop/Products.h"

namespace {

using enum ShopItemType;

struct Pack {
  int characterId;
  ShopItemType kind;
  const char* panelName;
  bool isAlwaysSold;  // else in the months that the table of shops gives it
};
constexpr Pack kPacks[] = {
    {1703, CharacterPack_3, "CharacterShopPanel", true},
    {1704, CharacterPack_4, "CharacterHalloweenShopPanel", true},
    {1705, CharacterPack_5, "CharacterShopPanel_Thanksgiving", true},
    {1706, CharacterPack_6, "CharacterShopPanel_Christmas", true},
    {1710, CharacterPack_10, "CharacterShop_Indra", false},
    {1711, CharacterPack_11, "CharacterShop_MissBunny", false},
    {1712, Cheerleader_Character_Pack, "CharacterShop_Cheerleader", false},
};

// Their first sales are over, so their panels count down no more.
DateTime EndOfFirstSale(const Pack& pack) { return DateTime(2021, pack.kind == CharacterPack_3 ? 10 : 11, 16); }

}  // namespace

void CharacterPacks::AddProducts() {
  for (const Pack& pack : kPacks) {
    int figure = kCharacterItems.IndexOf(static_cast<TotalItemType>(pack.characterId));
    Products::Add({.kind = pack.kind, .name = Str("CharacterName_", figure), .picture = Str("Icons/CI_", figure)});
  }
}

std::function<void()> CharacterPacks::WayTo(int characterId) {
  if (std::function<void()> shop = eventShop(characterId)) return shop;
  auto pack = std::ranges::find(kPacks, characterId, &Pack::characterId);
  if (pack == std::end(kPacks)) return nullptr;
  if (!pack->isAlwaysSold) {
    if (!SeparateActivityShopSystem::IsTargetShopAble(pack->panelName)) return nullptr;
    return [pack] { SeparateActivityShopSystem::PopupTargetShop(pack->panelName); };
  }
  return [pack] {
    if (auto* wardrobe = ChangeClotheSystem::instance())
      wardrobe->OnAcitivityButtonClick(pack->panelName, EndOfFirstSale(*pack));
  };
}
