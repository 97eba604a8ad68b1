// The table of all remote settings, "FirebaseDataJson": what each is called in the service, and what holds without it.
#pragma once

#include <map>
#include <string>

#include "content/RemoteConfigType.h"
#include "engine/core/Fields.h"

struct FirebaseDataJsonData {
  std::string EnumID;    // empty for settings that are only read by their key
  std::string UseID;     // the key in the service
  std::string DataType;  // "string", "int", "bool" or "float"
  std::string DefaultValue;
  std::string EditorValue;   // never read, like IOSValue
  std::string AndroidValue;  // holds in place of the default when it isn't empty
  std::string IOSValue;
  FIELDS(FirebaseDataJsonData, EnumID, UseID, DataType, DefaultValue, EditorValue, AndroidValue, IOSValue)
};

struct FirebaseDataJsonDataList {
  std::vector<FirebaseDataJsonData> firebaseDataJsonDatas;
  FIELDS(FirebaseDataJsonDataList, firebaseDataJsonDatas)
};

namespace RemoteSettingTable {

// The empty text, with a log line, for a setting without a row.
std::string GetTargetDictString(RemoteConfigType type);
// By key. A default that isn't of its row's type is reported and left empty.
const std::map<std::string, std::string>& Defaults();

}  // namespace RemoteSettingTable
