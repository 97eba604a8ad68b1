// Bare lists and maps as JSON, inside the small records that saved data has them in. What can't be read gives none.
#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Json.h"

template <class T>
struct Serialization {
  std::vector<T> target;
  FIELDS(Serialization, target)
};

template <class Key, class T>
struct DictionarySerialization {
  std::vector<Key> keys;
  std::vector<T> values;
  FIELDS(DictionarySerialization, keys, values)
};

class SerializeTools {
 public:
  template <class T>
  static std::string ListToJson(const std::vector<T>& list) {
    return ToJson(Serialization<T>{list});
  }
  template <class T>
  static std::optional<std::vector<T>> ListFromJson(std::string_view text) {
    Serialization<T> record;
    if (!FromJson(text, record)) return std::nullopt;
    return std::move(record.target);
  }

  // The empty map is the empty text.
  template <class Map>
  static std::string DicToJson(const Map& dictionary) {
    if (dictionary.empty()) return "";
    Wrapped<Map> record;
    for (auto& [key, value] : dictionary) {
      record.keys.push_back(key);
      record.values.push_back(value);
    }
    return ToJson(record);
  }
  // Entries without a key or value are left out; a key that occurs twice makes the text unreadable.
  template <class Map>
  static std::optional<Map> DicFromJson(std::string_view text) {
    Map dictionary;
    Wrapped<Map> record;
    if (!text.empty() && !FromJson(text, record)) return std::nullopt;
    for (size_t i = 0; i < std::min(record.keys.size(), record.values.size()); ++i) {
      if (!dictionary.emplace(record.keys[i], record.values[i]).second) return std::nullopt;
    }
    return dictionary;
  }

 private:
  template <class Map>
  using Wrapped = DictionarySerialization<typename Map::key_type, typename Map::mapped_type>;
};
