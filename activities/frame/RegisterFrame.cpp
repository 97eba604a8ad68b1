#include "activities/frame/RegisterFrame.h"

#include "activities/frame/ActivationRule.h"
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityModule.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/LaunchCondition.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/ConsoleWords.h"
#include "foundation/player/SavedKeys.h"
#include "map/MapFeatures.h"

namespace {

// "-qacs TreasureDig", or with its first day: "-qacs TreasureDig 2024-05-01".
bool QuickStart(ConsoleCall& call) {
  std::optional<DateTime> day = call.Has(2) ? DateTime::Parse(call.tokens[2]) : DateTimeExpend::Now();
  if (!call.Has(1) || !day || !ActivityManager::StartAt(call.tokens[1], *day)) return false;
  call.needReInMap = true;
  return true;
}

// A late order may be granted before the first map has started the event again.
bool TakesItsItems(const std::string& event) {
  if (Activities::IsJudged(event)) return Activities::IsRunning(event);
  std::optional<ActivityRun> run = ActivityRun::Load(event);
  return run && run->Window().Holds(DateTimeExpend::Now());
}

bool IsOver(const std::string& event) {
  std::optional<ActivityRun> run = ActivityRun::Load(event);
  return run && run->Window().IsOver(DateTimeExpend::Now());
}

}  // namespace

void RegisterActivityFrame(TypeRegistry& types) {
  types.Add<ActivationRule>();
  types.Add<ActivityAttachObject>();
  types.Add<ActivityDelayModule>();
  types.Add<ActivityMapUI>();
  types.Add<ActivityModule>();
  types.Add<BaseLaunchCondition>();
  types.Add<LevelLimited>();
  types.Add<TimeLaunchCondition>();
  types.Add<WeekdayLaunchCondition>();
  EventItems::isRunning.Answer(TakesItsItems);
  EventItems::isOver.Answer(IsOver);
  MapFeatures::loadAhead.Answer(ActivityManager::LoadAhead);
  MapFeatures::blockMapActions.Answer(ActivityManager::EnterMap);
  ConsoleWords::Add("-qacs", QuickStart);
  SavedKeys::KeepOnDevice({"ConsoleTime*", "Console_Force_Start_*"});
}
