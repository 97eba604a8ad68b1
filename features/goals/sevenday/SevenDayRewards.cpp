#include "features/goals/sevenday/SevenDayRewards.h"

#include "content/tables/SevenDayTaskRewardTables.h"
#include "economy/InitScript.h"
#include "features/goals/sevenday/SevenDayTaskActivity.h"
#include "foundation/plain/Balance.h"

namespace {
constexpr const char* kGiven = "SevenTaskRewardProgress";
constexpr const char* kShown = "SevenTaskRewardFullFill";
}  // namespace

std::vector<SevenDayTaskReward> SevenDayRewards::All() {
  return Orbis::Config::SevenDayTaskReward_NewTemplateManager::Instance().GetLevelReward();
}

int SevenDayRewards::GetFillMax() { return All().empty() ? 0 : All().back().progressLevel; }

int SevenDayRewards::hasReachState() { return Balance::Of(kGiven); }

bool SevenDayRewards::IsOneDue() {
  std::vector<SevenDayTaskReward> rewards = All();
  return hasReachState() < std::ssize(rewards) &&
         rewards[hasReachState()].progressLevel <= SevenDayTaskActivity::Feathers();
}

std::optional<Grant> SevenDayRewards::CreditNext() {
  if (!IsOneDue()) return std::nullopt;
  auto mark = [] { Balance::Change(kGiven, 1); };
  return Rewards::Credit(All()[hasReachState()].reward, mark, SevenDayTaskActivity::kName);
}

void SevenDayRewards::GiveRest() {
  constexpr TotalItemType kFeather = TotalItemType::Feather;
  Preferences::Together together;
  ItemPackage rest = SevenDayTaskActivity::ClaimAllTasks();
  InitScript::ChangeItemTypeNum(kFeather, rest.GetItemNum(kFeather));  // nobody takes them as a reward any more
  rest.RemoveItem(kFeather, -1);
  while (IsOneDue()) {
    rest = rest + All()[hasReachState()].reward;
    Balance::Change(kGiven, 1);
  }
  if (rest.GetItemCount() > 0)
    Rewards::Give(rest, nullptr, {.source = SevenDayTaskActivity::kName, .title = "Reminder", .note = "ReminderText"});
}

int SevenDayRewards::lastFullFill() { return Balance::Of(kShown); }

void SevenDayRewards::SetLastFullFill(int feathers) { Balance::Set(kShown, feathers); }
