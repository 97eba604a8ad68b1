/*
 * Fills a record from JSON text in two ways: ReadWhole for a remote text, which must hold the
 * fields that FieldNames marks as needed, and ReadBuiltIn for a text asset. Both first visit the
 * record's type to collect its field names, then let Parse bring the text into object form, and
 * only then hand it to ReadField. ReadRemote and ReadResource run these steps inside Guarded and
 * answer whether the record was read.
 */
#include "content/remote/JsonUtil.h"

#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "foundation/data/GameUtils.h"

namespace {

// Collects names in the order the type visits them. That order matters, since Parse puts a bare
// list under the first one.
struct FieldNames : FieldVisitor {
  std::vector<std::string> all;
  std::vector<std::string> needed;  // numbers and flags may be left out

  void Field(const char* name, void*, const FieldType& type) override {
    all.push_back(name);
    bool isPlain = type.kind == FieldKind::Bool || type.kind == FieldKind::Int || type.kind == FieldKind::Float ||
                   type.kind == FieldKind::Enum;
    if (!isPlain) needed.push_back(name);
  }
};

// Throws when the text is nothing that could be a record.
Json Parse(const std::string& text, const FieldNames& names) {
  // With a first field called rows, the text [1,2] becomes {"rows":[1,2]}. A record without fields
  // has no name to offer, so a list is refused there like a bare number or string.
  Json json = ParseJson(text);
  if (json.is_array() && !names.all.empty()) {
    Json whole;
    whole[names.all.front()] = std::move(json);
    return whole;
  }
  if (!json.is_object()) throw std::runtime_error("neither an object nor a list");
  return json;
}

void ReadWhole(const std::string& text, void* record, const FieldType& type) {
  FieldNames names;
  type.visit(record, names);
  Json json = Parse(text, names);
  // This check runs before ReadField, so a text that lacks a needed field is refused while the
  // record is still untouched. A field that is present but null counts as lacking. A failure
  // inside ReadField can come later, which is why LoadRemoteAbleJson resets the record before it
  // reads the resource.
  for (const std::string& name : names.needed) {
    if (!json.contains(name) || json[name].is_null()) throw std::runtime_error("Face Null " + name);
  }
  JsonContext context;
  ReadField(json, record, type, "", context);
}

void ReadBuiltIn(const TextAsset& asset, void* record, const FieldType& type) {
  FieldNames names;
  type.visit(record, names);
  // Gathers what ReadField reports, so that it is logged in one go afterwards. The list must
  // outlive the context, which only points to it.
  ContentProblems problems;
  JsonContext context{.file = asset.origin, .problems = &problems};
  ReadField(Parse(asset.text, names), record, type, "", context);
  LogProblems(problems);
}

}  // namespace

bool JsonUtil::ReadRemote(const std::function<std::string()>& firebaseJson, void* record, const FieldType& type) {
  // An empty text leaves the lambda by a plain return, not by an exception. This flag tells that
  // from success, as it is set only after ReadWhole has come to its end.
  bool isRead = false;
  Guarded(Str("remote ", type.name, " json is error!!!"), [&] {
    std::string text = firebaseJson();
    if (text.empty()) return GameUtils::Log("JsonUtil:Empty Json");
    GameUtils::Log(Str("JsonUtil:TryGetFromFireBase", type.name, " ", text));
    ReadWhole(text, record, type);
    isRead = true;
  });
  return isRead;
}

bool JsonUtil::ReadResource(const std::string& path, void* record, const FieldType& type) {
  auto asset = Assets::Load<TextAsset>(path);  // logs when there is none
  // The asset is tested first, so ReadBuiltIn never follows an empty pointer.
  return asset && Guarded(asset->origin, [&] { ReadBuiltIn(*asset, record, type); });
}
