// Knows where all colliders are, by rows of the world, so that a cast looks only at those near its line. It looks anew
// at what has moved when it is next asked.
#pragma once

#include <unordered_map>
#include <vector>

#include "engine/physics/Collider.h"

class ColliderIndex {
 public:
  struct Entry {
    Rect box;
    Collider* collider;
    int lowest;  // row
    bool isRound;
  };

  static ColliderIndex& Get();

  void MarkStale(Collider& collider);
  void Remove(Collider& collider);
  // Every collider with a part between two heights, once.
  template <class Call>
  void Each(double bottom, double top, const Call& call);

 private:
  static int RowOf(double y);
  void Refresh();
  void Unlist(Collider& collider);

  std::unordered_map<int, std::vector<Entry>> rows_;
  std::vector<Entry> tall_;  // over more rows than it pays to list them in
  std::vector<Ref<Collider>> stale_;
};

template <class Call>
void ColliderIndex::Each(double bottom, double top, const Call& call) {
  Refresh();
  for (const Entry& entry : tall_) call(entry);
  int lowest = RowOf(bottom), highest = RowOf(top);
  auto visit = [&](int row, const std::vector<Entry>& entries) {
    for (const Entry& entry : entries) {
      if (row == std::max(lowest, entry.lowest)) call(entry);
    }
  };
  if (highest - lowest < static_cast<int>(rows_.size())) {
    for (int row = lowest; row <= highest; ++row) {
      if (auto found = rows_.find(row); found != rows_.end()) visit(row, found->second);
    }
  } else {
    for (const auto& [row, entries] : rows_) {
      if (row >= lowest && row <= highest) visit(row, entries);
    }
  }
}
