// What the remote settings say. A developer's override comes first, where the debug console was opened; then the remote
// value; then the last one that was ever seen; then the built-in default.
//
//   if (ConfigManager::Instance().GetValue<bool>(RemoteConfigType::IF_SHOW_SPIN)) ...
//
// A setting is read as bool, int, uint64_t, float, std::string or DateTime.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "content/RemoteConfigType.h"
#include "engine/time/DateTime.h"
#include "foundation/runtime/Singletons.h"

class ConfigManager : public SingleTon<ConfigManager> {
 public:
  // The first answer holds for the whole run.
  int GetValue_int(RemoteConfigType type) { return Kept(intDict_, type); }
  bool GetValue_bool(RemoteConfigType type) { return Kept(boolDict_, type); }
  float GetValue_float(RemoteConfigType type) { return Kept(floatDict_, type); }
  std::string GetValue_string(RemoteConfigType type) { return Kept(stringDict_, type); }

  // These ask anew each time.
  template <class T>
  T GetValue(RemoteConfigType type);
  // By its key in the service: see GameStrings. Overrides don't count here. A key that nobody knows reads as 0, false,
  // the empty text or the minimum date.
  template <class T>
  T GetValue(std::string_view nameId);

  // The last value seen of a key, kept as a preference.
  template <class T>
  void BackupStorage(std::string_view nameId, const T& value);

  // Nothing in the game calls these.
  template <class T>
  T GetBackupData(std::string_view nameId);

 private:
  template <class T>
  T Kept(std::map<RemoteConfigType, T>& dict, RemoteConfigType type) {
    auto found = dict.find(type);
    return found != dict.end() ? found->second : dict.emplace(type, GetValue<T>(type)).first->second;
  }
  std::map<RemoteConfigType, int> intDict_;
  std::map<RemoteConfigType, bool> boolDict_;
  std::map<RemoteConfigType, float> floatDict_;
  std::map<RemoteConfigType, std::string> stringDict_;
};
