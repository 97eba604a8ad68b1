// The bases of table managers: a table is read when its manager is first asked for and kept while the program runs.
//
//   class BallTemplateManager : public ConfigSingleExtend<BallTemplateManager, BallTemplate, &BallTemplate::ID> {};
//
// Each has a getter named after its row, such as GetBallTemplate, whether the game calls it or not.
#pragma once

#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

#include "content/tables/GeneratorUtility.h"
#include "engine/core/Static.h"

// T is the manager itself, T1 its row.
template <class T, class T1>
class ConfigSingle {
 public:
  using Row = T1;
  static T& Instance() { return *t; }

  ConfigSingle() : items_(T1::Load()) {}
  ConfigSingle(const ConfigSingle&) = delete;

  // All rows in the file's order.
  const std::vector<T1>& Items() const { return items_; }
  // Puts other rows in the table's place, for a test.
  void Init(std::vector<T1> array) { items_ = std::move(array); }

 protected:
  std::vector<T1> items_;

 private:
  static inline StaticObject<T> t;
};

void LogMissingKey(int id);
void LogRepeatedKey(int id, std::string_view manager);

// With an index over one column. Of rows with one key the first counts.
template <class T, class T1, auto key>
class ConfigSingleExtend : public ConfigSingle<T, T1> {
 public:
  ConfigSingleExtend() { Index(); }
  void Init(std::vector<T1> array) {
    this->items_ = std::move(array);
    Index();
  }

  // Null when no row has the key. The second form logs that.
  const T1* GetItemTemplate(int id) const {
    auto found = dict_.find(id);
    return found == dict_.end() ? nullptr : found->second;
  }
  const T1* Find(int id) const { return IsContain(id) ? GetItemTemplate(id) : nullptr; }
  bool IsContain(int id) const {
    bool is = dict_.contains(id);
    if (!is) LogMissingKey(id);
    return is;
  }

  // In the file's order, each key once.
  const std::vector<const T1*>& Indexed() const { return indexed_; }

 protected:
  // What the call makes of each indexed row.
  template <class Make>
  auto Each(const Make& make) const {
    std::vector<std::decay_t<decltype(make(*indexed_[0]))>> all;
    all.reserve(indexed_.size());
    for (const T1* row : indexed_) all.push_back(make(*row));
    return all;
  }

 private:
  void Index() {
    dict_.clear();
    indexed_.clear();
    dict_.reserve(this->items_.size());
    for (const T1& row : this->items_) {
      int id = static_cast<int>(row.*key);
      if (dict_.emplace(id, &row).second) {
        indexed_.push_back(&row);
      } else {
        LogRepeatedKey(id, TypeName<T>());
      }
    }
  }

  std::unordered_map<int, const T1*> dict_;
  std::vector<const T1*> indexed_;
};
