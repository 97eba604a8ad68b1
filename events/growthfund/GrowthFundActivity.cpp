/*
 * Brings the fund to the map, and lifts its row in the hub and marks it for claiming while coins
 * are due.
 */
#include "events/growthfund/GrowthFundActivity.h"

#include "events/growthfund/GrowthFund.h"
#include "shop/offers/OfferGate.h"

namespace {

constexpr int kImportance = 190;
constexpr int kHubPriorityWhenDue = 205;

// CheckAllReward also counts levels reached before the purchase, hence both questions.
bool IsDue() { return GrowthFund::IsBought() && GrowthFund::CheckAllReward(); }

}  // namespace

bool GrowthFundActivity::CheckExtraEndCondition() { return GrowthFund::IsAllClaimed(); }

void GrowthFundActivity::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  // Comes first, so that IsDue knows of the levels gained since the last time.
  GrowthFund::UnlockReached();
  // The level is noted in the request's callback and not here, so asking alone doesn't use the
  // popup up.
  if (GrowthFund::IsPopDue())
    OfferGate::Ask(RequestFor(opens, [](Object&) { GrowthFund::NotePopped(); }), {}, kImportance);
}

int GrowthFundActivity::GetSortingPriority() { return IsDue() ? kHubPriorityWhenDue : row.priority; }

ActivityTabLook GrowthFundActivity::GetTabLook() {
  ActivityTabLook look = BaseActivity::GetTabLook();
  if (IsDue()) look.button = ActivityTabLook::Button::Claim;
  if (!GrowthFund::IsBought()) look.enterTerm = "Activate";
  return look;
}
