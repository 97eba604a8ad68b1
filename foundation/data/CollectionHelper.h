// What the standard containers leave to their users.
#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <vector>

class CollectionHelper {
 public:
  // ----- maps
  template <class Map, class T = typename Map::mapped_type>
  static T Get(const Map& dictionary, const typename Map::key_type& key, const T& defaultValue = T()) {
    auto found = dictionary.find(key);
    return found == dictionary.end() ? defaultValue : found->second;
  }
  // To a map of lists. A unique value joins its list once only.
  template <class Map, class T = typename Map::mapped_type::value_type>
  static void Add(Map& dictionary, const typename Map::key_type& key, const T& value, bool isUniqueItem = false) {
    auto& list = dictionary[key];
    if (!isUniqueItem || std::find(list.begin(), list.end(), value) == list.end()) list.push_back(value);
  }

  // ----- lists
  // Null outside the list.
  template <class T>
  static const T* Get(const std::vector<T>& list, int index) {
    return index >= 0 && index < static_cast<int>(list.size()) ? &list[index] : nullptr;
  }

  // Nothing in the game calls these.
  template <class T>
  static std::vector<T> TryGetRange(const std::vector<T>& list, size_t index, size_t count) {
    auto first = list.begin() + std::min(index, list.size());
    return {first, first + std::min<size_t>(count, list.end() - first)};
  }
  // Takes the place of the first element that fits, or joins the end.
  template <class T, class Predicate>
  static std::vector<T>& Merge(std::vector<T>& list, const T& data, const Predicate& predicate) {
    auto found = std::find_if(list.begin(), list.end(), predicate);
    if (found == list.end()) {
      list.push_back(data);
    } else {
      *found = data;
    }
    return list;
  }
  // Throws when both have a key.
  template <class Map>
  static void Combine(Map& dictionary, const Map& newDic) {
    for (auto& [key, value] : newDic) {
      if (!dictionary.emplace(key, value).second) throw std::invalid_argument("the key is there already");
    }
  }
  // The elements that fit; a list that falls empty goes with its key.
  template <class Map, class Predicate>
  static void Remove(Map& dictionary, const typename Map::key_type& key, const Predicate& predicate) {
    auto found = dictionary.find(key);
    if (found == dictionary.end()) return;
    std::erase_if(found->second, predicate);
    if (found->second.empty()) dictionary.erase(found);
  }
  // Joins the end unless it is there.
  template <class T>
  static void Renew(std::vector<T>& list, const T& value) {
    if (std::find(list.begin(), list.end(), value) == list.end()) list.push_back(value);
  }
  // Puts a value at a place of a list that grows as needed. A unique one leaves its old place; a negative index does
  // only that.
  template <class T>
  static void Set(std::vector<T>& list, int index, const T& value, const T& defaultValue, bool isUnique = false) {
    if (isUnique) {
      auto old = std::find(list.begin(), list.end(), value);
      if (old != list.end()) *old = defaultValue;
    }
    if (index < 0) return;
    if (index >= static_cast<int>(list.size())) list.resize(index + 1, defaultValue);
    list[index] = value;
  }
  // The oldest goes when there are more than maxSize.
  template <class Queue, class T = typename Queue::value_type>
  static void Enqueue(Queue& queue, const T& item, size_t maxSize) {
    queue.push_back(item);
    if (queue.size() > maxSize) queue.pop_front();
  }
};

class LinqUtils {
 public:
  // "-level-gameui", for log lines.
  static std::string GetListStr(const std::vector<std::string>& list) {
    std::string text;
    for (const std::string& name : list) text += "-" + name;
    return text;
  }

  // Nothing in the game calls these.
  static bool IsNullOrEmpty(const auto& textOrList) { return std::empty(textOrList); }
};
