#include "events/weeklytrial/panels/WeekEndDungeonTipsPanel.h"

#include <algorithm>

#include "engine/draw/Sprite.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/weeklytrial/panels/WeekEndGems.h"
#include "events/weeklytrial/rules/WeekEndModel.h"

namespace {
constexpr double kBeforeWalk = 0.6, kStep = 0.5, kRests = 0.5;  // seconds
}  // namespace

void WeekEndDungeonTipsPanel::OnEnable() {
  int now = std::max(0, PlayMode::Played().shownNumber - 1);
  chest->sprite = chests.at(WeekEndModel::ThisWeek().Theme() - 1);
  gems->Show(now);
  Vec3 place = characterObject->LocalPosition();
  place.x = gems->PlaceOf(now);
  characterObject->SetLocalPosition(place);
  StartRoutine(PlayFallback(now));
}

Routine WeekEndDungeonTipsPanel::PlayFallback(int nowFlag) {
  co_await Seconds(kBeforeWalk);
  while (--nowFlag >= 0) {
    co_await MoveLocalXTo(characterObject.Get(), gems->PlaceOf(nowFlag), kStep);
    gems->Light(nowFlag, false);
    co_await Seconds(kRests);
  }
}
