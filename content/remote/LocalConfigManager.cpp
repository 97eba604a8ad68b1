/*
 * Keeps texts by name in a map and writes the whole map as one JSON text under a single preference
 * key. The constructor reads it back once; after that the map in memory is what counts, and
 * SaveLocalConfigData and RemoveAll both pass through Store to bring the preferences in line with
 * it.
 */
#include "content/remote/LocalConfigManager.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/SerializeTools.h"

namespace {
constexpr const char* kKey = "LocalConfigManagerKey";
}

LocalConfigManager::LocalConfigManager() {
  auto saved = SerializeTools::DicFromJson<std::map<std::string, std::string>>(Preferences::GetText(kKey));
  if (!saved) LogError(Str("the saved value \"", kKey, "\" can't be read"));
  // The map is still empty here, so an unreadable value means starting with nothing. The next
  // Store then writes over that value.
  localRecordDict_ = saved.value_or(localRecordDict_);
}

void LocalConfigManager::Store() const {
  Preferences::SetText(kKey, SerializeTools::DicToJson(localRecordDict_));
  Preferences::Save();
}

void LocalConfigManager::SaveLocalConfigData(const std::string& name, const std::string& data) {
  // A name that is already set gets the new text in place of the old.
  localRecordDict_[name] = data;
  Store();
  GameUtils::Log(Str("SaveLocalConfigData success:", name, ":", data));
}

std::string LocalConfigManager::GetAllLocalConfig() const {
  if (localRecordDict_.empty()) return "空空如也";  // "nothing there"
  std::string all;
  // The map is sorted, so the lines come in the order of the names, not in that of saving.
  for (auto& [name, data] : localRecordDict_) all += Str(name, ":", data, "\n");
  return all;
}

void LocalConfigManager::RemoveAll() {
  localRecordDict_.clear();
  // Stores an empty map under the key; the key itself stays.
  Store();
}
