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

std::string Replaced(std::string key, std::string_view word, std::string_view by) {
  size_t at = key.rfind(word);
  return at == key.npos ? "" : key.replace(at, word.size(), by);
}

}  // namespace

Texts LocalSettingsServer::Ask() {
  Texts settings;
  if (auto own = Files::Read(Files::In(Files::Folder::Data, kOwnFile))) {
    settings = Read(*own);
  } else {
    for (const std::string& name : ShippedFiles()) settings.merge(ReadShipped(name));
  }
  return settings;
}

std::string LocalSettingsServer::WithYear(const Texts& settings, const std::string& key) {
  const std::string& text = settings.at(key);
  if (text.find('-') > 2) return text;  // no day without a year
  auto first = settings.find(Replaced(key, "End", "Start")), last = settings.find(Replaced(key, "Start", "End"));
  if (first == settings.end() && last == settings.end()) return text;
  bool isEnd = first != settings.end();
  auto start = Nearest(isEnd ? first->second : text, Calendar::LocalNow(), -1);
  auto end = start ? Nearest(isEnd ? text : last->second, *start, 1) : std::nullopt;
  return end ? (isEnd ? *end : *start).Text() : text;
}

void LocalSettingsServer::CheckShipped(ContentProblems& problems) {
  Texts fileOf;
  for (const std::string& name : ShippedFiles()) {
    std::string file = Str(kShipped, "/", name);
    try {
      Texts settings = ReadShipped(name);
      for (auto& [key, text] : settings) {
        std::string value = WithYear(settings, key);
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
