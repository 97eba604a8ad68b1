#include "foundation/data/PlayerPrefLink.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "ui/kit/GameStrings.h"

namespace {
constexpr std::string_view kBetween = "\u00b7";
}

std::string saved_text::Get(const std::string& prefName) { return Preferences::GetText(prefName); }

bool saved_text::ReadRecord(const std::string&, const std::string& text, void* record, const FieldType& type) {
  return RecordFromJson(text, record, type, nullptr);
}

DateTime saved_text::ReadDate(const std::string& text) { return GameStrings::TryGetDateTimeFromString(text); }
std::string saved_text::FromInts(const std::vector<int>& numbers) {
  return GameStrings::ConvertIntArrayToString(numbers);
}

bool saved_text::ReadInts(const std::string& text, std::vector<int>& numbers) {
  numbers = GameStrings::ConvertStringToIntArray(text);
  return !numbers.empty();
}

bool saved_text::ReadLarge(const std::string& text, uint64_t& number) {
  auto read = ToNumber<uint64_t>(text);
  number = read.value_or(0);
  return read.has_value();
}

void saved_text::Drop(const std::string& prefName) {
  LogError(Str("the saved value \"", prefName, "\" can't be read: forgotten"));
  Preferences::Delete(prefName);
}

std::vector<std::string> PlayerPrefLinkStringArray::GetStringList() const {
  std::string text = stringLink_.GetValue();
  std::vector<std::string> list;
  for (std::string_view piece : Split(text, kBetween)) {
    if (!piece.empty()) list.emplace_back(piece);
  }
  return list;
}

void PlayerPrefLinkStringArray::SetStringList(const std::vector<std::string>& list) {
  stringLink_.SetValue(Join(list, kBetween));
}

void PlayerPrefLinkStringArray::AddString(const std::string& text) {
  std::vector<std::string> list = GetStringList();
  if (std::find(list.begin(), list.end(), text) != list.end()) return;
  list.push_back(text);
  SetStringList(list);
}
