// What a rewarded advert is watched for.
#pragma once

#include "engine/core/Enum.h"

ENUM(RewardType, None, GetFreeLife, GetExtraMoves, GetEnergy, GetDoubleCoinByWin, GetFourBonusReward, GetFreeLuckySpin,
     GetExtraMovesBeforeGame, GetFreeHammer, GetLuckySpinDouble, GetAdsCoin, GetRandomBoost, GetFreeflip,
     GetPrizeByLogin, GetPinataReward, GetExtraStick, Event)
