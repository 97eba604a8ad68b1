#include "ui/shell/GameLoading.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/bundles/ResourceLoadComponent.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/SystemInfoManager.h"
#include "foundation/runtime/ApplicationManager.h"
#include "ui/shell/LoadTimer.h"

namespace {

constexpr double kLongest = 10;  // seconds; then the load goes on without its cover
constexpr const char* kTips[] = {
    "Tap the Launch Ring to swap bubbles.",
    "Fill the Magic Orb!",
    "Odin's Rage shocks down 3 lines of bubbles in a direction!",
    "Summon Thor's Strength to smash everything on a row!",
    "Retract your false shots with the UNDO button!",
};

// "MapToGame"
std::string WayTo(std::string scene) {
  std::string from = Scenes::ActiveName();
  for (std::string* name : {&from, &scene}) name->front() = static_cast<char>(std::toupper(name->front()));
  return Str(from, "To", scene);
}

// Of what a player has met so far.
int KnownTips() {
  int level = Preferences::GetInt("NowLevel");
  return 2 + (level >= 14) + (level > 29) + (level > 30);
}

}  // namespace

GameLoading* GameLoading::Cover(const std::string& scene) {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (scene == "game") {
    bundles.PauseDownloadAssetPackInBackground(true);
    ResourceLoadComponent::Instance().RemoveAllLoadTasks();
  }
  if (LoadTimer::Instance().PreviousTime() == 0)
    LoadTimer::Instance().RecordLoadSceneStart(Time::RealNow(), WayTo(scene), CommonModel::Instance().OpenLevel());
  Object* cover = Instantiate(Assets::Load<Template>("Panels/GameLoading"));
  cover->KeepAcrossScenes();
  auto* loading = cover->Get<GameLoading>();
  loading->ShowChange(Random::Int(0, KnownTips()));
  // After the cover has got its pictures, which the last one left.
  if (scene != Scenes::ActiveName()) bundles.UnloadUnUsedAssetbundle(true);
  loading->async = ApplicationManager::LoadSceneAsync(scene);
  loading->async->Hold();
  return loading;
}

void GameLoading::ShowChange(int tip) {
  bool known = tip >= 0 && tip < static_cast<int>(std::size(kTips));
  tipText->SetTerm(known ? kTips[tip] : "");
  if (!known) return;
  Image& picture = *imageTransform->object->Get<Image>();
  picture.sprite = imageSprites.at(tip);
  picture.SetNativeSize();
  imageTransform->SetAnchoredY(imageYoffset.at(tip));
  textTransform->SetAnchoredY(textYoffset.at(tip));
}

void GameLoading::OnStart() {
  AlphaGroup& group = object->GetOrAdd<AlphaGroup>();
  if (SystemInfoManager::IsLowPerformanceMachine()) return;
  group.alpha = 0;
  FadeTo(&group, 1, 0.3);
}

void GameLoading::Frame() {
  countTime += Time::Delta();
  if (countTime < showTime) return;
  if (async) async->Release();
  if (countTime > kLongest || (async && async->IsOver())) {
    loadingBlock = false;
    HideGameLoading();
  }
}
