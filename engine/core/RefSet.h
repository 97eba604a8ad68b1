// Objects or components, each once, in the order they came. Those that have been destroyed count no more.
#pragma once

#include <algorithm>
#include <unordered_set>
#include <vector>

#include "engine/core/Ref.h"

template <class T>
class RefSet {
 public:
  // False when it was there already.
  bool Add(Ref<T> one) {
    if (!one || !known_.insert(one).second) return false;
    all_.push_back(one);
    return true;
  }
  bool Remove(const Ref<T>& one) { return one && known_.erase(one) > 0 && std::erase(all_, one) > 0; }
  bool Has(const Ref<T>& one) const { return one && known_.contains(one); }
  void Clear() {
    all_.clear();
    known_.clear();
  }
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
  struct SameBits {
    bool operator()(const Ref<T>& a, const Ref<T>& b) const {
      return a.bits.slot == b.bits.slot && a.bits.generation == b.bits.generation;
    }
  };
  std::vector<Ref<T>> all_;
  std::unordered_set<Ref<T>, std::hash<Ref<T>>, SameBits> known_;
};
