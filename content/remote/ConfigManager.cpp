/*
 * Finds a setting's value by going down a chain of sources. A read by type tries the device's
 * override, then turns the type into a key and reads by that key. A read by key saves each remote
 * value it gets, and falls back on the saved one or the default when there is none.
 */
#include "content/remote/ConfigManager.h"

#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "content/remote/LocalConfigManager.h"
#include "engine/core/Str.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/ConsoleManager.h"

namespace {

template <class T>
PlayerPrefLink<T> BackupOf(std::string_view nameId) {
  // The name carries no type, so reads of one key as different types share a preference.
  return PlayerPrefLink<T>(Str(nameId, "_Backup"));
}

template <class T>
T DefaultOf(const std::string& key) {
  auto found = FirebaseInit::Defaults().find(key);
  if (found == FirebaseInit::Defaults().end()) return T();
  return ReadSetting<T>(found->second).value_or(T());
}

template <class T>
std::optional<T> OverrideOf(RemoteConfigType type) {
  // Has to be decided at compile time, so that GetLocalConfigData isn't instantiated for DateTime;
  // dates therefore have no override.
  if constexpr (std::is_same_v<T, DateTime>) {
    return std::nullopt;
  } else {
    if (!ConsoleManager::HasOpenConsole()) return std::nullopt;
    auto value = LocalConfigManager::Instance().GetLocalConfigData<T>(ToName(type));
    // "uses the value set on this device"
    if (value) GameUtils::Log(Str("使用本地设置的参数值：", ToName(type), "：", *value));
    return value;
  }
}

}  // namespace

template <class T>
T ConfigManager::GetValue(RemoteConfigType type) {
  if (auto value = OverrideOf<T>(type)) return *value;
  return GetValue<T>(FirebaseRecordManager::GetTargetDictString(type));
}

template <class T>
T ConfigManager::GetValue(std::string_view nameId) {
  if (nameId.empty()) return T();
  std::string key(nameId);
  if (auto value = FirebaseInit::TryGetValue<T>(key)) {
    BackupStorage(key, *value);
    return *value;
  }
  return BackupOf<T>(key).GetValue(DefaultOf<T>(key));
}

template <class T>
void ConfigManager::BackupStorage(std::string_view nameId, const T& value) {
  BackupOf<T>(nameId).SetValue(value);
}

template <class T>
T ConfigManager::GetBackupData(std::string_view nameId) {
  return BackupOf<T>(nameId).GetValue();
}

// The template bodies stand in this file, so each type that other files read must be instantiated
// here; one that isn't listed fails at linking.
#define READ_AS(T)                                                           \
  template T ConfigManager::GetValue<T>(RemoteConfigType);                   \
  template T ConfigManager::GetValue<T>(std::string_view);                   \
  template void ConfigManager::BackupStorage<T>(std::string_view, const T&); \
  template T ConfigManager::GetBackupData<T>(std::string_view);
READ_AS(bool)
READ_AS(int)
READ_AS(uint64_t)
READ_AS(float)
READ_AS(std::string)
READ_AS(DateTime)
