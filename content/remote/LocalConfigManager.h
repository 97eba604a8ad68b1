// What a developer sets in place of remote settings, by the names of RemoteConfigType. It counts only where the debug
// console was opened.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "content/remote/SettingText.h"
#include "foundation/runtime/Singletons.h"

class LocalConfigManager : public SingleTon<LocalConfigManager> {
 public:
  LocalConfigManager();

  // None when nothing readable is set.
  template <class T>
  std::optional<T> GetLocalConfigData(const std::string& name) const {
    auto found = localRecordDict_.find(name);
    if (found == localRecordDict_.end() || found->second.empty()) return std::nullopt;
    return ReadSetting<T>(found->second);
  }
  void SaveLocalConfigData(const std::string& name, const std::string& data);
  std::string GetAllLocalConfig() const;  // "name:value", a line each
  void RemoveAll();

 private:
  void Store() const;
  std::map<std::string, std::string> localRecordDict_;
};
