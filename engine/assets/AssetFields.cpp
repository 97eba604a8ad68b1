#include "engine/assets/AssetFields.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ContentCheck.h"
#include "engine/core/Str.h"

void ReadAssetFields(JsonContext& context) {
  context.asset = [&context](const Json& json, AssetHold& asset, const FieldType& type, const std::string& path) {
    asset = {};
    if (json.is_null()) return;
    if (json.is_string() && Assets::Exists(type.name, json.get_ref<const std::string&>())) {
      asset = Assets::LoadOf(type.name, json.get_ref<const std::string&>());
    } else {
      context.Problem(path, Describe(json), Str("the name of a ", type.name));
    }
  };
}

void asset_records::Read(const AssetFile& file, void* value, const FieldType& type) {
  ContentProblems problems;
  JsonContext context{.file = file.origin, .problems = &problems, .reference = {}, .asset = {}};
  ReadAssetFields(context);
  ReadField(ParseJson(file.bytes, &context), value, type, "", context);
  ContentCheck::Report(problems);
}
