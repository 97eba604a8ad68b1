/*
 * Holds a fixed table of saved keys with the type of each value, and hands it out through dic() as
 * a read-only view. Nothing here reads or writes the saved values themselves.
 */
#include "foundation/player/PlayerPrefsStrings.h"

namespace {

using enum PlayerPrefsValueType;

// An entry without a type is an Int, the default in Entry, so every other type has to be written
// out: "Gems" alone is an Int, while "PeakRank_FixedLevels" needs its IntArray.
constexpr PlayerPrefsStrings::Entry kEntries[] = {
    {"NowLevel"},
    {"GuideAndUserLogin"},
    {"PropData", String},
    {"LeftTurnbackTime"},
    {"Gems"},
    {"Lifes"},
    {"BoostNum_0"},
    {"BoostNum_1"},
    {"BoostNum_2"},
    {"IsNoAds"},
    {"BuyerRankNew"},
    {"BuyerLastTime", DataTime},
    {"GoldenPass_UnLockPlay"},
    {"PeakRank_Term"},
    {"PeakRank_RecordHaveOverTerm", IntArray},
    {"PeakRank_PeakPanelNum"},
    {"PeakRank_OpenMessageCount"},
    {"PeakRank_FixedLevels", IntArray},
    {"PeakRank_IsHaveUseFixedLevels", Bool},
    {"PeakRank_RecordWinLevel"},
    {"PeakRank_IsHaveReward", Bool},
    {"PeakRank_RecordUseLevelNum"},
    {"PeakRank_IsPeakRankOpen", Bool},
    {"PeakRank_IsAutoPopPeakRankPanelInNewVersions", String},
    {"PeakRank_IsAutoPopPeakRankPanelInEnd", Bool},
    {"SignInWeekDayLink"},
    {"SignInMonthDayLink"},
    {"SignInMonthRewardClaimLink"},
    {"UserFirstSignInLink", Float},
    {"FirstLoginContinuouSignPrefsKey"},
    {"UserLastSignInTimeDateLink", String},
    {"SignInMonthGuideLink"},
    {"SignInMonthProcessUp"},
    {"TreasureDigChestOpenNum"},
    {"TreasureDigShovelNum"},
    {"TreasureDigTreasureSerial", IntArray},
    {"TreasureDigShopRecord"},
    {"TreasureDigAbleCount"},
    {"TreasureDigState"},
    {"TreasureDigLastSerialNum"},
    {"PinataIsStickAbleLevel"},
    {"PinataCurrentLevelFlag"},
    {"PinataLevel"},
    {"PinataIsEnd"},
    {"WinningStreakCountLink"},
    {"GullinBurstiStartTime", DataTime},
    {"GullinBurstiCoinRestore"},
    {"GullinBurstiCoinRestoreMax"},
    {"GullinBurstiAdsChance"},
};

}  // namespace

// The span points into the constant table and copies nothing. The table lives as long as the
// program, so a caller may keep the span.
std::span<const PlayerPrefsStrings::Entry> PlayerPrefsStrings::dic() { return kEntries; }
