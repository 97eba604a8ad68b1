// From the play button to the level's scene.
#include "ads/RewardedVideo.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/bundles/ResourceLoadComponent.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FireBaseByDay.h"
#include "engine/core/WhileThere.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/plan/GameEvent.h"
#include "level/road/start/LevelEntry.h"
#include "level/road/start/MenuPlay.h"
#include "map/LevelsMap.h"
#include "shop/lives/MenuLifeShopNew.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"

namespace {

constexpr double kCheckAfter = 0.4, kStartAfter = 0.1, kLoadAfter = 0.1;  // seconds, each after the one before

void SyncTotalStars() {
  LevelsMap* map = LevelsMap::Instance();
  if (!map || ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Show_StarChest_Map)) return;
  Preferences::SetInt("TotalStars", map->GetTotalStars());
}

void LoadBehindCover() {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  bundles.PauseDownloadAssetPackInBackground(true);
  ResourceLoadComponent::Instance().RemoveAllLoadTasks();
  Ref<GameLoading> cover = MenuManager::ShowGameLoading();
  GameLoading::loadingBlock = bool(cover);
  // After the cover has got its pictures, which the last one left.
  if (Scenes::ActiveName() != "game") bundles.UnloadUnUsedAssetbundle(true);
  CoroutineManager::StartDelayedCoroutine(kLoadAfter, [cover] {
    GameUtils::LogBold("SceneManager.LoadSceneAsync(game):MenuPlay");
    SceneLoad load = ApplicationManager::LoadSceneAsync("game");
    if (!cover) return;
    load.Hold();
    cover->async = load;
  });
}

}  // namespace

void MenuPlay::OnPlayClick() {
  if (clickPlay || isQuitting || LevelEntry::IsLeaving()) return;
  if (OffersBeforeHardLevel()) return;
  clickPlay = true;
  SyncTotalStars();
  CallAfter("start", kCheckAfter, [this, hold = std::make_shared<TouchHold>()]() mutable {
    hold.reset();
    CheckStart();
  });
}

// Not to who can't enter it. The offer lies over the panel, and its closing presses play again.
bool MenuPlay::OffersBeforeHardLevel() {
  bool isNewest = Scenes::ActiveName() == "map" && PlayMode::Played().kind == PlayMode::Kind::Newest;
  return isNewest && !*extraStartGameCheck && LevelEntry::Check() == LevelEntry::Lack::None &&
         opensHardLevelNotice(WhileThere(this, [this] { OnPlayClick(); }));
}

void MenuPlay::OnWatchVideoClick() {
  if (clickPlay) return;
  watchVideo = true;
  OnPlayClick();
}

void MenuPlay::OnAdvertPaid() { retryNewButton->Active() ? OnRetryClick() : OnPlayClick(); }

void MenuPlay::CheckStart() {
  clickPlay = false;
  bool withAdvert = std::exchange(watchVideo, false);
  std::function<bool()> ownCheck = *extraStartGameCheck;
  LevelEntry::Lack lack = ownCheck ? LevelEntry::Lack::None : LevelEntry::Check();
  if (lack == LevelEntry::Lack::WalletLife) return DetourToLifeShop();
  if (lack == LevelEntry::Lack::OwnLife) return;
  // The panel stays under the advert, for a player who closes that early. Its payout presses play again.
  if (withAdvert) {
    object->SetActive(true);
    return VideoButtonNew->Get<RewardedVideo>()->ShowRewardedAdsForRandomBoost();
  }
  if ((ownCheck && !ownCheck()) || !LevelEntry::ClaimExit()) return;
  object->SetActive(false);
  MenuManager::BlockTouches(true);
  CallAfter("start", kStartAfter, [this, isAdmitted = bool(ownCheck)] { StartGame(isAdmitted); });
}

void MenuPlay::DetourToLifeShop() {
  auto comeBack = [this, state = GameEvent::State()] {
    MenuLifeShopNew::isOnTheWay.Clear();
    // Once the shop has put its blur away.
    CallAfter("start", 0, [this, state] {
      GameEvent::Instance()->gameStatus = state;
      object->SetActive(true);
    });
  };
  MenuLifeShopNew::isOnTheWay.Set(true);
  object->SetActive(false);
  // Forced: were it refused as a second click, nothing would bring the panel back.
  ProcessManager::Instance().ForceInsertRegister(
      ProcessType::OpenLifeShop, [] { MenuManager::Instance()->OpenLifeShop(); }, WhileThere(this, comeBack), false,
      true);
}

void MenuPlay::StartGame(bool isAdmitted) {
  FireBaseByDay::RecordPlayerDay();
  {
    Preferences::Together together;  // a price that a listener takes, and what it pays for
    CheckActivityStartGame();
    LevelEntry::Pay(isAdmitted ? LevelEntry::Way::Admitted : LevelEntry::Way::Panel);
    startGameCheck->RaiseOnce();
  }
  openPanelCheck->Clear();
  LoadBehindCover();
}
