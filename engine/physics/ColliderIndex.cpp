/*
 * Sorts the boxes of enabled colliders into rows by height and puts off the work until someone
 * asks. MarkStale only queues a collider; Each calls Refresh first, which takes the queued ones
 * out of their old rows and lists them by their present box. The entries hold raw pointers, so
 * Remove must run before a collider is freed.
 */
#include "engine/physics/ColliderIndex.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int kMostRows = 400;
constexpr size_t kMany = 100;
// RowOf stops at 1e9 and this is 1073741824, so no real row has this number.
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
  // Its Ref may stay in the queue; with the flag down Refresh passes over it.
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
    for (int row = collider.lowest_; row <= collider.highest_; ++row) erase(rows_[row].entries);
  }
  // From 0 to -1 is an empty range: a collider that isn't listed has no rows to leave.
  collider.lowest_ = 0;
  collider.highest_ = -1;
}

// In one go, for when a whole board has moved.
void ColliderIndex::UnlistAllStale() {
  auto forget = [](std::vector<Entry>& entries) {
    std::erase_if(entries, [](const Entry& entry) { return entry.collider->stale_; });
  };
  forget(tall_);
  for (auto& [index, row] : rows_) forget(row.entries);
  std::erase_if(rows_, [](auto& row) { return row.second.entries.empty(); });
  for (const Ref<Collider>& ref : stale_) {
    if (Collider* collider = ref.Get(); collider && collider->stale_) {
      // Their entries are gone, so the range must be emptied too, or Unlist in Refresh would
      // search rows that no longer hold them. The flag stays up for Refresh to list them anew.
      collider->lowest_ = 0;
      collider->highest_ = -1;
    }
  }
}

void ColliderIndex::List(const Entry& entry) {
  Collider& collider = *entry.collider;
  collider.lowest_ = RowOf(entry.box.y);
  collider.highest_ = RowOf(entry.box.Top());
  // Row numbers 0 and 400 already differ by enough to go to the tall ones; 0 to 399 is still
  // listed row by row.
  if (collider.highest_ - collider.lowest_ >= kMostRows) {
    collider.lowest_ = kTall;
    tall_.push_back(entry);
    return;
  }
  for (int index = collider.lowest_; index <= collider.highest_; ++index) {
    Row& row = rows_[index];
    row.entries.push_back(entry);
    row.left = std::min(row.left, entry.box.x);
    row.right = std::max(row.right, entry.box.Right());
  }
}

void ColliderIndex::Refresh() {
  if (stale_.size() > kMany) UnlistAllStale();
  for (const Ref<Collider>& ref : stale_) {
    Collider* collider = ref.Get();
    // One switched off and on again between two refreshes is queued twice; the first pass lowers
    // the flag and the second does nothing.
    if (!collider || !std::exchange(collider->stale_, false)) continue;
    Unlist(*collider);
    Rect box = collider->WorldBox();
    List({box, collider, collider->IsRound()});
  }
  stale_.clear();
}
