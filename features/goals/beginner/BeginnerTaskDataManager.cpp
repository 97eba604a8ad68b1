#include "features/goals/beginner/BeginnerTaskDataManager.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "content/remote/JsonUtil.h"
#include "economy/InitScript.h"
#include "engine/time/Calendar.h"
#include "foundation/player/LoginJson.h"

namespace {

bool WasRestoredFromCloud() { return Preferences::GetInt("DownloadPlayerKey") != 0; }

PlayerPrefLink<std::vector<int>> Claims() {
  return PlayerPrefLink<std::vector<int>>(BeginnerTaskDataManager::BeginnerTaskClaimListKey);
}

}  // namespace

BeginnerTaskDataManager::BeginnerTaskDataManager() {
  if (WasRestoredFromCloud()) return;
  loginDays = (Calendar::LocalNow() - LoginJson::GetFirstLoginTime()).Days();
  auto rows = JsonUtil::LoadRemoteAbleJson<BeginnerTaskTargetList>("Prefabs/BeginnerTask/BeginnerTaskReward");
  if (rows) beginnerTaskTargetList = *rows;
}

bool BeginnerTaskDataManager::CheckActivity() const {
  const DateTime firstOffered(2021, 7, 7);
  return ConfigManager::Instance().GetValue_bool(RemoteConfigType::IS_OPEN_BEGINNER_TASK) && !WasRestoredFromCloud() &&
         LoginJson::GetFirstLoginTime() >= firstOffered && ClaimCount() < kGoals &&
         std::ssize(beginnerTaskTargetList.array) == kGoals;
}

int BeginnerTaskDataManager::NowLevel() { return InitScript::nowLevel(); }

int BeginnerTaskDataManager::CompleteLevel() const {
  const auto& rows = beginnerTaskTargetList.array;
  auto ahead = std::ranges::find_if(rows, [](const BeginnerTaskTarget& row) { return row.LevelTarget > NowLevel(); });
  return static_cast<int>(ahead - rows.begin());
}

ItemPackage BeginnerTaskDataManager::FinalPackage() {
  using enum TotalItemType;
  return {{Coin, 100}, {InfiniteLife, 60}, {BombBallBoost, 1}, {WildCardBall, 1}};
}

bool BeginnerTaskDataManager::IsComplete(int day) const {
  const BeginnerTaskTarget& row = GetRewardForDays(day);
  return loginDays >= row.LoginDays && NowLevel() >= row.LevelTarget;
}

bool BeginnerTaskDataManager::CanClaimAny() const {
  return std::ranges::any_of(beginnerTaskTargetList.array,
                             [this](const BeginnerTaskTarget& row) { return GetDaysCanClaim(row.LoginDays); });
}

std::vector<int> BeginnerTaskDataManager::ClaimList() { return Claims().GetValue(); }

bool BeginnerTaskDataManager::IsClaimed(int day) { return std::ranges::count(ClaimList(), day) > 0; }

void BeginnerTaskDataManager::RecordClaimDay(int day) {
  std::vector<int> claims = ClaimList();
  claims.push_back(day);
  Claims().SetValue(claims);
  Preferences::Save();
}
