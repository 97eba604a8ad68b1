#include "levelflow/AnimationManager.h"

#include "activities/RecordType.h"
#include "board/LevelModel.h"
#include "content/remote/FireBaseByDay.h"
#include "economy/InitScript.h"
#include "engine/time/Time.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "gameplay/GameEvent.h"
#include "map/LevelsMap.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/GameLoading.h"

void AnimationManager::CloseAnd(std::function<void()> then) {
  if (std::exchange(closing, true)) return;
  SoundBase::Instance()->PlaySound(AudioKind::UIClose);
  PanelMotion::Close(*object);
  CallAfter("close", PanelMotion::kCloseSeconds, [this, then] {
    closing = false;
    if (then) then();
    if (OnCloseIsDestroy) {
      Destroy(object);
    } else {
      object->SetActive(false);
    }
  });
}

void AnimationManager::Close() { CloseAnd({}); }

void AnimationManager::Resume() {
  CloseAnd([] {
    GameEvent* game = GameEvent::Instance();
    if (game && game->gameStatus == GameState::Pause) game->gameStatus = game->oldStatus;
  });
}

void AnimationManager::GiveUp() {
  CloseAnd([] {
    GameEvent* game = GameEvent::Instance();
    if (game && !game->WinStarted()) game->SetGameStatus(GameState::GameOver);  // a shot may win behind the pause
  });
}

void AnimationManager::GoToMap() {
  CloseAnd([] { LeaveForMap(); });
}

void AnimationManager::ReStartGame() {
  CloseAnd([] {
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::LEVEL_RETRY});
    LoadLevel(CommonModel::Instance().OpenLevel());
  });
}

void AnimationManager::PlayNextLevel() {
  CloseAnd([] {
    int next = CommonModel::Instance().OpenLevel() + 1;
    if (next > LevelModel::Instance().LEVEL_NUM()) {
      LeaveForMap();
    } else {
      FireBaseByDay::RecordPlayerDay();
      LoadLevel(next);
    }
  });
}

void AnimationManager::LeaveForMap() {
  Time::SetScale(1);
  LoginJson::Instance().RecordGameComplete();
  GameInfoManager::Instance().RemoveAllOnceGameData();
  InitScript::isGameToMap = true;
  GameEvent::ClearAllEventAction();
  GameLoading::Cover("map");
}

void AnimationManager::LoadLevel(int level) {
  Time::SetScale(1);
  CommonModel::Instance().SetOpenLevel(level);
  GameInfoManager::Instance().AddEnterGameTime();
  GameInfoManager::Instance().AddGameTempData("IsMapNewestLevel", level == LevelsMap::NowLevel());
  GameLoading::Cover("game");
}
