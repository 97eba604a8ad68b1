#include "economy/display/TapKeeper.h"

#include <algorithm>

#include "engine/time/Time.h"
#include "foundation/runtime/CoroutineManager.h"
#include "shop/MenuShop.h"

namespace {

// Seconds. An older tap is forgotten. The backdrop is the first to close, and what else took the touches follows.
constexpr double kLongestWait = 3, kAllIsClosed = 0.05;

// What a tap there would meet if no reward lay over it.
Ref<Object> ThingBelow(Vec2 place) {
  std::vector<PointerHit> hits = Pointers::At(place);
  auto below = std::ranges::find_if(
      hits, [](const PointerHit& hit) { return !hit.object->IsBelow(MenuShop::Instance()->object); });
  return below == hits.end() ? nullptr : below->object;
}

}  // namespace

void TapKeeper::OnPointerClick(const PointerEvent& event) {
  if (!MenuShop::Instance()->showRewardGo->Active()) return;  // nothing flies yet
  tapped_ = ThingBelow(event.position);
  place_ = event.position;
  time_ = Time::Now();
}

void TapKeeper::OnDisable() {
  Ref<Object> tapped = std::exchange(tapped_, {});
  if (!tapped || Time::Now() - time_ > kLongestWait) return;
  CoroutineManager::StartDelayedCoroutine(kAllIsClosed, [tapped, place = place_] {
    std::vector<PointerHit> hits = Pointers::At(place);
    if (tapped && !hits.empty() && hits.front().object == tapped) Pointers::Click(place);
  });
}
