// A record's data, declared once: FIELDS(Type, a, b, c). The list drives templates, tables, saved records, checks and
// dumps. FIELDS_ON(Base, d, e) adds to the base's. Headers see this small visitor, never JSON.
//
// A field may be a number, a bool, a text, a named enumeration, a Vec2/Vec3, anything with FieldText/ReadFieldText
// (Color, DateTime, Curve...), a record with FIELDS, a std::vector or std::deque, a std::map (keys: texts, integers,
// enumerations), a std::optional record (absent or there), a Ref or an Asset.
#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Enum.h"
#include "engine/core/Math.h"
#include "engine/core/Ref.h"

enum class FieldKind { Bool, Int, Float, Text, Enum, Coded, Numbers, Record, List, Map, Optional, Reference, Asset };

class FieldVisitor;

// What can be done with a value of one type, without knowing it. Only the entries of its kind are set.
struct FieldType {
  FieldKind kind;
  std::string_view name;  // "int", "Text" for Ref<Text> and Asset<Text>

  int64_t (*getInt)(const void*) = nullptr;  // Bool, Int, Enum
  void (*setInt)(void*, int64_t) = nullptr;
  int bits = 0;                                // Int: 32 or 64; Float: 32 or 64
  const EnumNames* (*names)() = nullptr;       // Enum with names; null for a plain one
  double (*getNumber)(const void*) = nullptr;  // Float
  void (*setNumber)(void*, double) = nullptr;
  std::string (*getText)(const void*) = nullptr;  // Text, Coded
  bool (*setText)(void*, std::string_view) = nullptr;
  void (*copy)(void* to, const void* from) = nullptr;  // Coded: its text may be less exact than it is
  int numbers = 0;                                     // Numbers: that many doubles in a row
  bool mayBeNone = false;                              // Reference: a template needn't name its target

  void (*visit)(void*, FieldVisitor&) = nullptr;  // Record
  const FieldType& (*element)() = nullptr;        // List, Map, Optional
  size_t (*count)(const void*) = nullptr;         // List, Map; Optional: 0 or 1
  void (*clear)(void*) = nullptr;
  void* (*add)(void*) = nullptr;                      // List: one more; Optional: makes it be there
  void* (*at)(void*, size_t) = nullptr;               // List, Optional
  void* (*atKey)(void*, std::string_view) = nullptr;  // Map: the value, made if absent; null for a bad key
  void (*each)(void*, const std::function<void(const std::string& key, void* value)>&) = nullptr;  // Map, in its order
};

class FieldVisitor {
 public:
  virtual ~FieldVisitor() = default;
  virtual void Field(const char* name, void* value, const FieldType& type) = 0;
};

// The fields of one record or component, as they were visited.
struct FieldList : FieldVisitor {
  struct Entry {
    const char* name;  // only during the visit
    void* value;
    const FieldType* type;
  };
  std::vector<Entry> fields;
  void Field(const char* name, void* value, const FieldType& type) override { fields.push_back({name, value, &type}); }
};

template <class T>
concept Record = requires(T& t, FieldVisitor& v) { t.VisitFields(v); };
template <class T>
concept Coded = requires(T& t, const T& c, std::string_view s) {
  { c.FieldText() } -> std::convertible_to<std::string>;
  { t.ReadFieldText(s) } -> std::convertible_to<bool>;
};

template <class T>
const FieldType& TypeOf();

