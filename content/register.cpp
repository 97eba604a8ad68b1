/*
 * Makes the content known to the engine: component types go into the registry, data records to
 * Assets, and three further functions add the tables. It also adds a check over all tables and
 * lists the preferences to keep on the device.
 */
#include "content/bundle_ui/ABResData.h"
#include "content/bundle_ui/AssetBundleButtons.h"
#include "content/bundle_ui/AssetBundleTipPanel.h"
#include "content/network/NetworkRelyText.h"
#include "content/remote/CommonData.h"
#include "content/remote/FirebaseInit.h"
#include "content/remote/RemoteSwitches.h"
#include "content/tables/TableCheck.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/SavedKeys.h"
#include "program/Subsystems.h"

void RegisterPlayTables();
void RegisterEconomyTables();
void RegisterSpareTables();

void RegisterContent(TypeRegistry& types) {
  types.Add<AssetBundleBtnController>();
  types.Add<AssetBundleCheckButton>();
  types.Add<AssetBundleGrayButton>();
  types.Add<AssetBundleTipPanel>();
  types.Add<ConfigItemCheck>();
  types.Add<ConfigSpriteChange>();
  types.Add<FirebaseCheckItem>();
  types.Add<FirebaseImageSwitch>();
  types.Add<FirebaseInit>();
  types.Add<FirebaseObjectSwitch>();
  types.Add<NetworkRelyText>();
  Assets::AddRecord<BindABCardSetData>();
  Assets::AddRecord<BindABResData>();
  Assets::AddRecord<BindDependScriptableObject>();
  Assets::AddRecord<CommonDataSetting>();
  Assets::AddRecord<CommonDataTable>();
  Assets::AddRecord<SeparateABResData>();
  RegisterPlayTables();
  RegisterEconomyTables();
  RegisterSpareTables();
  // The list of tables is read when the check runs, not here, so tables added later are covered
  // too.
  Tables::AddCheck("all", [](TableCheck& check) {
    for (const Tables::Table& table : Tables::All()) check.ExpectSound(table);
  });
  // These must match the spelling used where the preferences are written: "*_Backup" fits the
  // names that ConfigManager builds, "SaveAppsflyContent_*" the one in AppsFlyerManager.
  SavedKeys::KeepOnDevice({"LocalConfigManagerKey", "*_Backup", "LocalMD5Key", "AssetBundleTipPanel_*",
                           "NewPlayerDynamicDownload", "RecordAdsDataKey", "SaveAppsflyContent_*", "UserId"});
}
