#include "events/labourday/rules/Hammers.h"

#include <algorithm>

#include "activities/tasks/DataModel_Task.h"
#include "content/FirebaseRecordManager.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"

namespace {

constexpr const char* kFinalReward = "LabourDay2023IsFinalRewardGet";

std::string SiteKey(int index) { return Str("ConstructionComplete", index); }

bool PaysHammer(const TaskData& task) {
  return std::ranges::any_of(task.taskRewards, [](const TaskRewards& stage) {
    return std::ranges::count(stage.rewards, TotalItemType::LabourDayHammer, &SubItemData::type) > 0;
  });
}

int ClaimedTasks(const DataModel_Task& chain) {
  return chain.isTotalComplete() ? static_cast<int>(chain.GetAllTask().size()) : chain.preState();
}

}  // namespace

void Hammers::ReportMission(int claimedTasks) {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Labor_Day_Mission,
                                           {"CompleteTaskNum", claimedTasks});
}

std::vector<int> Hammers::GetUnlockHammerSerial(const DataModel_Task& chain) {
  std::vector<int> serial;
  const auto& tasks = chain.GetAllTask();
  for (int i = 0; i < std::ssize(tasks); ++i) {
    if (PaysHammer(tasks[i])) serial.push_back(i);
  }
  return serial;
}

int Hammers::GetUnlockHammerNum(const DataModel_Task& chain) {
  if (chain.isTotalComplete()) return constructionAmount;
  int claimed = ClaimedTasks(chain);
  return static_cast<int>(
      std::ranges::count_if(GetUnlockHammerSerial(chain), [claimed](int task) { return task < claimed; }));
}

// Equal steps between two hammers; a hammer's mark is passed only with its claim.
float Hammers::GetProgressEndValue(const DataModel_Task& chain) {
  std::vector<int> serial = GetUnlockHammerSerial(chain);
  int index = ClaimedTasks(chain), previous = 0;
  float one = serial.empty() ? 0 : 1.f / static_cast<float>(serial.size());
  for (size_t k = 0; k < serial.size(); previous = serial[k++]) {
    if (serial[k] < index) continue;
    return one * (static_cast<float>(k) +
                  static_cast<float>(index - previous) / static_cast<float>(serial[k] - previous + 1));
  }
  return serial.empty() ? 0 : 1;
}

bool Hammers::CheckConstructionIsComplete(int index) { return Preferences::GetInt(SiteKey(index)) != 0; }

int Hammers::GetCompletedConstructionNum() {
  int built = 0;
  for (int i = 1; i <= constructionAmount; ++i) built += CheckConstructionIsComplete(i);
  return built;
}

int Hammers::GetUnusedHammerNum(const DataModel_Task& chain) {
  return GetUnlockHammerNum(chain) - GetCompletedConstructionNum();
}

bool Hammers::Build(const DataModel_Task& chain, int index) {
  bool isSite = index >= 1 && index <= constructionAmount;
  if (!isSite || GetUnusedHammerNum(chain) < 1 || CheckConstructionIsComplete(index)) return false;
  Preferences::SetInt(SiteKey(index), 1);
  Preferences::Save();
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Labor_Day_Construct,
                                           {"UsedHammerNum", GetCompletedConstructionNum()});
  return true;
}

ItemPackage Hammers::GetCompleteReward() {
  using enum TotalItemType;
  return {{HeadIcon_37, 1},         {BombBallBoost, 1}, {WildCardBall, 1}, {StraightShockBalllBoost, 1},
          {LineEliminationBall, 1}, {ElfBoost, 1},      {EnergyBoost, 1},  {MoreMovesBoost, 1},
          {TurnbackTime, 1}};
}

bool Hammers::IsFinalRewardGet() { return Preferences::GetInt(kFinalReward) == 1; }

void Hammers::SetFinalRewardGetData() {
  Preferences::SetInt(kFinalReward, 1);
  Preferences::Save();
}
