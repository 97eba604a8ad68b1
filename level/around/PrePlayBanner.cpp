#include "level/around/PrePlayBanner.h"

#include "engine/core/Str.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "level/around/Counter.h"
#include "level/plan/LevelData.h"

void PrePlayBanner::OnStart() {
  Counter::NameLevel(*level);
  if (goal) goal->SetTerm(Str("Goal_", LevelData::GetTarget()));
  if (!isBeforeLesson) CallAfter("Leave", seconds, [this] { StartRoutine(Leave()); });
}

Routine PrePlayBanner::Leave() {
  Ref<Object> shown = object;
  co_await ScaleTo(shown.Get(), 0, 0.25).SetEase(Ease::InBack);
  SetActive(shown, false);
}
