/*
 * Turns the rows of the settings table into two maps: from a setting's enum value to its key in
 * the service, and from that key to its default text. The table's constructor loads the rows
 * through JsonUtil and passes each to Add, which lets DefaultOf choose and check the default.
 * GetTargetDictString and Defaults then read the same shared table. If the list can't be loaded,
 * both maps stay empty.
 */
#include "content/remote/RemoteSettingTable.h"

#include "content/FirebaseRecordManager.h"
#include "content/RemoteConfigType.h"
#include "content/remote/FirebaseInit.h"
#include "content/remote/JsonUtil.h"
#include "content/remote/SettingText.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"

namespace {

// Uses the same ReadSetting as the code that reads settings, so "20.0" passes as an int. A type
// name other than these four fits no text.
bool IsOfType(const std::string& text, const std::string& type) {
  if (type == "string") return true;
  if (type == "int") return ReadSetting<int>(text).has_value();
  if (type == "bool") return ReadSetting<bool>(text).has_value();
  return type == "float" && ReadSetting<float>(text).has_value();
}

std::string DefaultOf(const FirebaseDataJsonData& row) {
  const std::string& value = row.AndroidValue.empty() ? row.DefaultValue : row.AndroidValue;
  // An empty value is passed on unchecked, even for a number or a flag. "abc" with the type "int"
  // is logged and recorded, and the row then holds an empty default.
  if (value.empty() || IsOfType(value, row.DataType)) return value;
  LogError(Str("\"CastType\"", row.DataType, ":", value, ": the default of ", row.UseID, " in FirebaseDataJson"));
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Get_AssetBundle_Exception,
                                           {"Message", "CastType"});
  return "";
}

struct Table {
  std::map<RemoteConfigType, std::string> keys;
  std::map<std::string, std::string> defaults;

  Table() {
    auto list = JsonUtil::LoadRemoteAbleJson<FirebaseDataJsonDataList>("FirebaseDataJson");
    if (!list) return;
    for (const FirebaseDataJsonData& row : list->firebaseDataJsonDatas) Add(row);
  }

  void Add(const FirebaseDataJsonData& row) {
    auto type = FromName<RemoteConfigType>(row.EnumID);
    // A row whose EnumID is filled in but unknown is left out of both maps. With an empty EnumID
    // it still gets its default and can be found by its key.
    if (!type && !row.EnumID.empty()) {
      LogError(Str("FirebaseDataJson: there is no setting ", row.EnumID));
    } else if (!defaults.emplace(row.UseID, DefaultOf(row)).second) {
      LogError(Str("FirebaseDataJson: two rows have the key ", row.UseID));
    } else if (type) {
      // Reached only when the row's default went in, so each key found here also has an entry in
      // the defaults. If two rows name the same setting under different keys, the later key holds.
      keys[*type] = row.UseID;
    }
  }
};
StaticObject<Table> table;

}  // namespace

std::string FirebaseRecordManager::GetTargetDictString(RemoteConfigType type) {
  auto found = table->keys.find(type);
  if (found != table->keys.end()) return found->second;
  LogError(Str("GetTargetTypeFail ", ToName(type)));
  return "";
}

const std::map<std::string, std::string>& FirebaseInit::Defaults() { return table->defaults; }
