#include "economy/EventItems.h"
#include "events/taskchains/ExtraIndraModel.h"
#include "gameplay/LevelQuestions.h"
#include "program/Subsystems.h"

void RegisterTaskChainsTables();

void RegisterTaskchains(TypeRegistry&) {
  using enum TotalItemType;
  RegisterTaskChainsTables();
  EventItems::Add({.item = IndraTaskFrag, .event = "Indra"});
  EventItems::Add({.item = MATERIAL_PACK_2, .event = "AnnSec", .coinsWhenLate = 500, .coinsWhenBought = 500});
  EventItems::Add({.item = MATERIAL_PACK_3, .event = "AnnSec", .coinsWhenLate = 1000, .coinsWhenBought = 1000});
  for (TotalItemType material :
       {MATERIAL_PACK_1, MATERIAL_CHEESE, MATERIAL_FLOUR, MATERIAL_LEMON, MATERIAL_SUGAR, MATERIAL_CHOCOLATE,
        MATERIAL_STRAWBERRY, MATERIAL_FLOUR_SHOP, MATERIAL_LEMON_SHOP, MATERIAL_SUGAR_SHOP, MATERIAL_STRAWBERRY_SHOP,
        MATERIAL_MEAT, MATERIAL_FRUIT, MATERIAL_VEGETABLE, MATERIAL_WATER, MATERIAL_SEASONING})
    EventItems::Add({.item = material, .event = "AnnSec", .coinsWhenLate = 50});
  LevelQuestions::levelWoke.Answer([] { ExtraIndraModel::SetCurGameTaskNum(0); });
}
