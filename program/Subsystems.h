// The one list of subsystems: each names its component types in its own register.cpp.
#pragma once

class TypeRegistry;

void RegisterEngine(TypeRegistry& types);
void RegisterFoundation(TypeRegistry& types);
void RegisterContent(TypeRegistry& types);
void RegisterBoard(TypeRegistry& types);
void RegisterPlay(TypeRegistry& types);
void RegisterSpecials(TypeRegistry& types);
void RegisterShell(TypeRegistry& types);
void RegisterKit(TypeRegistry& types);
void RegisterEconomy(TypeRegistry& types);
void RegisterLevelFlow(TypeRegistry& types);
void RegisterMap(TypeRegistry& types);
void RegisterShop(TypeRegistry& types);
void RegisterAds(TypeRegistry& types);
void RegisterAccount(TypeRegistry& types);
void RegisterActivities(TypeRegistry& types);
void RegisterProfile(TypeRegistry& types);
void RegisterPasses(TypeRegistry& types);
void RegisterCards(TypeRegistry& types);
void RegisterWheel(TypeRegistry& types);
void RegisterRanks(TypeRegistry& types);
void RegisterDungeons(TypeRegistry& types);
void RegisterRogue(TypeRegistry& types);
void RegisterChristmas(TypeRegistry& types);
void RegisterBoardGames(TypeRegistry& types);
void RegisterTaskChains(TypeRegistry& types);
void RegisterPaths(TypeRegistry& types);
void RegisterOffers(TypeRegistry& types);
void RegisterTools(TypeRegistry& types);

void RegisterAll();
