// The names that popups and scripted steps queue under.
#pragma once

#include "engine/core/Enum.h"

ENUM(ProcessType, None, AllClearReview, AllClearActivity, Reward = 1000, RewardCard, RewardChest, RewardBoostAds,
     MenuPlay, OpenNormalShop, OpenAdsCoin, OpenLifeShop, OpenPlay, OpenTurntable, OpenChapterSelect, OpenSetting,
     OpenRating, OpenChristmasTurntable, OpenHeadIconSetting, StarFly, StarChest, StarChestReissue, StarChestGuide,
     MoveCharacter, CloudAnimation, CheckSettingBtnGuide, CheckBuyRecord, CheckNoAdsJump, RestoreNoAds, PopUpRate,
     DailyReward, CardPackOpen, GuideAndUserLogin, DungeonGuide, ReachItemPackage, LevelLocateButtonGuide,
     AnniversaryUpdateGift, RetriveTurntableChance, STpartrickTurntableFree, TreasureDigGame, TreasureDigUpdateMessage,
     GoldenPassPanel, GoldenPassProgressBar, GoldenPassRetrievePrev, EasterActivityPanel, EasterShopPop,
     EasterRemainTimePanel, EasterActivityUpdateMessage, EasterGuideStep1, EasterGuideStep2, EasterActivity,
     ValentinePackage2021GetItem, AutoOpenChristmasMainPanel, AutoOpenValentineMainPanel,
     BlockTreasureDigArchaeologySale, TreasureDigArchaeologySale, PinataBtnUnLock, RoadHogPinata, TipsPanel,
     AssetBundleTipPanel, PeakRankPanel, PeakRankMessagePanel, PeakRankChangeNamePanel, SignIn, RegressionReward,
     OneTimePackage, SynchronousProcess, MaterialUnpack, Tutorial, PeakRankGetCup, ShowPeakRankConsolationReward,
     ShowPersonRankConsolationReward, PersonGetMedal, PersonRankPanel, PersonRankMessagePanel, PersonRankGetRewardPanel,
     EndlessTreasurePanel, EndlessTreasureRetrieveItems, ChristmasActivityGuide, OpenInfoSettingPanel,
     ShowFirstInfoBtnGuide, OpenGoldenPass, GetingReward, FlyItem, OpenGoldenPass_Christmas, ChangeChapter)
