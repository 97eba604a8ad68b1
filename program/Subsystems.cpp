#include "program/Subsystems.h"

#include "engine/objects/TypeRegistry.h"

void RegisterAll() {
  TypeRegistry& types = TypeRegistry::Get();
  for (auto add : {RegisterEngine,   RegisterFoundation, RegisterContent,   RegisterBoard,      RegisterPlay,
                   RegisterSpecials, RegisterShell,      RegisterKit,       RegisterEconomy,    RegisterLevelFlow,
                   RegisterMap,      RegisterShop,       RegisterAds,       RegisterAccount,    RegisterActivities,
                   RegisterProfile,  RegisterPasses,     RegisterCards,     RegisterWheel,      RegisterRanks,
                   RegisterDungeons, RegisterRogue,      RegisterChristmas, RegisterBoardGames, RegisterTaskChains,
                   RegisterPaths,    RegisterOffers,     RegisterTools})
    add(types);
}
