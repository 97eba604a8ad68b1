/*
 * Puts the economy's tables on the common list and adds one check that walks the rows of three of
 * them. It asks that the names written in tasks, advert places and chest draws can be turned into
 * their types, and that the amounts of a draw make sense.
 */
#include "content/tables/AdsIdDataTemplateManager.h"
#include "content/tables/ChestTemplateManager.h"
#include "content/tables/CyclicityActivityShopTemplateManager.h"
#include "content/tables/PurchaseItemTemplateManager.h"
#include "content/tables/SevenDayTaskRewardTables.h"
#include "content/tables/TableCheck.h"
#include "content/tables/TaskOnceDataTemplateManager.h"

using namespace Orbis::Config;

namespace {

void CheckNames(TableCheck& check) {
  for (const TaskOnceDataTemplate& task : TaskOnceDataTemplateManager::Instance().Items())
    check.ExpectNamed<RecordType, TaskOnceDataTemplate>(task.TaskId, "TaskType", task.TaskType);
  for (const AdsIdDataTemplate& place : AdsIdDataTemplateManager::Instance().Items())
    check.ExpectNamed<AdsChannel, AdsIdDataTemplate>(place.ID, "ChannelType", place.ChannelType);
  for (const ChestTemplate& chest : ChestTemplateManager::Instance().Items()) {
    for (const DrawnEntry& drawn : chest.Draws) {
      check.ExpectNamed<TotalItemType, ChestTemplate>(chest.ID, "Draws", drawn.Name);
      // From 2 to 10 in steps of 2 passes; from 10 to 2, or a step of 0, is reported under the
      // chest's ID with Most as the value found.
      check.Expect<ChestTemplate>(drawn.Step > 0 && drawn.Least <= drawn.Most, chest.ID, "Draws", drawn.Most,
                                  "Least and more, in steps above 0");
    }
  }
}

}  // namespace

void RegisterEconomyTables() {
  Tables::Add<ChestTemplateManager, PurchaseItemTemplateManager, CyclicityActivityShopTemplateManager,
              AdsIdDataTemplateManager, TaskOnceDataTemplateManager, SevenDayTaskRewardTemplateManager,
              SevenDayTaskReward_NewTemplateManager>();
  Tables::AddCheck("tasks and adverts", CheckNames);
}
