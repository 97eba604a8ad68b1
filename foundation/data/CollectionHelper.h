// What the standard containers leave to their users.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

class CollectionHelper {
 public:
  template <class Map, class T = typename Map::mapped_type>
  static T Get(const Map& dictionary, const typename Map::key_type& key, const T& defaultValue = T()) {
    auto found = dictionary.find(key);
    return found == dictionary.end() ? defaultValue : found->second;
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
};

class LinqUtils {
 public:
  // "-level-gameui", for log lines.
  static std::string GetListStr(const std::vector<std::string>& list) {
    std::string text;
    for (const std::string& name : list) text += "-" + name;
    return text;
  }
};