namespace field_types {

template <class T>
struct Describe;

template <class T>
  requires(std::is_integral_v<T> || std::is_enum_v<T>)
struct Describe<T> {
  static FieldType Make() {
    FieldType t{std::is_same_v<T, bool> ? FieldKind::Bool
                : std::is_enum_v<T>     ? FieldKind::Enum
                                        : FieldKind::Int,
                TypeName<T>()};
    t.getInt = [](const void* v) { return static_cast<int64_t>(*static_cast<const T*>(v)); };
    t.setInt = [](void* v, int64_t n) { *static_cast<T*>(v) = static_cast<T>(n); };
    t.bits = sizeof(T) == 8 ? 64 : 32;
    if constexpr (NamedEnum<T>) t.names = [] { return &NamesOf<T>(); };
    return t;
  }
};

template <class T>
  requires std::is_floating_point_v<T>
struct Describe<T> {
  static FieldType Make() {
    FieldType t{FieldKind::Float, TypeName<T>()};
    t.getNumber = [](const void* v) { return static_cast<double>(*static_cast<const T*>(v)); };
    t.setNumber = [](void* v, double n) { *static_cast<T*>(v) = static_cast<T>(n); };
    t.bits = sizeof(T) * 8;
    return t;
  }
};

template <>
struct Describe<std::string> {
  static FieldType Make() {
    FieldType t{FieldKind::Text, "text"};
    t.getText = [](const void* v) { return *static_cast<const std::string*>(v); };
    t.setText = [](void* v, std::string_view s) { return *static_cast<std::string*>(v) = s, true; };
    return t;
  }
};

template <Coded T>
struct Describe<T> {
  static FieldType Make() {
    FieldType t{FieldKind::Coded, TypeName<T>()};
    t.getText = [](const void* v) -> std::string { return static_cast<const T*>(v)->FieldText(); };
    t.setText = [](void* v, std::string_view s) -> bool { return static_cast<T*>(v)->ReadFieldText(s); };
    t.copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
    return t;
  }
};

template <class T>
  requires(std::is_same_v<T, Vec2> || std::is_same_v<T, Vec3>)
struct Describe<T> {
  static FieldType Make() {
    FieldType t{FieldKind::Numbers, TypeName<T>()};
    t.numbers = sizeof(T) / sizeof(double);
    return t;
  }
};

template <Record T>
  requires(!Coded<T>)
struct Describe<T> {
  static FieldType Make() {
    FieldType t{FieldKind::Record, TypeName<T>()};
    t.visit = [](void* v, FieldVisitor& visitor) { static_cast<T*>(v)->VisitFields(visitor); };
    return t;
  }
};

template <class List>
struct DescribeList {
  static FieldType Make() {
    FieldType t{FieldKind::List, "list"};
    t.element = &TypeOf<typename List::value_type>;
    t.count = [](const void* v) { return static_cast<const List*>(v)->size(); };
    t.clear = [](void* v) { static_cast<List*>(v)->clear(); };
    t.add = [](void* v) -> void* { return &static_cast<List*>(v)->emplace_back(); };
    t.at = [](void* v, size_t i) -> void* { return &(*static_cast<List*>(v))[i]; };
    return t;
  }
};
template <class T>
struct Describe<std::vector<T>> : DescribeList<std::vector<T>> {
  static_assert(!std::is_same_v<T, bool>, "a vector of bools has no addresses: use a std::deque");
};
template <class T>
struct Describe<std::deque<T>> : DescribeList<std::deque<T>> {};

template <class K>
std::string KeyText(const K& key) {
  if constexpr (std::is_same_v<K, std::string>) {
    return key;
  } else {
    return std::to_string(static_cast<int64_t>(key));
  }
}
template <class K>
bool ReadKey(std::string_view text, K& key) {
  if constexpr (std::is_same_v<K, std::string>) {
    key = text;
    return true;
  } else {
    if constexpr (NamedEnum<K>) {
      if (auto named = FromName<K>(text)) return key = *named, true;
    }
    char* end = nullptr;
    std::string copy(text);
    key = static_cast<K>(std::strtoll(copy.c_str(), &end, 10));
    return !copy.empty() && *end == 0;
  }
}

template <class K, class T>
struct Describe<std::map<K, T>> {
  using Map = std::map<K, T>;
  static FieldType Make() {
    FieldType t{FieldKind::Map, "map"};
    t.element = &TypeOf<T>;
    t.count = [](const void* v) { return static_cast<const Map*>(v)->size(); };
    t.clear = [](void* v) { static_cast<Map*>(v)->clear(); };
    t.atKey = [](void* v, std::string_view text) -> void* {
      K key{};
      return ReadKey(text, key) ? &(*static_cast<Map*>(v))[key] : nullptr;
    };
    t.each = [](void* v, const std::function<void(const std::string&, void*)>& call) {
      for (auto& [key, value] : *static_cast<Map*>(v)) call(KeyText(key), &value);
    };
    return t;
  }
};

template <class T>
struct Describe<std::optional<T>> {
  using Maybe = std::optional<T>;
  static FieldType Make() {
    FieldType t{FieldKind::Optional, "optional"};
    t.element = &TypeOf<T>;
    t.count = [](const void* v) -> size_t { return static_cast<const Maybe*>(v)->has_value(); };
    t.clear = [](void* v) { static_cast<Maybe*>(v)->reset(); };
    t.add = [](void* v) -> void* { return &static_cast<Maybe*>(v)->emplace(); };
    t.at = [](void* v, size_t) -> void* { return &**static_cast<Maybe*>(v); };
    return t;
  }
};

// A Ref's value is its RefBits, an Asset's its AssetHold: both the same for all target types.
template <class T>
struct Describe<Ref<T>> {
  static FieldType Make() { return {FieldKind::Reference, TypeName<T>()}; }
};
template <class T>
struct Describe<OptionalRef<T>> {
  static FieldType Make() {
    FieldType t{FieldKind::Reference, TypeName<T>()};
    t.mayBeNone = true;
    return t;
  }
};
template <class T>
struct Describe<Asset<T>> {
  static FieldType Make() { return {FieldKind::Asset, TypeName<T>()}; }
};

struct NameReader {
  const char* at;
  char name[96];
  const char* Next();
};

}  // namespace field_types

template <class T>
const FieldType& TypeOf() {
  static const FieldType type = field_types::Describe<T>::Make();
  return type;
}

inline RefBits& AsReference(void* value) { return *static_cast<RefBits*>(value); }
inline AssetHold& AsAsset(void* value) { return *static_cast<AssetHold*>(value); }

template <class... Values>
void VisitAll(FieldVisitor& visitor, const char* names, Values&... values) {
  field_types::NameReader reader{names, {}};
  (visitor.Field(reader.Next(), &values, TypeOf<Values>()), ...);
}

#define FIELDS(Type, ...) \
  void VisitFields(FieldVisitor& visitor) { __VA_OPT__(VisitAll(visitor, #__VA_ARGS__, __VA_ARGS__);)(void) visitor; }
#define FIELDS_ON(Base, ...)                                  \
  void VisitFields(FieldVisitor& visitor) {                   \
    Base::VisitFields(visitor);                               \
    __VA_OPT__(VisitAll(visitor, #__VA_ARGS__, __VA_ARGS__);) \
  }

// Copies one value onto another of its type.
void CopyField(void* to, void* from, const FieldType& type);
// The same for all fields of two records or components of one class.
void CopyFields(const FieldList& to, const FieldList& from);
// Calls for the value itself and all that lie in it: members, elements, entries.
void EachValue(void* value, const FieldType& type, const std::function<void(void* value, const FieldType& type)>& call);
