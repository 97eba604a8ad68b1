/*
 * Answers line casts and touch queries in two steps: ColliderIndex offers the entries of rows at
 * the right height, then exact tests on boxes and circles decide. A collider that spans several
 * rows is offered once for each, so both queries sort their finds and drop the repeats. Ids settle
 * the order, which keeps results the same however the index happens to store its rows.
 */
#include "engine/physics/Physics.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/physics/ColliderIndex.h"

namespace {

using Entry = ColliderIndex::Entry;

constexpr double kRounding = 1e-6;  // without it a line along the seam of two boxes may meet neither

// What part of the way from a place the line reaches the shape; 0 when it starts inside. None when it passes.
std::optional<double> MeetsBox(Vec2 from, Vec2 way, const Rect& box) {
  // The span of the way still inside the box; 0 and 1 hold it to the line between the two ends.
  // Each axis narrows it, and an empty span is a miss.
  double enters = 0, leaves = 1;
  auto cut = [&](double at, double step, double low, double high) {
    // The line runs along this axis's edges and dividing by the step would blow up, so the start
    // alone decides.
    if (std::abs(step) < kRounding) return at >= low - kRounding && at <= high + kRounding;
    // From 0 with a step of 4, a box from 1 to 3 is entered at 0.25 and left at 0.75. With a
    // negative step the two change places, hence the min and max.
    double a = (low - at) / step, b = (high - at) / step;
    enters = std::max(enters, std::min(a, b));
    leaves = std::min(leaves, std::max(a, b));
    return enters <= leaves;
  };
  if (!cut(from.x, way.x, box.x, box.Right()) || !cut(from.y, way.y, box.y, box.Top())) return std::nullopt;
  return enters;
}

std::optional<double> MeetsCircle(Vec2 from, Vec2 way, Vec2 center, double radius) {
  Vec2 out = from - center;
  double outside = Dot(out, out) - radius * radius;
  if (outside <= 0) return 0;
  // Solves a*t*t + 2*half*t + outside = 0 for the share t of the way. From (0,0) to (4,0), a
  // circle of radius 1 at (3,0) gives outside 8, a 16, half -12 and root 16, so t is (12 - 4) / 16
  // = 0.5.
  double a = Dot(way, way), half = Dot(out, way), root = half * half - a * outside;
  // From outside, a line that doesn't head toward the center can't meet it. This also catches a
  // way of no length, where half is 0, before the division by a.
  if (half >= 0 || root < 0) return std::nullopt;
  double part = (-half - std::sqrt(root)) / a;
  return part <= 1 ? std::optional(part) : std::nullopt;
}

std::optional<double> Meets(Vec2 from, Vec2 way, const Entry& entry) {
  return entry.isRound ? MeetsCircle(from, way, entry.box.Center(), entry.box.width / 2)
                       : MeetsBox(from, way, entry.box);
}

// Layer 3 passes a mask of 8, since 8 >> 3 is 1.
bool HasLayer(const Entry& entry, int layers) { return layers >> entry.collider->object->layer & 1; }

double DistanceTo(const Rect& box, Vec2 place) {
  // A place inside the box is its own nearest point, so the distance is 0.
  Vec2 nearest{std::clamp(place.x, box.x, box.Right()), std::clamp(place.y, box.y, box.Top())};
  return Distance(nearest, place);
}

bool Touch(const Entry& entry, const Rect& box, bool isRound) {
  if (entry.isRound && isRound)
    return Distance(entry.box.Center(), box.Center()) <= entry.box.width / 2 + box.width / 2;
  if (isRound) return DistanceTo(entry.box, box.Center()) <= box.width / 2;
  return entry.isRound ? DistanceTo(box, entry.box.Center()) <= entry.box.width / 2 : entry.box.Overlaps(box);
}

}  // namespace

std::vector<LineHit> Physics::CastLine(Vec2 from, Vec2 to, int layers) {
  std::vector<LineHit> hits;
  Vec2 way = to - from;
  double length = way.Length();
  // Skips whole rows whose filled part the line misses.
  auto onTheWay = [&](const Rect& row) { return MeetsBox(from, way, row).has_value(); };
  ColliderIndex::Get().Each(std::min(from.y, to.y), std::max(from.y, to.y), onTheWay, [&](const Entry& entry) {
    auto part = Meets(from, way, entry);
    if (part && HasLayer(entry, layers)) {
      hits.push_back({from + way * *part, length * *part, entry.collider, entry.collider->object});
    }
  });
  std::sort(hits.begin(), hits.end(), [](const LineHit& a, const LineHit& b) {
    // Repeats of one collider have equal distances and ids, so they end up side by side, which
    // std::unique needs.
    return a.distance != b.distance ? a.distance < b.distance : a.collider->Id() < b.collider->Id();
  });
  hits.erase(std::unique(hits.begin(), hits.end(), [](auto& a, auto& b) { return a.collider == b.collider; }),
             hits.end());
  return hits;
}

std::vector<Collider*> Physics::Touching(const Collider& collider, int layers) {
  Rect box = collider.WorldBox();
  std::vector<Collider*> found;
  // All rows at these heights are wanted; Touch alone sorts out what lies too far to the side.
  ColliderIndex::Get().Each(
      box.y, box.Top(), [](const Rect&) { return true; },
      [&](const Entry& entry) {
        if (entry.collider != &collider && HasLayer(entry, layers) && Touch(entry, box, collider.IsRound()))
          found.push_back(entry.collider);
      });
  std::sort(found.begin(), found.end(), [](Collider* a, Collider* b) { return a->Id() < b->Id(); });
  found.erase(std::unique(found.begin(), found.end()), found.end());
  return found;
}
