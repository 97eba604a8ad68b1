#include "activities/frame/Activities.h"
#include "content/tables/TableCheck.h"
#include "engine/objects/TypeRegistry.h"
#include "events/halloweenclimb/HalloweenClimbActivity.h"
#include "events/halloweenclimb/panels/HalloweenClimbButton.h"
#include "events/halloweenclimb/panels/HalloweenClimbGamePanel.h"
#include "events/halloweenclimb/panels/HalloweenClimbItemSlot.h"
#include "events/halloweenclimb/rules/ClimbLadder.h"
#include "events/halloweenclimb/tables/HalloweenClimbTaskTemplateManager.h"
#include "foundation/player/ConsoleWords.h"
#include "level/plan/LevelDifficultyManager.h"
#include "program/Subsystems.h"

using namespace Orbis::Config;

void RegisterHalloweenclimb(TypeRegistry& types) {
  types.Add<HalloweenClimbActivity>();
  types.Add<HalloweenClimbButton>();
  types.Add<HalloweenClimbGamePanel>();
  types.Add<HalloweenClimbItemSlot>();
  Tables::Add<HalloweenClimbTaskTemplateManager>();
  Tables::AddCheck("climb", [](TableCheck& check) {
    int before = 0;
    for (const HalloweenClimbTask& task : ClimbLadder::Tasks()) {
      check.Expect<HalloweenClimbTaskTemplate>(task.targetAmount > before, task.ID, "TargetAmount", task.targetAmount,
                                               "more than the one below");
      before = task.targetAmount;
    }
  });
  Activities::Add({.name = ClimbLadder::kEvent, .saves = {"HALLOWEEN_CLIMB_*", "HALLOWEEN_TUTORIAL"}});
  PlayMode::ended.Answer(ClimbLadder::OnLevelEnded);
  LevelDifficultyManager::adjustment.Answer(ClimbLadder::GetLevelChangeScore);
  ConsoleWords::Add("-hcs", [](ConsoleCall& call) {
    std::optional<int> step = call.Number(1);
    if (step) ClimbLadder::SetLevel(*step);
    return step.has_value();
  });
}
