/*
 * Closes a level's panel and carries out what the player chose on it. The choices share CloseAnd,
 * which plays the closing motion and runs the chosen step when that motion's time is up, so the
 * step sees the game as it is then and not as it was at the press. Steps that leave the level go
 * through LeaveForMap or LoadLevel, which put the shared state in order before LoadBehindCover
 * changes the scene.
 */
#include "levelflow/AnimationManager.h"

#include "activities/RecordType.h"
#include "board/LevelModel.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/bundles/ResourceLoadComponent.h"
#include "content/remote/FireBaseByDay.h"
#include "economy/InitScript.h"
#include "engine/time/Time.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/player/LoginJson.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/sound/SoundBase.h"
#include "gameplay/GameEvent.h"
#include "map/LevelsMap.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/LoadTimer.h"
#include "ui/shell/MenuManager.h"

namespace {

// "MapToGame"
std::string WayTo(std::string scene) {
  // Both names need at least one character, since front() has no meaning on an empty string.
  std::string from = Scenes::ActiveName();
  for (std::string* name : {&from, &scene}) name->front() = static_cast<char>(std::toupper(name->front()));
  return Str(from, "To", scene);
}

void LoadBehindCover(const std::string& scene) {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (scene == "game") {
    bundles.PauseDownloadAssetPackInBackground(true);
    ResourceLoadComponent::Instance().RemoveAllLoadTasks();
  }
  // A start is recorded just when the previous time reads 0; otherwise the timer is left as it
  // stands.
  if (LoadTimer::Instance().PreviousTime() == 0)
    LoadTimer::Instance().RecordLoadSceneStart(Time::RealNow(), WayTo(scene), CommonModel::Instance().OpenLevel());
  GameLoading* cover = MenuManager::ShowGameLoading();
  // After the cover has got its pictures, which the last one left.
  if (scene != Scenes::ActiveName()) bundles.UnloadUnUsedAssetbundle(true);
  SceneLoad load = ApplicationManager::LoadSceneAsync(scene);
  // With a cover, the load is held and handed over to it. Without one there is nobody to hand it
  // to, so the load runs on and the loading block is lifted here.
  if (cover) {
    load.Hold();
    cover->async = load;
  } else {
    GameLoading::loadingBlock = false;
  }
}

}  // namespace

void AnimationManager::CloseAnd(std::function<void()> then) {
  // A second press while the panel is closing ends here, so its step is dropped and the first one
  // runs once.
  if (std::exchange(closing, true)) return;
  SoundBase::Instance()->PlaySound(AudioKind::UIClose);
  PanelMotion::Close(*object);
  CallAfter("close", PanelMotion::kCloseSeconds, [this, then] {
    // Cleared for a panel that is merely hidden: it can be shown again and must then be able to
    // close again. The step runs before the panel is destroyed or hidden.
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
    // The state is checked after the closing motion; if the game has left Pause by then, its newer
    // state is kept.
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
    // With 500 levels, finishing 499 loads 500, while finishing 500 gives 501 and leads to the
    // map.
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
  LoadBehindCover("map");
}

void AnimationManager::LoadLevel(int level) {
  Time::SetScale(1);
  // Set before LoadBehindCover, which may read the open level for its time record.
  CommonModel::Instance().SetOpenLevel(level);
  GameInfoManager::Instance().AddEnterGameTime();
  GameInfoManager::Instance().AddGameTempData("IsMapNewestLevel", level == LevelsMap::NowLevel());
  LoadBehindCover("game");
}
