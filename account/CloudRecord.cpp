#include "account/CloudRecord.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/store/Encoding.h"
#include "engine/store/Preferences.h"
#include "foundation/player/SavedKeys.h"

namespace {

using Cloud::Node;
using CloudRecord::Apply;
using CloudRecord::Keys;

constexpr const char* kRest = "KV";
constexpr size_t kLargestRest = 8 << 20;  // bytes, unpacked

struct CodedField {
  std::string code;
  CloudRecord::Write write;
  CloudRecord::Restore restore;
  Keys keys;
};
std::vector<CodedField> fields;

struct SavedValues {
  std::map<std::string, int> ints;
  std::map<std::string, float> floats;
  std::map<std::string, std::string> texts;
  FIELDS(SavedValues, ints, floats, texts)
};

bool IsOfRest(std::string_view key) {
  return !SavedKeys::IsOfDevice(key) &&
         std::ranges::none_of(fields, [key](auto& field) { return SavedKeys::IsAmong(key, field.keys); });
}

std::string WriteRest() {
  SavedValues rest;
  for (const std::string& key : Preferences::Keys()) {
    if (!IsOfRest(key)) continue;
    Preferences::Value value = *Preferences::Get(key);
    if (auto* number = std::get_if<int>(&value)) rest.ints[key] = *number;
    if (auto* real = std::get_if<float>(&value); real && std::isfinite(*real)) rest.floats[key] = *real;
    if (auto* text = std::get_if<std::string>(&value)) rest.texts[key] = *text;
  }
  return ToBase64(Gzip(ToJson(rest)));
}

Apply RestoreRest(const Node& field) {
  std::optional<std::string> json = Gunzip(FromBase64(field.Text()).value_or(""), kLargestRest);
  SavedValues rest;
  ContentProblems problems;
  if (!json || !FromJson(*json, rest, &problems) || !problems.empty()) return nullptr;
  return [rest = std::move(rest)] {
    for (const std::string& key : Preferences::Keys()) {
      if (IsOfRest(key)) Preferences::Delete(key);
    }
    auto put = [](auto& values, auto set) {
      for (auto& [key, value] : values) {
        if (IsOfRest(key)) set(key, value);
      }
    };
    put(rest.ints, Preferences::SetInt);
    put(rest.floats, Preferences::SetFloat);
    put(rest.texts, Preferences::SetText);
  };
}

}  // namespace

void CloudRecord::Add(std::string code, Write write, Restore restore, Keys keys) {
  std::erase_if(fields, [&](const CodedField& field) { return field.code == code; });
  fields.push_back({std::move(code), std::move(write), std::move(restore), std::move(keys)});
}

Node CloudRecord::Capture() {
  Node record;
  for (const CodedField& field : fields) {
    if (std::optional<Cloud::Value> value = field.write()) record.children[field.code].value = value;
  }
  record.children[kRest].value = WriteRest();  // last: asking for the lives moves their clock on
  return record;
}

Apply CloudRecord::Decode(const Node& record) {
  std::vector<Apply> steps;
  auto decode = [&](const std::string& code, const Restore& restore) {
    if (!record[code].Exists()) return;
    Apply step = restore(record[code], record);
    if (!step) return LogError(Str("the field \"", code, "\" of the cloud's record is damaged: it is left out"));
    steps.push_back(std::move(step));
  };
  decode(kRest, [](const Node& field, const Node&) { return RestoreRest(field); });
  for (const CodedField& field : fields) decode(field.code, field.restore);
  return [steps = std::move(steps)] {
    Preferences::Together together;
    for (const Apply& step : steps) step();
  };
}

std::string CloudRecord::ToText(const Node& record) {
  std::map<std::string, std::string> byCode;
  for (auto& [code, field] : record.children) byCode[code] = field.Text();
  return ToJson(byCode);
}

Node CloudRecord::FromText(const std::string& text) {
  std::map<std::string, std::string> byCode;
  Node record;
  if (text.empty() || !FromJson(text, byCode)) return record;
  for (auto& [code, value] : byCode) record.children[code].value = value;
  return record;
}
