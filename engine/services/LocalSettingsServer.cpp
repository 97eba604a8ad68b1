#include "engine/services/LocalSettingsServer.h"

#include <optional>
#include <stdexcept>

#include "engine/core/JsonFields.h"
#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "engine/time/Calendar.h"

namespace {

using Texts = std::map<std::string, std::string>;

constexpr const char* kOwnFile = "remote-settings.json";
constexpr const char* kShipped = "resources/RemoteValues";
constexpr int kLeapYear = 2000, kMostYearsBetweenLeapDays = 8;

Texts Read(const std::string& text) {
  Json json = ParseJson(text);
  if (!json.is_object()) throw std::runtime_error("an object was expected");
  Texts settings;
  for (auto& [key, value] : json.items()) settings[key] = value.is_string() ? value.get<std::string>() : value.dump();
  return settings;
}

std::vector<std::string> ShippedFiles() { return Files::List(Files::In(Files::Folder::Content, kShipped)); }
Texts ReadShipped(const std::string& name) {
  return Read(Files::Read(Files::In(Files::Folder::Content, kShipped) / name).value_or(""));
}

std::optional<DateTime> InYear(int year, const std::string& day) { return DateTime::Parse(Str(year, "-", day)); }

// The nearest such day from a moment on, going back (-1) or on (1).
std::optional<DateTime> Nearest(const std::string& day, DateTime from, int direction) {
  for (int years = 0; years <= kMostYearsBetweenLeapDays; ++years) {
    auto date = InYear(from.Year() + years * direction, day);
    if (date && (direction < 0 ? *date <= from : *date >= from)) return date;
  }
  return std::nullopt;
}

void AddYears(Texts& settings) {
  for (auto& [key, value] : settings) {
    size_t word = key.rfind("Start");
    if (word == key.npos) continue;
    auto endText = settings.find(std::string(key).replace(word, std::string_view("Start").size(), "End"));
    auto start = Nearest(value, Calendar::LocalNow(), -1);
    auto end = start && endText != settings.end() ? Nearest(endText->second, *start, 1) : std::nullopt;
    if (!end) continue;
    value = start->Text();
    endText->second = end->Text();
  }
}

}  // namespace

Texts LocalSettingsServer::Ask() {
  Texts settings;
  if (auto own = Files::Read(Files::In(Files::Folder::Data, kOwnFile))) {
    settings = Read(*own);
  } else {
    for (const std::string& name : ShippedFiles()) settings.merge(ReadShipped(name));
  }
  AddYears(settings);
  return settings;
}

void LocalSettingsServer::CheckShipped(ContentProblems& problems) {
  Texts fileOf;
  for (const std::string& name : ShippedFiles()) {
    std::string file = Str(kShipped, "/", name);
    try {
      Texts settings = ReadShipped(name);
      AddYears(settings);
      for (auto& [key, value] : settings) {
        if (!fileOf.emplace(key, name).second)
          problems.push_back({file, key, "a key of " + fileOf[key], "each key once"});
        bool isDate = key.ends_with("Time") || key.ends_with("Date");
        if (isDate && InYear(kLeapYear, value))
          problems.push_back({file, key, value, "a year, or the other end of its window"});
      }
    } catch (const std::exception& error) {
      problems.push_back({file, "", error.what(), "an object of settings"});
    }
  }
}
