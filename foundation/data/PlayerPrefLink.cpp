/*
 * Does the part of PlayerPrefLink that needs no template: turning saved texts into values and
 * dealing with the damaged ones. GetValue fetches the text through Get and passes it to the reader
 * for its type; when that returns false, it calls Drop and uses the fallback. The string list is a
 * layer on top, one joined text under a single key.
 */
#include "foundation/data/PlayerPrefLink.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "foundation/plain/GameStrings.h"

namespace {
constexpr std::string_view kKnownField = "a field that exists";  // as the reader of records says it
constexpr std::string_view kBetween = "\u00b7";
}

std::string saved_text::Get(const std::string& prefName) {
  std::string text = Preferences::GetText(prefName);
  // An empty text can also mean that the key holds something other than text. Only then does the
  // second call return its fallback, "no text"; a text saved as empty comes back empty both times.
  bool isNumber = text.empty() && Preferences::Has(prefName) && !Preferences::GetText(prefName, "no text").empty();
  if (isNumber) Drop(prefName);
  return text;
}

bool saved_text::ReadRecord(const std::string& prefName, const std::string& text, void* record, const FieldType& type) {
  ContentProblems problems;
  if (!RecordFromJson(text, record, type, &problems)) return false;
  // Members that only an older or newer game knows are no damage.
  if (!std::ranges::all_of(problems, [](auto& problem) { return problem.expected == kKnownField; }))
    Preferences::KeepAside(prefName);
  return true;
}

DateTime saved_text::ReadDate(const std::string& text) { return GameStrings::TryGetDateTimeFromString(text); }
std::string saved_text::FromInts(const std::vector<int>& numbers) {
  return GameStrings::ConvertIntArrayToString(numbers);
}

bool saved_text::ReadInts(const std::string& text, std::vector<int>& numbers) {
  numbers = GameStrings::ConvertStringToIntArray(text);
  // No numbers counts as unreadable, so GetValue drops the text and returns its fallback.
  return !numbers.empty();
}

bool saved_text::ReadLarge(const std::string& text, uint64_t& number) {
  auto read = ToNumber<uint64_t>(text);
  number = read.value_or(0);
  return read.has_value();
}

void saved_text::Drop(const std::string& prefName) {
  // The copy must come first, as after Delete there is nothing left to keep.
  Preferences::KeepAside(prefName);
  Preferences::Delete(prefName);
}

std::vector<std::string> PlayerPrefLinkStringArray::GetStringList() const {
  std::string text = stringLink_.GetValue();
  std::vector<std::string> list;
  for (std::string_view piece : Split(text, kBetween)) {
    // Splitting an empty text can yield an empty piece, which must not become an entry.
    if (!piece.empty()) list.emplace_back(piece);
  }
  return list;
}

void PlayerPrefLinkStringArray::SetStringList(const std::vector<std::string>& list) {
  stringLink_.SetValue(Join(list, kBetween));
}

void PlayerPrefLinkStringArray::AddString(const std::string& text) {
  std::vector<std::string> list = GetStringList();
  // A text already listed returns early, so nothing is written and the order stays as it was.
  if (std::find(list.begin(), list.end(), text) != list.end()) return;
  list.push_back(text);
  SetStringList(list);
}
