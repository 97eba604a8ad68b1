#include "events/growthfund/GrowthFundActivity.h"

#include "events/growthfund/GrowthFund.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

constexpr const char* kPanel = "GrowthFundPanel";
constexpr int kImportance = 190;
constexpr int kHubPriority = 5, kHubPriorityWhenDue = 205;

bool IsDue() { return GrowthFund::IsBought() && GrowthFund::CheckAllReward(); }

}  // namespace

bool GrowthFundActivity::CheckExtraEndCondition() { return GrowthFund::IsAllClaimed(); }

void GrowthFundActivity::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  GrowthFund::UnlockReached();
  if (GrowthFund::IsPopDue()) AutoPopMountUI({}, kImportance, kPanel, [](Object&) { GrowthFund::NotePopped(); });
}

void GrowthFundActivity::EnterActivity() {
  SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kMap, false);
  PopMountUI(kPanel);
}

int GrowthFundActivity::GetSortingPriority() { return IsDue() ? kHubPriorityWhenDue : kHubPriority; }

ActivityTabLook GrowthFundActivity::GetTabLook() {
  return {.icon = "growthfund:Sapling",
          .title = "GrowthFund_Title",
          .note = "GrowthFund_Note",
          .button = IsDue() ? ActivityTabLook::Button::Claim : ActivityTabLook::Button::Enter,
          .enterTerm = GrowthFund::IsBought() ? "" : "Activate"};
}
