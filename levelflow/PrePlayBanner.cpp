/*
 * Fills in the level number and goal, then shrinks the banner after its delay and deactivates it,
 * unless it has been destroyed by then.
 */
#include "levelflow/PrePlayBanner.h"

#include "board/LevelData.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "foundation/player/CommonModel.h"

void PrePlayBanner::OnStart() {
  level->SetParameter("LEVEL_NUM", Str(CommonModel::Instance().OpenLevel()));
  goal->SetTerm(Str("Goal_", LevelData::GetTarget()));
  ScaleTo(object, 0, 0.25).SetDelay(seconds).SetEase(Ease::InBack).OnDone([self = Ref(this)] {
    if (self) self->object->SetActive(false);
  });
}
