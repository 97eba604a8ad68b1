#include "activities/frame/PermanentActivity.h"

#include <algorithm>

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "economy/InitScript.h"
#include "engine/core/Log.h"
#include "foundation/player/GameInfoManager.h"

void PermanentActivityManager::AddAll() {
  for (const std::string& name : Activities::NamesOf(Activities::Kind::Permanent))
    Guarded("the start of " + name, [&] { AddActivity(name); });
}

bool PermanentActivityManager::AddActivity(const std::string& name) {
  if (!Activities::Find(name) || object->Find(name)) return false;
  Ref<PermanentActivity> feature = object->Get<ActivityManager>()->Make(name)->Get<PermanentActivity>();
  if (!feature->IsInActivity()) {
    DestroyNow(feature->object);
    return false;
  }
  feature->InitActivity();
  return true;
}

// ----- nothing in the game calls these

void PermanentActivityManager::AutoAction(const std::function<void()>& action, const PopCounts& counts) {
  int starts = GameInfoManager::Instance().TodayEnterGameCount.GetValue();
  if (counts.empty() || (InitScript::isGameToMap && std::ranges::count(counts, starts) > 0)) action();
}
