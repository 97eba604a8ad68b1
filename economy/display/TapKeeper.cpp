#include "economy/display/TapKeeper.h"

#include <algorithm>

#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "foundation/runtime/CoroutineManager.h"

namespace {

constexpr double kAllIsClosed = 0.05;  // seconds; the backdrop is the first to close

// What a tap there would meet if no reward lay over it.
Ref<Object> ThingBelow(Vec2 place) {
  std::vector<PointerHit> hits = Pointers::At(place);
  auto below = std::ranges::find_if(
      hits, [](const PointerHit& hit) { return !hit.object->IsBelow(MenuShop::Instance()->object); });
  return below == hits.end() ? nullptr : below->object;
}

}  // namespace

void TapKeeper::OnPointerClick(const PointerEvent& event) {
  tapped_ = ThingBelow(event.position);
  place_ = event.position;
  if (!MenuShop::Instance()->RewardPanel().LandAll()) tapped_ = {};
}

void TapKeeper::OnDisable() {
  Ref<Object> tapped = std::exchange(tapped_, {});
  if (!tapped) return;
  CoroutineManager::StartDelayedCoroutine(kAllIsClosed, [tapped, place = place_] {
    std::vector<PointerHit> hits = Pointers::At(place);
    if (tapped && !hits.empty() && hits.front().object == tapped) Pointers::Click(place);
  });
}
