#include "level/board/PopupScoreInfo.h"

#include "engine/text/WorldText.h"
#include "engine/time/Tween.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"

namespace {
constexpr int kMostSpare = 30;
}

void PopupScoreInfo::OnEnable() {
  scoreText->color = {};
  SetWaitTime(waitTime);
}

void PopupScoreInfo::SetWaitTime(double seconds) {
  waitTime = seconds;
  CallAfter("GoBack", seconds, [this] { GoBack(); });
}

void PopupScoreInfo::GoBack() {
  KillTweens(object);
  object->SetLocalScale(1);
  scoreText->color = {};
  GameSceneFactory* factory = GameSceneFactory::Instance();
  if (!factory) return Destroy(object);
  GamePrefabPool::Instance()->DespawnObject("game", factory->GetPopupTemplate(popupColor), object, kMostSpare);
}
