/*
 * Makes the foundation's component types and its one asset record type known to the engine, and
 * names the saved keys that stay with the device.
 */
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/DataSave.h"
#include "foundation/player/LoginJson.h"
#include "foundation/player/PlayerPrefDisableController.h"
#include "foundation/player/SavedKeys.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/runtime/ObjectTimeSwitch.h"
#include "foundation/runtime/ScriptableEvent.h"
#include "foundation/runtime/Singletons.h"
#include "foundation/sound/AudioSettingsUI.h"
#include "foundation/sound/SoundBase.h"
#include "program/Subsystems.h"

void RegisterFoundation(TypeRegistry& types) {
  types.Add<ApplicationManager>();
  types.Add<AudioSettingsUI>();
  types.Add<DataSave>();
  types.Add<DontDestroy>();
  types.Add<LoginDay>();
  types.Add<LoginJsonStart>();
  types.Add<MainApplicationManager>();
  types.Add<ObjectTimeSwitch>();
  types.Add<PlayerPrefDisableController>();
  types.Add<SoundBase>();
  types.Add<TaskArgsEventListener>();
  Assets::AddRecord<TaskArgsEvent>();
  // The names are patterns for SavedKeys::IsAmong. "SystemInfoManager_*" covers the key under
  // which SystemInfoManager::Record saves its day, and "*.damaged" covers every key with that
  // ending. A new key that must not travel with the player has to be added to such a list.
  SavedKeys::KeepOnDevice({"Sound", "Music", "MusicOn", "HasOpenConsole", "IsDevicesTest", "SystemInfoManager_*",
                           "NowVersion", "NewVersionUpdateDate", "PlayerGuidId", "*.damaged"});
}
