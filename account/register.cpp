#include "account/CloudRecord.h"
#include "account/DatabaseArchive.h"
#include "account/GameAccountSDKManager.h"
#include "account/panels/LoginPanel.h"
#include "account/panels/SelectProgressPanel.h"
#include "account/settings/SettingsTypes.h"
#include "ads/AdsSDKManager.h"
#include "engine/objects/TypeRegistry.h"
#include "levelflow/AnimationManager.h"
#include "map/MapFeatures.h"
#include "program/Subsystems.h"

namespace {

std::function<void()> WithArchive(void (DatabaseArchive::*call)()) {
  return [call] {
    if (DatabaseArchive* archive = DatabaseArchive::Instance()) (archive->*call)();
  };
}

void SortSavedValues() {
  CloudRecord::AddCoreFields();
  CloudRecord::KeepOnDevice({"Sound", "Music", "MusicOn", "CurrentLanguage", "StartUpLanguageCheck"});
  CloudRecord::KeepOnDevice({"HasOpenConsole", "OpenedConsole", "IsDevicesTest", "LocalConfigManagerKey", "*_Backup"});
  CloudRecord::KeepOnDevice(
      {"LocalMD5Key", "AssetBundleTipPanel_*", "NewPlayerDynamicDownload", "SystemInfoManager_*"});
  CloudRecord::KeepOnDevice({"RecordAdsDataKey", "AdsIdData_*", "AdsChannel_*", "IsUseSevenDayAdsId"});
  CloudRecord::KeepOnDevice({"UserId", "PlayerGuidId", "SaveAppsflyContent_*", "NowVersion", "NewVersionUpdateDate"});
  CloudRecord::KeepOnDevice({"HasCheckDeviceLanguage*", "Lauched", "Local_*", "Cloud*", "*.damaged"});
  CloudRecord::KeepForGuest({"OpenLevel", "Level.Whole.StarsCount", "TotalStars", "LevelModel_*"});
  CloudRecord::KeepForGuest({"LoginData", "LoginJson*", "CommonModel_RecordFirstTime", "NewPlayer"});
  CloudRecord::KeepForGuest({"HasGuideTurnback", "todayShowCoinAdsTime", "AdCoinEndTime"});
  CloudRecord::KeepForGuest({"tutorialAddProp*", "HasActiveEnergyTutorial", "ChallengeLevel*", "Score*"});
  CloudRecord::KeepForGuest({"ResetLifeTime", "UnlimitedLife*", "FreeAdsRechargeTime", "FreePropAdsCount"});
  CloudRecord::KeepForGuest({"Subscription*", "IsNewBuy", "BuyerRank", "Is_Show_PushPack", "OneTimePackageEndTime"});
  CloudRecord::KeepForGuest({"RetrieveData", "PlayerName", "boostUnlimitedEndTime_*", "LifePackageRank"});
  CloudRecord::KeepForGuest({"IsNewPlayerFirstDay", "todayFreeLifeAdsCount", "TodayPumpkinUsed", "TodayContinousUse"});
  CloudRecord::KeepForGuest({"CurrentPrize_AllClearenceGift", "PassChallengeLevel"});
  CloudRecord::KeepForGuest({"DailyRewardGuide", "LocalGameSpeed", "OnceRecord_*"});
  CloudRecord::KeepForGuest({"SelectConnectFirst*", "LevelThirty_FailRecord", "First_Failed_Hide_VideoBtn"});
}

}  // namespace

void RegisterAccount(TypeRegistry& types) {
  types.Add<DatabaseArchive>();
  types.Add<LoginPanel>();
  types.Add<SelectProgressPanel>();
  SortSavedValues();
  AdsSDKManager::isBusyOutside.Answer(GameAccountSDKManager::IsSigningIn);
  RegisterSettings(types);
  MapFeatures::uploadProgress.Answer(WithArchive(&DatabaseArchive::UploadProgress));
  AnimationManager::socialLogin.Answer(WithArchive(&DatabaseArchive::OpenLogin));
  AnimationManager::socialLogout.Answer(WithArchive(&DatabaseArchive::AskSignOut));
}
