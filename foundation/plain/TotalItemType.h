// Everything that can be granted, spent or shown as an item. Names are keys of tables and saved data.
#pragma once

#include "engine/core/Enum.h"

// Numbers the items in blocks, where a name without a number follows the one before it. Some
// blocks keep a pattern: HeadIcon_1 to HeadIcon_46 are 1401 to 1446, CharacterIcon_1 to
// CharacterIcon_15 are 1701 to 1715, and the three infinite boosts lie 100 above their plain ones,
// as InfiniteElfboost 1100 does above ElfBoost 1000. A name added inside a block shifts the rest
// of it: one before Coin, which is 1008, would make Coin 1009. Add at the end of a block and check
// that it stays below the next explicit number; after Feather, 9022, just 9023 is free before
// RogueCoin.
ENUM(TotalItemType, None, MaxLife = 900, ElfBoost = 1000, MoreMovesBoost, EnergyBoost, BombBallBoost, WildCardBall,
     StraightShockBalllBoost, LineEliminationBall, Life, Coin, InfiniteLife, TurnbackTime, InfiniteElfboost = 1100,
     InfiniteMoreMoveBoost, InfiniteEnergyBoost, RandomBoost = 1201, RandomProp, RandomInfiniteBoost,
     Coin_Random = 1300, Special_HeadIconBar = 1400, HeadIcon_1, HeadIcon_2, HeadIcon_3, HeadIcon_4, HeadIcon_5,
     HeadIcon_6, HeadIcon_7, HeadIcon_8, HeadIcon_9, HeadIcon_10, HeadIcon_11, HeadIcon_12, HeadIcon_13, HeadIcon_14,
     HeadIcon_15, HeadIcon_16, HeadIcon_17, HeadIcon_18, HeadIcon_19, HeadIcon_20, HeadIcon_21, HeadIcon_22,
     HeadIcon_23, HeadIcon_24, HeadIcon_25, HeadIcon_26, HeadIcon_27, HeadIcon_28, HeadIcon_29, HeadIcon_30,
     HeadIcon_31, HeadIcon_32, HeadIcon_33, HeadIcon_34, HeadIcon_35, HeadIcon_36, HeadIcon_37, HeadIcon_38,
     HeadIcon_39, HeadIcon_40, HeadIcon_41, HeadIcon_42, HeadIcon_43, HeadIcon_44, HeadIcon_45, HeadIcon_46,
     CharacterIcon_1 = 1701, CharacterIcon_2, CharacterIcon_3, CharacterIcon_4, CharacterIcon_5, CharacterIcon_6,
     CharacterIcon_7, CharacterIcon_8, CharacterIcon_9, CharacterIcon_10, CharacterIcon_11, CharacterIcon_12,
     CharacterIcon_13, CharacterIcon_14, CharacterIcon_15, CommonPack = 1800, RarePack, EpicPack, WildCard,
     WildCardCoin, TurntableChance_Coin = 1900, TurntableChance_Advance, EasterRedTurntableChance,
     TurntableChance_AllDice, TurntableChance_FlyChessUpgrade, TurntableChance_Indra, TurntableChance_WhackAMole,
     TurntableChance_WhackAMoleNew, TurntableChance_HatTrick_Hat, TurntableChance_Food_Fest,
     Turntable_FoodFestAnniversary, Shovel = 9000, Stick, Gingersnap, Sock, Snowflake, Bell, Light, Star, Chocolate1,
     Chocolate2, Chocolate3, Chocolate4, Chocolate5, Chocolate6, Chocolate7, Chocolate8, Chocolate9, Carrot, Dice,
     MoleHammer, MoleHammerPieceNum, DecorateHammer, Feather, RogueCoin = 9024, HatTrick_Hat, TreasureDig_Shell,
     Spring_Chest = 9050, STpartrick_SmallChest, STpartrick_BigChest, EggHunt_SmallChest, EggHunt_BigChest,
     GoldenPassTaskAcc = 9100, PeakCup, PersonMedal, MATERIAL_PACK_1, MATERIAL_PACK_2, MATERIAL_PACK_3, MATERIAL_FLOUR,
     MATERIAL_CHEESE, MATERIAL_LEMON, MATERIAL_SUGAR, MATERIAL_CHOCOLATE, MATERIAL_STRAWBERRY, MATERIAL_FLOUR_SHOP,
     MATERIAL_LEMON_SHOP, MATERIAL_SUGAR_SHOP, MATERIAL_STRAWBERRY_SHOP, PopBubbles, DropBubbles, PassLevels,
     CreateBluePower, CollectStars, LabourDayHammer, GiftBox, MATERIAL_FRUIT = 9200, MATERIAL_VEGETABLE,
     MATERIAL_SEASONING, MATERIAL_MEAT, MATERIAL_WATER, IndraTaskFrag, IndraExtraTime, IndraExtraRate, FoodFesExtraTime,
     FoodFesExtraRate, Ship_Wheels = 9300, Task_Item = 9400, Task_GoldenPassItem, WorldCupExtraRate = 9500,
     WorldCupFootball, ChristmasTownExtraRate = 9600, ChristmasTreeExtraRate, Jackpot = 9700,
     LavaDungeon_Progress = 9801)
