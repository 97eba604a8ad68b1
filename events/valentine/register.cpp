#include "activities/frame/Activities.h"
#include "activities/tasks/TaskInfoManager.h"
#include "engine/objects/TypeRegistry.h"
#include "events/valentine/ValentineActivity.h"
#include "events/valentine/older/ValentineActivityFactory.h"
#include "events/valentine/older/ValentineTaskManager.h"
#include "events/valentine/panels/ValentineFinalReward.h"
#include "events/valentine/panels/ValentineLetter.h"
#include "events/valentine/panels/ValentineMainPanel.h"
#include "events/valentine/panels/ValentinePackageManager.h"
#include "events/valentine/panels/ValentineSpineChest.h"
#include "foundation/player/ConsoleWords.h"
#include "program/Subsystems.h"

namespace {

void AddConsoleWord(const char* word, bool untilFill) {
  ConsoleWords::Add(word, [untilFill](ConsoleCall&) {
    ValentineActivity* valentine = ValentineActivity::instance();
    if (valentine) valentine->ConsoleFill(untilFill);
    return valentine != nullptr;
  });
}

}  // namespace

void RegisterValentine(TypeRegistry& types) {
  types.Add<ValentineActivity>();
  types.Add<ValentineFinalReward>();
  types.Add<ValentineLetter>();
  types.Add<ValentineMainPanel>();
  types.Add<ValentinePackageManager>();
  types.Add<ValentineSpineChest>();
  types.Add<ValentineActivityFactory>();
  types.Add<ValentineTaskManager>();
  Activities::Add(
      {.name = ValentineActivity::kName,
       .saves = {"Valentine_Task", "Valentine_Reached", "Valentine_Claimed", "Valentine_Fill", "Valentine_IsComplete",
                 "Valentine_HasGetFinalFlag", "Valentine_CurrentTask*", "Valentine_End", "Valentine_OpenTime",
                 "Guide_ValentineActivityMainPanel_Button", "TaskInfo_930*"}});
  // A level that is played again counts for these tasks alone.
  TaskInfoManager::alsoCountsFor.Answer([](const PlayMode::Level& level) {
    bool counts = level.kind == PlayMode::Kind::Replay && Activities::IsRunning(ValentineActivity::kName);
    return counts ? std::optional<std::string>(ValentineActivity::kName) : std::nullopt;
  });
  ValentineActivity::AddProducts();
  AddConsoleWord("-vf", false);
  AddConsoleWord("-vff", true);
}
