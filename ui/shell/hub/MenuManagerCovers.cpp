// What the hub lays over the whole screen while something changes behind it.
#include "content/bundles/AssetBundleManager.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"
#include "foundation/sound/SoundBase.h"
#include "map/LevelsMap.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/CloudCover.h"
#include "ui/shell/common/CommonCanvas.h"

namespace {

constexpr double kStaysClosed = 0.6, kClosing = 1, kParting = 1.5;  // seconds

// Of what a player has met so far.
int KnownTips() {
  int level = Preferences::GetInt("NowLevel");
  return 2 + (level >= 14) + (level > 29) + (level > 30);
}

// It outlives the scene. Null when it can't be loaded.
Object* LoadCover(const std::string& name) {
  constexpr const char* kBundle = "gameloading";
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  Object* cover = bundles.LoadObject(kBundle, name, nullptr);
  bundles.UnloadAssetBundle(kBundle, false);
  if (cover) cover->KeepAcrossScenes();
  return cover;
}

}  // namespace

void MenuManager::PlayColoudSpineAnim(Action startAction, Action finishAction) {
  StartRoutine(PlayCloudSpineAnim(std::move(startAction), std::move(finishAction)));
}

Routine MenuManager::PlayCloudSpineAnim(Action startAction, Action finishAction) {
  Ref<CloudCover> clouds = CommonUI_CloudSpine::Instance();
  if (!clouds) {
    DelegateX::InvokeSafely(finishAction);
    co_return;
  }
  clouds->Begin(CloudCover::kClosedAt, 0);
  DelegateX::InvokeSafely(startAction);
  co_await Seconds(kStaysClosed);
  co_await clouds->Part(finishAction);
}

Routine MenuManager::PlayCloudSpineAnim(std::function<void(Action)> startAction, bool isForceShowCloud) {
  Action part = [] { EndProcess(ProcessType::CloudAnimation); };
  Ref<CloudCover> clouds = CommonUI_CloudSpine::Instance();
  bool hasChapter = LevelsMap::Instance() && LevelsMap::Instance()->HasChapter();
  if (clouds && (isForceShowCloud || !hasChapter)) {
    co_await clouds->GetReady();
    clouds->Begin(0, CloudCover::kSlow);
    co_await Seconds(kClosing);
    clouds->SetSpeed(0);
    part = [self = Ref(this), clouds, end = part] {
      if (!self) return;
      clouds->PartAndHide();
      self->After(kParting, end);
      self->ChangeUISidePanelShow(true, true);
    };
  }
  IsBlockSidePanelMove = false;
  // Without anybody to part them, the screen would stay covered.
  if (!startAction || !Guarded("what happens behind the clouds", [&] { startAction(part); })) part();
}

GameLoading* MenuManager::ShowGameLoading() {
  Object* cover = LoadCover("GameLoading");
  BlockTouches(cover != nullptr);
  if (!cover) return nullptr;
  auto* loading = cover->Get<GameLoading>();
  loading->ShowChange(Random::Int(0, KnownTips()));
  return loading;
}

void MenuManager::ShowCharacterLoading(Action finishAction, std::function<bool()> callBackR, bool showAnim) {
  if (!*characterLoading) characterLoading = Ref(LoadCover("CommonUI_CharacterLoading"));
  if (!*characterLoading) return DelegateX::InvokeSafely(finishAction);
  (*characterLoading)->Get<CloudCover>()->PlayCloudSpineAnim(std::move(finishAction), std::move(callBackR), showAnim);
}

bool MenuManager::IsCharacterLoadingShown() {
  return *characterLoading && (*characterLoading)->Get<CloudCover>()->IsClosed();
}

// ----- nothing in the game calls these

Skeleton* MenuManager::CloudLoadingSpine() const {
  CloudCover* clouds = CommonUI_CloudSpine::Instance();
  return clouds ? clouds->CloudSpine.Get() : nullptr;
}

// Each makes itself when it is first asked for.
void MenuManager::CreateResidentObject() {
  CommonCanvasManager::Instance();
  SoundBase::Instance();
  AssetBundleManager::Instance();
}
