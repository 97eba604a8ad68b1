// Small registries through which a feature attaches a handler to item types, so that nobody else needs to know it.
//
// They keep the order of first registration; a new key takes the place that was freed last. A handler that is a
// component, or that names an owner, is gone with it.
#pragma once

#include <concepts>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/Ref.h"
#include "foundation/plain/ItemTypeRange.h"

// What both registries share. T is a std::function or a pointer to an interface.
template <class Key, class T>
class HandlerRegistry {
 public:
  // A copy, so that handlers may change the registry while it is walked.
  std::vector<std::pair<Key, T>> Entries() const {
    std::vector<std::pair<Key, T>> entries;
    for (const auto& place : dictionary) {
      if (place && place->IsThere()) entries.emplace_back(place->key, place->handler);
    }
    return entries;
  }
  void RemoveItemTypeConection(const T& target) requires std::equality_comparable<T> {
    RemoveIf([&](const Entry& entry) { return entry.handler == target; });
  }

  // Nothing in the game calls these.

  // Functions can't be compared: they go by the owner that they named.
  void RemoveOwner(const Referable* owner) {
    RemoveIf([&](const Entry& entry) { return entry.owner && entry.owner->Target() == owner; });
  }

 protected:
  struct Entry {
    Key key;
    T handler;
    std::optional<RefBits> owner;
    bool IsThere() const { return !owner || owner->Target(); }
  };

  void Put(Key key, T handler, const Referable* owner) {
    if constexpr (std::is_pointer_v<T>) {
      if (!owner) owner = dynamic_cast<const Referable*>(handler);
    }
    Entry entry{key, std::move(handler), owner ? std::optional(owner->Bits()) : std::nullopt};
    dictionary[PlaceFor(key)] = std::move(entry);
  }
  template <class Test>
  void RemoveIf(const Test& test) {
    for (size_t i = 0; i < dictionary.size(); ++i) {
      if (!dictionary[i] || !test(*dictionary[i])) continue;
      dictionary[i].reset();
      freed.push_back(i);
    }
  }
  template <class Test>
  T FirstWhose(const Test& keyFits) const {
    for (const auto& place : dictionary) {
      if (place && place->IsThere() && keyFits(place->key)) return place->handler;
    }
    return nullptr;
  }

 private:
  size_t PlaceFor(const Key& key) {
    for (size_t i = 0; i < dictionary.size(); ++i) {
      if (dictionary[i] && dictionary[i]->key == key) return i;
    }
    if (freed.empty()) {
      dictionary.emplace_back();
      return dictionary.size() - 1;
    }
    size_t place = freed.back();
    freed.pop_back();
    return place;
  }

  std::vector<std::optional<Entry>> dictionary;
  std::vector<size_t> freed;
};

// One handler a type; a later one replaces it.
template <class T>
class ItemTypeExpendDic : public HandlerRegistry<TotalItemType, T> {
 public:
  using HandlerRegistry<TotalItemType, T>::RemoveItemTypeConection;

  void RegistItemTypeConection(T registObject, const std::vector<TotalItemType>& types,
                               const Referable* owner = nullptr) {
    for (TotalItemType type : types) this->Put(type, registObject, owner);
  }
  void RemoveItemTypeConection(const std::vector<TotalItemType>& types) {
    for (TotalItemType type : types) this->RemoveIf([=](const auto& entry) { return entry.key == type; });
  }
  T ReachItem(TotalItemType type) const {  // null when there is none
    return this->FirstWhose([=](TotalItemType key) { return key == type; });
  }
};

// One handler a range of type numbers; of ranges that overlap the first counts.
template <class T>
class ItemTypeExpendRangeDic : public HandlerRegistry<ItemTypeRange, T> {
 public:
  void RegistItemTypeConection(T registObject, ItemTypeRange range, const Referable* owner = nullptr) {
    if (registObject) this->Put(range, std::move(registObject), owner);
  }
  T ReachItem(TotalItemType type) const {  // null when there is none
    return this->FirstWhose([=](ItemTypeRange range) { return range.Holds(type); });
  }
};
