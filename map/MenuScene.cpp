#include "map/MenuScene.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/network/NetworkPingManager.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/ApplicationManager.h"
#include "level/road/start/LevelEntry.h"
#include "ui/shell/LoadTimer.h"
#include "ui/shell/ProcessManager.h"

namespace {

constexpr double kFirstWait = 0.2, kSecondWait = 0.2;  // seconds
constexpr int kStep = 6;                               // of the bar in a frame, at most

}  // namespace

void MenuScene::OnStart() {
  AssetBundleManager::Instance().Init();
  ProgressText->SetParameter("PROGRESS", "0");
  StartRoutine(Boot());
  if (Skeleton* logo = logoAnim.Get()) {
    logo->Play("active", false);
    logo->Queue("idle", true);
  }
}

Routine MenuScene::Boot() {
  SetProgressBar(true);
  co_await Seconds(kFirstWait);
  if (loadingEff) {
    if (auto* particles = loadingEff->GetBelow<ParticleSystem>()) particles->Play();
  }
  co_await Seconds(kSecondWait);
  CommonModel& player = CommonModel::Instance();
  bool firstTime = std::exchange(*InitScript::FirstTime, false);
  InitScript::isMenuToMap = !firstTime;
  if (firstTime) {
    LoadTimer::Instance().RecordLoadSceneStart(Time::RealNow(), "MenuToGame", 1);
    LevelEntry::Open({.number = 1});
    ProcessManager::Instance().LaunchProcess();
  } else {
    LoadTimer::Instance().RecordLoadSceneStart(Time::RealNow(), "MenuToMap", player.OpenLevel());
  }
  async = ApplicationManager::LoadSceneAsync(firstTime ? "game" : "map");
  async->Hold();
}

void MenuScene::SetProgressBar(bool isLoadScene) {
  Progress_Text->object->SetActive(false);
  LoadingProcess->SetActive(isLoadScene);
  DownloadProcess->SetActive(!isLoadScene);
}

void MenuScene::Frame() {
  if (isComplete || !async) return;
  if (sceneProgressVaule < 100) {
    double progress = async->Progress();
    sceneProgressVaule = progress < 0.9 - 1e-6 ? static_cast<int>(progress * 10000 / 90) : 100;
  }
  if (curProgressValue < sceneProgressVaule) {
    curProgressValue = std::min(curProgressValue + kStep, 100);
    ProgressText->SetParameter("PROGRESS", Str(curProgressValue));
    progressImg->fillAmount = curProgressValue / 100.f;
  }
  if (progressImg->fillAmount > 0.95f && loadingEff) loadingEff->SetActive(false);
  if (curProgressValue < 100) return;
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (bundles.IsWaiting()) {
    if (NetworkPingManager::IsContectNet()) {
      bundles.SetVitalAssetBundlesDownloadState();
    } else {
      bundles.SetAssetBundleDownloadComplete();
    }
  }
  if (bundles.IsCompleteState()) {
    progressImg->fillAmount = 1;
    EnterScene();
  } else {
    ShowPreparation();
  }
}

void MenuScene::ShowPreparation() {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  double total = bundles.TotalAssetPackSize;
  if (total > 0) {
    SetProgressBar(false);
    double part = std::min(1.0, static_cast<double>(bundles.DownloadProgressVaule));
    DownloadText->SetParameter("DOWNLOAD_BYTE", Str(static_cast<int>(part * total)), false);
    DownloadText->SetParameter("DOWNLOAD_TOTAL", Str(static_cast<int>(total)));
    progressImg->fillAmount = static_cast<float>(part);
  } else {
    Progress_Text->object->SetActive(true);
    ProgressText->object->SetActive(false);
    progressImg->fillAmount = 0;
  }
}

void MenuScene::EnterScene() {
  isComplete = true;
  FirebaseInit::RecordLoginEvent();
  RetrieveManager::needActive = true;
  ChooseFirstLanguage();
  async->Release();
}

// Once for an installation.
void MenuScene::ChooseFirstLanguage() {
  if (Preferences::GetInt("StartUpLanguageCheck") != 0) return;
  Preferences::SetInt("StartUpLanguageCheck", 1);
  std::string system = CommonModel::Instance().SystemLanguage();
  bool readsEnglish =
      system == "Norwegian" || system == "Finnish" || system == "Swedish" || system == "Danish" ||
      (system == "Korean" && ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_KOREAN_DEVICE_USE_ENGLISH));
  if (readsEnglish) Localization::SetCurrent("English");
}
