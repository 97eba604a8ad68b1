#include "features/passes/tables/PassTables.h"

#include <algorithm>

using namespace Orbis::Config;

std::vector<ChristmasPassTask> ChristmasPassDataTemplateManager::GetTaskList() const {
  auto tasks = Each([](const ChristmasPassDataTemplate& row) {
    return ChristmasPassTask{row.ID,
                             static_cast<TaskTarget>(row.TargetType),
                             row.TargetNum,
                             ToItems(row.NormalRewards),
                             row.NormalChestId,
                             ToItems(row.GoldenRewards),
                             row.GoldenChestId};
  });
  std::ranges::sort(tasks, {}, &ChristmasPassTask::ID);
  return tasks;
}

std::vector<GoldenPassZero_JsonData> GoldenPassSeasonRewardTemplateManager::GetZeroLines(bool isFree) const {
  std::vector<GoldenPassZero_JsonData> lines;
  for (const GoldenPassSeasonRewardTemplate* row : Indexed()) {
    if (row->IsFree == isFree) lines.push_back(TransferData(*row));
  }
  std::ranges::stable_sort(lines, {}, &GoldenPassZero_JsonData::SeasonId);
  return lines;
}
