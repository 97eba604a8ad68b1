#include "events/treasuredig/rules/DigRules.h"

#include "events/treasuredig/rules/TreasureDigActivityPref.h"

using enum TreasureDigActivityPref;

const DigRules& DigRules::TreasureDig() {
  static const DigRules kRules{.keys = {.shovels = ToName(TREASUREDIG_ABLECOUNT),
                                        .received = ToName(TREASUREDIG_SHOVENUM),
                                        .chestsOpened = ToName(TREASUREDIG_CHESTOPENNUM),
                                        .board = ToName(TREASUREDIG_TREASURESERIAL),
                                        .lastLayout = ToName(TREASUREDIG_SERIALNUM),
                                        .advert = ToName(TREASUREDIG_STATE),
                                        .firstVisit = ToName(TREASUREDIG_FIREBASERECORD),
                                        .saleLevel = "TreasureDigBuyLevel",
                                        .saleCloses = ToName(TREASUREDIG_SHOPRECORD)},
                               .prizes = "TreasureDigItemData",
                               .stages = {1, 2, 3, 5, 8, 12, 20},
                               .underGold = {5, 9},
                               .underNothing = {5, 9},
                               .staysOpen = true,
                               .hasAdvertEachBoard = true,
                               .source = "TreasureDig",
                               .digsBoughtAs = "TreasureDig",
                               .reportsCounts = true};
  return kRules;
}

const DigRules& DigRules::GoldRush() {
  static const DigRules kRules{.keys = {.shovels = "AnniversaryDigAbleCount",
                                        .received = "AnniversaryShovelNum",
                                        .chestsOpened = "AnniversaryDigChestOpenNum",
                                        .board = "AnniversaryTreasureSerial",
                                        .lastLayout = "AnniversaryLastSerialNum",
                                        .advert = "AnniversaryDigState",
                                        .firstVisit = "AnniversaryFirebaseRecord",
                                        .saleLevel = "AnniversaryBuyLevel",
                                        .saleCloses = "AnniversaryShopRecord"},
                               .prizes = "AnniversaryRewards",
                               .stages = {1, 2, 3, 4, 6, 8, 10},
                               .underGold = {100, 100},
                               .underNothing = {0, 0},
                               .staysOpen = false,
                               .hasAdvertEachBoard = false,
                               .source = "AnniversaryTreasure",
                               .digsBoughtAs = "TreasureDigChance",
                               .reportsCounts = false};
  return kRules;
}
