#include "level/around/DisappearAfterVictory.h"

#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Graphic.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/turn/mainscript.h"

void DisappearAfterVictory::OnStart() {
  if (mainscript* level = mainscript::Instance())
    level->preFlyingUIEventHandle.Add(this, [this] { DisappearFromScreen(); });
}

void DisappearAfterVictory::DisappearFromScreen() {
  CoroutineManager::StartDelayedCoroutine(this, delaySeconds, [this] { Leave(); });
}

void DisappearAfterVictory::Leave() {
  MoveTo(object, object->Position() + selfMoveDeltaPosition, targetMoveTime).SetEase(ease);
  if (targetFadeTime > 0) {
    if (auto* group = object->Get<AlphaGroup>()) FadeTo(group, 0, targetFadeTime);
    for (Graphic* graphic : object->GetAll<Graphic>()) FadeTo(graphic, 0, targetFadeTime);
  }
  if (targetScaleTime > 0) ScaleTo(object, targetScale, targetScaleTime).OnDone(this, [this] { Destroy(object); });
}
