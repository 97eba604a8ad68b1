#include "events/christmas/tasks/ChristmasTaskManager.h"

#include <algorithm>

#include "engine/store/Preferences.h"
#include "map/LevelsMap.h"

namespace {

constexpr const char* kBells = "Christmas2020CurrentTaskID";
constexpr int kFirstTask = 1001, kBellsOfAll = 1004, kBellsOfChampions = 1007;
constexpr int kSpinTaken = 2;  // the wheel says so

}  // namespace

ChristmasTaskType ChristmasTaskManager::GetCurrentTaskType() {
  int place = Preferences::GetInt(kPlace) + 1;
  return static_cast<ChristmasTaskType>(std::min(place, static_cast<int>(ChristmasTaskType::Finish)));
}

std::vector<int> ChristmasTaskManager::AcceptChristmasTask() {
  if (GetCurrentTaskType() < ChristmasTaskType::BellTask || !Preferences::Has(kBells))
    Preferences::SetInt(kBells, LevelsMap::IsGameCleared() ? kBellsOfChampions : kBellsOfAll);
  std::vector<int> tasks;
  for (int type = 0; type < static_cast<int>(ChristmasTaskType::StarTask); ++type) tasks.push_back(kFirstTask + type);
  tasks[static_cast<int>(ChristmasTaskType::BellTask) - 1] = Preferences::GetInt(kBells);
  return tasks;
}

bool ChristmasTaskManager::IsAllDone() {
  return GetCurrentTaskType() == ChristmasTaskType::Finish && Preferences::GetInt(kSpin) == kSpinTaken;
}
