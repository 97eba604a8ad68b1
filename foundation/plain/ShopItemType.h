// The product kinds of the shop and of every event shop. Saved data keeps their numbers, tables call them by name.
#pragma once

#include "engine/core/Enum.h"

// Lists the product kinds as one run of numbers with gaps. A name without a number takes the one
// before it plus 1: BeginerPackage is 3, so ProfessionalPackage is 4 and RefillLives, fifteen
// places on, is 18. A name put in the middle of a run would shift those behind it up to the next
// explicit number: one between RemoveAds and RefillLives would make RefillLives 19, and saved 18s
// would then mean the new kind. Add a kind at the very end, where it gets 2008, or in a gap with a
// number of its own, and leave retired names in place.
ENUM(ShopItemType, None, BeginerPackage = 3, ProfessionalPackage, VeteranPackage, MasterPackage, ChampionPackage,
     GiantPackage, ExtraSmallCoinsPackage, SmallCoinsPackage, SmallCoins, MiddleCoinsNew, ExtraMiddleCoins, BigCoins,
     ExtraBigCoins, HugeCoins, RemoveAds, RefillLives, MidsummerSmallPackage = 29, MidsummerBigPackage = 31,
     TurntableChance = 33, TreasureHuntSmall = 38, TreasureHuntMedium, TreasureHuntBig, TreasureHuntHuge,
     TurnbackRankOnePackage, TurnbackRankTwoPackage, TurnbackRankThreePackage, TurnbackRankFourPackage,
     TurnbackRankFivePackage, ThanksGiving_Small = 53, ThanksGiving_Small_Origin, ThanksGiving_Big,
     ThanksGiving_Big_Origin, ChristmasSmall = 61, ChristmasSmall_Origin, ChristmasBig, ChristmasBig_Origin,
     ChristmasTurntableChance, NewYear_Big, NewYear_Small, Valentine_Big, Valentine_Small, STpartrick_Big,
     STpartrick_Small, GoldenPass = 73, Ocean_Small = 84, Ocean_Medium, Ocean_Big, AnniversarySmallPackage_2st = 88,
     AnniversaryMediumPackage_2st, AnniversaryBigPackage_2st, AnniversaryTurntable_Food_2st = 92,
     GoldenPass_Champion = 96, LabourDaySmallPackage, LabourDayMediumPackage, LabourDayBigPackage,
     EndlessTreaurePackage1 = 102, EndlessTreaurePackage2, EndlessTreaurePackage3, EndlessTreaurePackage4,
     EndlessTreaurePackage5, EndlessTreaurePackage6, EndlessTreaurePackage7, EndlessTreaurePackage8,
     HALLOWEEN_SMALL_PACK_2021, HALLOWEEN_BIG_PACK_2021, HALLOWEEN_MEDIUM_PACK_2021, Gullinbursti_0 = 115,
     Gullinbursti_1, Gullinbursti_2, Gullinbursti_3, Gullinbursti_4, Gullinbursti_5, Gullinbursti_DISCOUNT,
     ThanksGiving_Pack, Christmas_Hild_Big_2021 = 127, Christmas_Hild_Small_2021, Christmas_Package_Small_2021,
     Christmas_Package_Big_2021, Christmas_Package_High_2021, NewYear2021_Big, NewYear2021_Middle, NewYear2021_Small,
     Christmas_Extra_Time = 136, SevenDayChallenge_FeatherPack, SpringFesPackage, Indra_FragsPack = 142,
     Indra_Turntable_Chance, Indra_Extra_Time, WhackAmole_New_Pack = 152, HatTrick_Pack = 154,
     Anniversary_3rd_Small = 156, Anniversary_3rd_Middle, Anniversary_3rd_Big, OnePlusOne = 174, HardLevelPush_1 = 201,
     HardLevelPush_2, HardLevelPush_3, HardLevelPush_4, FoodFes_DoubleReward = 209, WorldCup_2022_1 = 220,
     WorldCup_2022_2, BlackFriday_2022 = 225, BlackFriday_2022_Free1, BlackFriday_2022_Free2, ChristmasTree_Double_2022,
     ChristmasSmallTown_DoubleBuff = 235, Christmas_TarvaskPass, Cheerleader_Character_Pack, TarvaskFavor = 249,
     Ramadan = 267, EggHunt_Small = 274, EggHunt_Big, TarvaskFavor_1 = 277, TarvaskFavor_2, Anniversary4th_Small = 283,
     Anniversary4th_Big, Turntable_FoodFest = 1000, CharacterPack_3 = 1703, CharacterPack_4, CharacterPack_5,
     CharacterPack_6, CharacterPack_10 = 1710, CharacterPack_11, FiveLives = 2001, TwoHoursUnlimitedLives,
     MembershipWeekly, MembershipMonthly, DicePackage, GrowthFund, FoodFes_Extra_Time)
