// What happened, on the notification bus.
#pragma once

#include "engine/core/Enum.h"

ENUM(NotifyType, None, BallFall, BallDestory, UseDice, AddDice, AddCarrot, AcquireCarrotInGameScene, AddCup,
     PeakRankOver, ClosePeakRank, AddMedal, ComboStart = 1000, ComboComplete, AssetPack_DownloadSuccess,
     AssetBundle_LoadSuccess, Banner, RefreshAdsBtnShow, CameraSize, GoldPassUnlockAnim, FirebaseInit,
     AddRankDataToServerSuccess, AddRankDataToServerFail, SyncServerRankDataToLocalSuccess,
     SyncServerRankDataToLocalFail, AddRobotToServer, ChangeRankName, ClearRaceAllDatas, SceneLoaded, DungeonGetReward,
     DungeonResumeLife, HammerGet, HammerUsed, TaskComplete, AllConstructionCompleted, Update_WhackAMole_HammerGet,
     ShopSubscription, ClearAB, BuyShopSuccess, RecordData, OpenJoinTeamEvent, CreateTeamSuccess, SpinCountChange,
     SoundAndMuteOff, ChangeSound, Update_HatTrick_HatGet, CardTask_GetReward, ShowChangeName,
     PaintedEggshellResumeLife, AnniversaryDungeonResumeLife)
