#include "activities/frame/PermanentActivity.h"

#include <algorithm>

#include "activities/frame/Activities.h"
#include "economy/InitScript.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/objects/Template.h"
#include "foundation/player/GameInfoManager.h"

void PermanentActivityManager::AddAll() {
  for (const std::string& name : Activities::NamesOf(Activities::Kind::Permanent))
    Guarded("the start of " + name, [&] { AddActivity(name); });
}

bool PermanentActivityManager::AddActivity(const std::string& name) {
  const Activities::Entry* entry = Activities::Find(name);
  if (!entry || object->Find(name)) return false;
  Ref<Object> made = Instantiate(Assets::Load<Template>(entry->TemplateName()), object);
  made->name = name;
  Ref<PermanentActivity> feature = made->Get<PermanentActivity>();
  if (!feature->IsInActivity()) {
    DestroyNow(made.Get());
    return false;
  }
  feature->InitActivity();
  return true;
}

void PermanentActivityManager::AutoAction(const std::function<void()>& action, const PopCounts& counts) {
  int starts = GameInfoManager::Instance().TodayEnterGameCount.GetValue();
  if (counts.empty() || (InitScript::isGameToMap && std::ranges::count(counts, starts) > 0)) action();
}
