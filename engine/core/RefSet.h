// Objects or components, each once, in the order they came. Those that have been destroyed count no more.
#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/Ref.h"

template <class T>
class RefSet {
 public:
  // False when it was there already.
  bool Add(Ref<T> one) {
    if (!one || Has(one)) return false;
    all_.push_back(one);
    return true;
  }
  bool Remove(const Ref<T>& one) { return std::erase(all_, one) > 0; }
  bool Has(const Ref<T>& one) const { return one && std::find(all_.begin(), all_.end(), one) != all_.end(); }
  void Clear() { all_.clear(); }
  int Count() const {
    return static_cast<int>(std::count_if(all_.begin(), all_.end(), [](auto& r) { return bool(r); }));
  }
  bool Empty() const { return Count() == 0; }
  // Those that are there now: a list of its own, so that the set may change while it is walked.
  std::vector<Ref<T>> Present() const {
    std::vector<Ref<T>> present;
    std::copy_if(all_.begin(), all_.end(), std::back_inserter(present), [](auto& r) { return bool(r); });
    return present;
  }

 private:
  std::vector<Ref<T>> all_;
};
