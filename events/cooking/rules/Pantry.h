// The cook's materials, and the packs that they come in. A pack is opened in the save that credits it: its materials
// are the player's then. What was drawn stays written down until a chest has shown it.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "foundation/plain/ItemPackage.h"

struct AnnSecRecipe;

namespace Pantry {

constexpr std::array kMaterials{
    TotalItemType::MATERIAL_FLOUR, TotalItemType::MATERIAL_CHEESE,    TotalItemType::MATERIAL_LEMON,
    TotalItemType::MATERIAL_SUGAR, TotalItemType::MATERIAL_CHOCOLATE, TotalItemType::MATERIAL_STRAWBERRY,
    TotalItemType::MATERIAL_FRUIT, TotalItemType::MATERIAL_VEGETABLE, TotalItemType::MATERIAL_SEASONING,
    TotalItemType::MATERIAL_MEAT,  TotalItemType::MATERIAL_WATER};
struct Pack {
  TotalItemType type;
  int materials;
  int coinsWhenLate;  // given while there is no kitchen
};
constexpr std::array kPacks{Pack{TotalItemType::MATERIAL_PACK_1, 1, 50}, Pack{TotalItemType::MATERIAL_PACK_2, 5, 500},
                            Pack{TotalItemType::MATERIAL_PACK_3, 8, 1000}};

std::string GetMaterialName(TotalItemType material);  // the key of its count
int GetMaterialNum(TotalItemType material);
bool CheckSubItemAvaliable(const SubItemData& needed);
bool CheckRecipeAvaliable(const AnnSecRecipe& recipe);
void ConsumeRecipeMaterial(const AnnSecRecipe& recipe);

// Every third material is one that the bars' recipes lack. The others go by the weights of the table, and the rarest
// comes at the latest after so many without it.
TotalItemType GetRandomMaterial();
std::vector<TotalItemType> GetNeededMaterials();
void OpenMaterialPack(const Pack& pack, int count);  // for the economy, inside a grant's save

// Drawn and not shown yet.
struct Delivery {
  ItemPackage materials;
  int size = 0;  // of the largest pack, from 0: the colour of its chest
};
Delivery Unseen();
void NoteSeen(const Delivery& delivery);

}  // namespace Pantry
