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
    bool isRound;
  };

  static constexpr double kRowHeight = 0.25;  // about two rows of bubbles

  static ColliderIndex& Get();

  void MarkStale(Collider& collider);
  void Remove(Collider& collider);
  // Every collider with a part between two heights, once for each of its rows whose box is wanted.
  template <class Wants, class Call>
  void Each(double bottom, double top, const Wants& wants, const Call& call);

 private:
  struct Row {
    std::vector<Entry> entries;
    double left = 1e300, right = -1e300;  // at least as wide as what is in it
  };
  static int RowOf(double y);
  void Refresh();
  void List(const Entry& entry);
  void Unlist(Collider& collider);
  void UnlistAllStale();

  std::unordered_map<int, Row> rows_;
  std::vector<Entry> tall_;  // over more rows than it pays to list them in
  std::vector<Ref<Collider>> stale_;
};

template <class Wants, class Call>
void ColliderIndex::Each(double bottom, double top, const Wants& wants, const Call& call) {
  Refresh();
  for (const Entry& entry : tall_) call(entry);
  int lowest = RowOf(bottom), highest = RowOf(top);
  auto visit = [&](int index, const Row& row) {
    if (!wants(Rect{row.left, index * kRowHeight, row.right - row.left, kRowHeight})) return;
    for (const Entry& entry : row.entries) call(entry);
  };
  if (highest - lowest < static_cast<int>(rows_.size())) {
    for (int index = lowest; index <= highest; ++index) {
      if (auto found = rows_.find(index); found != rows_.end()) visit(index, found->second);
    }
  } else {
    for (const auto& [index, row] : rows_) {
      if (index >= lowest && index <= highest) visit(index, row);
    }
  }
}
