// Records that ship as JSON, "Name.data.json" among the resources, and that a remote text may replace.
//
//   auto tasks = JsonUtil::LoadRemoteAbleJson<TaskDetailJsonDataList>("Task/TaskDetail");
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Fields.h"

class JsonUtil {
 public:
  // A text that is a bare list is taken as the record's first field. The remote text is asked for only when the check
  // says yes, and counts only when it has all fields. None, with a log line, when the resource can't be read either.
  template <class T>
  static std::optional<T> LoadRemoteAbleJson(const std::string& resourcePath,
                                             const std::function<bool()>& firebaseCheck = nullptr,
                                             const std::function<std::string()>& firebaseJson = nullptr) {
    T record;
    if (firebaseCheck && firebaseCheck() && ReadRemote(firebaseJson, &record, TypeOf<T>())) return record;
    record = T();
    if (!ReadResource(resourcePath, &record, TypeOf<T>())) return std::nullopt;
    return record;
  }

 private:
  static bool ReadRemote(const std::function<std::string()>& firebaseJson, void* record, const FieldType& type);
  static bool ReadResource(const std::string& path, void* record, const FieldType& type);
};
