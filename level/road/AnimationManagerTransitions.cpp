// The way back to the map, and the ways into a level that don't lead over the play button.
#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/time/Time.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/player/LoginJson.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/around/undo/TurnbackTips.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LostTries.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/start/LevelEntry.h"
#include "level/road/start/MenuPlay.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/CommonCanvas.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr double kCloudsClose = 0.8, kBeforeLevel = 0.1;  // seconds until the next scene loads
constexpr int kFailsForAdBonus = 2;

// The undo's lesson counts down from 32 while the player doesn't use it.
void EventBeforeToMap() {
  constexpr int kLastCount = 31;
  TurnbackClockManager* undo = TurnbackClockManager::Instance();
  int count = Preferences::GetInt(TurnbackTips::kGuideKey);
  if (!undo || undo->isGuideLevelUseTurnback || count < kLastCount) return;
  Preferences::SetInt(TurnbackTips::kGuideKey, undo->thisLevelTurnbackTime > 0 ? 1 : count - 1);
}

void ForgetTheLevel() {
  MenuPlay::ClearMapIconChecks();
  MenuPlay::tempLevelPrefab->clear();
  MenuPlay::ClearAddItems();
  MenuPlay::LevelLocalBtnType = LevelLocalBtnType::Normal;
  GameInfoManager& notes = GameInfoManager::Instance();
  notes.RemoveGameTempData("ProcessAutoPopCount");
  notes.RemoveAllOnceGameData();
  GameEvent::ClearAllEventAction();
  AnimationManager::leavingForMap();
}

// The pools take the board down when its scene unloads.
void loadMap() {
  AssetBundleManager::Instance().UnloadUnUsedAssetbundle(true);
  GameUtils::LogBold("SceneManager.LoadSceneAsync(map)：AnimationManager");
  ApplicationManager::LoadSceneAsync("map");
}

void loadGame() {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  bundles.PauseDownloadAssetPackInBackground(true);
  if (Scenes::ActiveName() != "game") bundles.UnloadUnUsedAssetbundle(true);
  GameUtils::LogBold("SceneManager.LoadScene(game):AnimationManager");
  ApplicationManager::LoadScene("game");
}

void NoteChestLevelFail(const PlayMode::Dungeon& dungeon) {
  constexpr int kLastChest = 14, kChestEvery = 3;
  int level = LevelEntry::DungeonLevel();
  std::string key = Str(dungeon.name, "ChestLevelFirstFail", level);
  if ((level == kLastChest || level % kChestEvery == 0) && Preferences::GetInt(key) == 0) Preferences::SetInt(key, 1);
}

void ReportRestart() {
  constexpr int kWatchedLevel = 60;
  int level = CommonModel::Instance().OpenLevel();
  if (PlayMode::IsInDungeon()) {
    return FirebaseRecordManager::RecordDataByEvent(Event::Dungeon_Level_Retry,
                                                    {"LevelNum", level, "DungeonLevelNum", LevelEntry::DungeonLevel()});
  }
  FirebaseRecordManager::RecordDataByEvent(Event::Level_Restart, {"LevelNum", level});
  if (level == kWatchedLevel) FirebaseRecordManager::RecordDataByEvent(Event::Level_Restart60);
}

}  // namespace

// Whichever panel has shown the win, its prize is the player's by now.
void AnimationManager::LeaveForMap() {
  if (!LevelEntry::ClaimExit()) return;
  bool mayShowAdvert =
      GameEvent::Instance() && GameEvent::Instance()->WinStarted() &&
      ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_Show_AdmobInterstitial_InMenuWinClaim);
  mayShowAdvert ? AdsSDKManager::ShowAfterLevel("Win", Depart) : Depart();
}

void AnimationManager::Depart() {
  Time::SetScale(1);
  EventBeforeToMap();
  LoginJson::Instance().RecordGameComplete();
  ForgetTheLevel();
  LevelEntry::NoteEnd(PlayMode::End::Lost);
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  if (LevelEntry::leadsElsewhere()) return;
  LevelEntry::StartLoadTimer("GameToMap");
  InitScript::isGameToMap = true;
  MenuManager::ShowCharacterLoading(
      nullptr, [] { return false; }, true);  // the map parts them
  MenuManager::BlockTouches(true);
  CoroutineManager::StartDelayedCoroutine(kCloudsClose, loadMap);
}

void AnimationManager::FailAndGoToMap() {
  if (Scenes::ActiveName() != "game") return;
  if (auto dungeon = PlayMode::dungeon()) NoteChestLevelFail(*dungeon);
  object->SetActive(false);
  GoToMap();
}

void AnimationManager::StartGame() {
  if (LevelEntry::IsLeaving()) return;
  LevelEntry::Lack lack = LevelEntry::Check();
  if (lack == LevelEntry::Lack::None) return StartGameAfterCheckAd();
  if (lack != LevelEntry::Lack::WalletLife) return;
  BuyLifeShop();
  // Not the shop's own callback, which ends this process.
  if (ProcessData* shop = ProcessManager::Instance().GetProcessForType(ProcessType::OpenLifeShop)) {
    shop->FinishAction = [] {
      if (LevelEntry::Check() == LevelEntry::Lack::None) Instance()->StartGameAfterCheckAd();
    };
  }
}

void AnimationManager::StartGameAfterCheckAd() {
  if (!LevelEntry::ClaimExit()) return;
  Time::SetScale(1);
  if (MenuPlay* panel = MenuPlay::OfHub()) panel->object->SetActive(false);
  MenuManager::BlockTouches(true);
  LevelEntry::Pay(LevelEntry::Way::Direct);
  CoroutineManager::StartDelayedCoroutine(kBeforeLevel, loadGame);
}

void AnimationManager::ReStartGame() {
  if (LevelEntry::IsLeaving()) return;
  ReportRestart();
  LevelEntry::StartLoadTimer("GameToGame");
  StartGame();
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::LEVEL_RETRY});
}

bool AnimationManager::CheckAdBonus() {
  InitScript::bExtraMoveBeforeGame = false;
  int fails = Preferences::GetInt(LostTries::TowardsOfferKey(CommonModel::Instance().OpenLevel()));
  if (fails < kFailsForAdBonus || !CommonCanvas::Instance()->IfExtraMovesBeforeAdsReady()) return false;
  CommonCanvas::Instance()->ShowAdBonus();  // which sets the count back
  return true;
}

// ----- nothing in the game calls these

void AnimationManager::StartGameAfter(double delay) {
  CallAfter("StartGame", delay, [this] { StartGame(); });
}

void AnimationManager::StartGameFinal(double delay) {
  CallAfter("StartGameAfterCheckAd", delay, [this] { StartGameAfterCheckAd(); });
}
