#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/paths/steps/StepsActivity.h"
#include "events/paths/steps/panels/StepLives.h"
#include "events/paths/steps/rules/StepRun.h"
#include "ui/kit/PriceLabel.h"

void RegisterSteps(TypeRegistry& types) {
  types.Add<AnniversaryDungeonActivity>();
  types.Add<PaintedEggshellActivity>();
  types.Add<StepsMapPanel>();
  types.Add<StepLives>();
  types.Add<StepsNotice>();
  // The levels that were drawn stay until the next draw.
  Activities::Add({.name = "AnniversaryDungeon",
                   .saves = {"ANNIVERSARYDUNGEON_*"},
                   .lasting = {"AnniversaryDungeon.Level.*", "ANNIVERSARYDUNGEON_GUIDE"}});
  Activities::Add({.name = "PaintedEggshell",
                   .saves = {"PAINTEDEGGSHELL_*"},
                   .lasting = {"PaintedEggshell.Level.*", "PAINTEDEGGSHELL_GUIDE"}});
  PriceLabel::Add("PathRun", StepRun::kRestartCost);
  PlayMode::ended.Answer(StepRun::CountLevel);
}
