// The typed handle on one saved value. Writing doesn't bring it to disk; code that needs that calls Preferences::Save.
//
// A value may be an int, uint64_t, float, bool, text, DateTime, list of ints, anything with FieldText (ItemPackage...)
// or a record with FIELDS. What can't be read is logged, kept aside (Preferences::KeepAside) and counts as absent; of a
// record the members that can be read still count, and a date reads as the minimum.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Json.h"
#include "engine/store/Preferences.h"
#include "engine/time/DateTime.h"

namespace saved_text {
std::string Get(const std::string& prefName);  // empty when there is none
bool ReadRecord(const std::string& prefName, const std::string& text, void* record, const FieldType& type);
DateTime ReadDate(const std::string& text);
std::string FromInts(const std::vector<int>& numbers);
bool ReadInts(const std::string& text, std::vector<int>& numbers);
bool ReadLarge(const std::string& text, uint64_t& number);
void Drop(const std::string& prefName);
}  // namespace saved_text

template <class T>
class PlayerPrefLink {
 public:
  explicit PlayerPrefLink(std::string_view prefName) : prefName_(prefName) {}
  template <NamedEnum Key>
  explicit PlayerPrefLink(Key key) : prefName_(ToName(key)) {}
  // Writes the value at once when the store has no such key, so no global variable may be made this way.
  PlayerPrefLink(std::string_view prefName, const T& first) : prefName_(prefName) {
    if (!HasKey()) SetValue(first);
  }

  // The fallback is for an absent key and, of all but texts, for an empty one.
  T GetValue(const T& fallback = T()) const {
    if constexpr (std::is_same_v<T, int>) {
      return Preferences::GetInt(prefName_, fallback);
    } else if constexpr (std::is_same_v<T, float>) {
      return Preferences::GetFloat(prefName_, fallback);
    } else if constexpr (std::is_same_v<T, bool>) {
      return Preferences::GetInt(prefName_, fallback) == 1;
    } else if constexpr (std::is_same_v<T, std::string>) {
      return Preferences::GetText(prefName_, fallback);
    } else {
      std::string text = saved_text::Get(prefName_);
      if (text.empty()) return fallback;
      if constexpr (std::is_same_v<T, DateTime>) {
        return saved_text::ReadDate(text);
      } else {
        T value{};
        if (ReadText(text, value)) return value;
        saved_text::Drop(prefName_);
        return fallback;
      }
    }
  }

  void SetValue(const T& value) {
    if constexpr (std::is_same_v<T, int> || std::is_same_v<T, bool>) {
      Preferences::SetInt(prefName_, value);
    } else if constexpr (std::is_same_v<T, float>) {
      Preferences::SetFloat(prefName_, value);
    } else {
      Preferences::SetText(prefName_, AsText(value));
    }
  }

  bool HasKey() const { return Preferences::Has(prefName_); }
  void RemoveKey() { Preferences::Delete(prefName_); }

 private:
  static std::string AsText(const T& value) {
    if constexpr (std::is_same_v<T, std::string>) {
      return value;
    } else if constexpr (std::is_same_v<T, DateTime>) {
      return value.Text();
    } else if constexpr (std::is_same_v<T, uint64_t>) {
      return std::to_string(value);
    } else if constexpr (std::is_same_v<T, std::vector<int>>) {
      return saved_text::FromInts(value);
    } else if constexpr (Coded<T>) {
      return value.FieldText();
    } else {
      static_assert(Record<T>, "no saved value has this type");
      return ToJson(value);
    }
  }

  bool ReadText(const std::string& text, T& value) const {
    if constexpr (std::is_same_v<T, std::vector<int>>) {
      return saved_text::ReadInts(text, value);
    } else if constexpr (std::is_same_v<T, uint64_t>) {
      return saved_text::ReadLarge(text, value);
    } else if constexpr (Coded<T>) {
      return value.ReadFieldText(text);
    } else {
      return saved_text::ReadRecord(prefName_, text, &value, TypeOf<T>());
    }
  }

  std::string prefName_;
};

// A small list of texts under one key. They can't hold U+00B7, which stands between them.
class PlayerPrefLinkStringArray {
 public:
  explicit PlayerPrefLinkStringArray(std::string_view prefName) : stringLink_(prefName) {}
  std::vector<std::string> GetStringList() const;  // without empty texts
  void SetStringList(const std::vector<std::string>& list);
  void AddString(const std::string& text);  // once only
  void RemoveKey() { stringLink_.RemoveKey(); }

  // Nothing in the game calls these.
  bool HasKey() const { return stringLink_.HasKey(); }

 private:
  PlayerPrefLink<std::string> stringLink_;
};
