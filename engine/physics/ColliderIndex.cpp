#include "engine/physics/ColliderIndex.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr double kRowHeight = 0.25;  // about two rows of bubbles
constexpr int kMostRows = 400;
constexpr int kTall = 1 << 30;  // the row of those in `tall_`
}  // namespace

ColliderIndex& ColliderIndex::Get() {
  static auto* index = new ColliderIndex;  // colliders may go at the very end
  return *index;
}

int ColliderIndex::RowOf(double y) { return static_cast<int>(std::clamp(std::floor(y / kRowHeight), -1e9, 1e9)); }

void ColliderIndex::MarkStale(Collider& collider) {
  if (std::exchange(collider.stale_, true)) return;
  stale_.push_back(&collider);
}

void ColliderIndex::Remove(Collider& collider) {
  collider.stale_ = false;
  Unlist(collider);
}

void ColliderIndex::Unlist(Collider& collider) {
  auto erase = [&](std::vector<Entry>& entries) {
    auto found = std::find_if(entries.begin(), entries.end(), [&](auto& entry) { return entry.collider == &collider; });
    *found = entries.back();
    entries.pop_back();
  };
  if (collider.lowest_ == kTall) {
    erase(tall_);
  } else {
    for (int row = collider.lowest_; row <= collider.highest_; ++row) erase(rows_[row]);
  }
  collider.lowest_ = 0;
  collider.highest_ = -1;
}

void ColliderIndex::Refresh() {
  for (const Ref<Collider>& ref : stale_) {
    Collider* collider = ref.Get();
    if (!collider || !std::exchange(collider->stale_, false)) continue;
    Unlist(*collider);
    Entry entry{collider->WorldBox(), collider, 0, collider->IsRound()};
    collider->lowest_ = entry.lowest = RowOf(entry.box.y);
    collider->highest_ = RowOf(entry.box.Top());
    if (collider->highest_ - collider->lowest_ < kMostRows) {
      for (int row = collider->lowest_; row <= collider->highest_; ++row) rows_[row].push_back(entry);
    } else {
      collider->lowest_ = kTall;
      tall_.push_back(entry);
    }
  }
  stale_.clear();
}
