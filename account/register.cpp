#include "account/CloudRecord.h"
#include "account/DatabaseArchive.h"
#include "account/GameAccountSDKManager.h"
#include "account/panels/LoginPanel.h"
#include "account/panels/SelectProgressPanel.h"
#include "account/settings/SettingsTypes.h"
#include "ads/AdsSDKManager.h"
#include "engine/objects/TypeRegistry.h"
#include "level/road/AnimationManager.h"
#include "map/MapFeatures.h"
#include "program/Subsystems.h"

namespace {

std::function<void()> WithArchive(void (DatabaseArchive::*call)()) {
  return [call] {
    if (DatabaseArchive* archive = DatabaseArchive::Instance()) (archive->*call)();
  };
}

}  // namespace

void RegisterAccount(TypeRegistry& types) {
  types.Add<DatabaseArchive>();
  types.Add<LoginPanel>();
  types.Add<SelectProgressPanel>();
  CloudRecord::AddCoreFields();
  SavedKeys::KeepOnDevice({"OpenedConsole", "Cloud*"});
  AdsSDKManager::isBusyOutside.Answer(GameAccountSDKManager::IsSigningIn);
  RegisterSettings(types);
  MapFeatures::uploadProgress.Answer(WithArchive(&DatabaseArchive::UploadProgress));
  AnimationManager::socialLogin.Answer(WithArchive(&DatabaseArchive::OpenLogin));
  AnimationManager::socialLogout.Answer(WithArchive(&DatabaseArchive::AskSignOut));
}
