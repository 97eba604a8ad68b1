// The table of all remote settings, "FirebaseDataJson": what each is called in the service, and what holds without it.
// It is asked through FirebaseRecordManager::GetTargetDictString and FirebaseInit::Defaults.
#pragma once

#include <string>
#include <vector>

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
