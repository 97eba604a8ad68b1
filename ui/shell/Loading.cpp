#include "ui/shell/Loading.h"

#include "content/remote/ConfigManager.h"
#include "engine/objects/Scenes.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "foundation/runtime/ApplicationManager.h"

namespace {

constexpr double kAtLeast = 3, kAfterLoad = 0.3, kPreparation = 3;  // seconds
constexpr const char* kPrepare = "LoadTutorialAni";

bool IsWanted() { return ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_SHOW_LOADING_ANIMATION); }

}  // namespace

void Loading::Wake() {
  if (Instance()) return DestroyNow(object);
  instance = Ref(this);
  if (IsWanted()) PrepareLater();
}

void Loading::PrepareLater() {
  CallAfter(kPrepare, kPreparation, [this] { LoadTutorialAni(); });
}

void Loading::LoadTutorialAni() {
  const Tutorial& tutorial = Random::Pick(tutorials);
  Object* made = Instantiate(tutorial.animation, tutorialRoot.Get());
  made->SetActive(false);
  tutorialSkeAni = made;
  tutorialDesLocalize->SetTerm(tutorial.text);
}

void Loading::ShowLoading() {
  if (!tutorialSkeAni) {
    CancelCall(kPrepare);
    LoadTutorialAni();
  }
  tutorialSkeAni->SetLocalPosition({});
  tutorialSkeAni->SetActive(true);
  loadingBg->SetActive(true);
}

void Loading::HideLoading() {
  Destroy(tutorialSkeAni);
  tutorialSkeAni = {};
  loadingBg->SetActive(false);
  PrepareLater();
}

Routine Loading::LoadSceneAsync(std::string sceneName) {
  if (!IsWanted()) {
    ApplicationManager::LoadScene(sceneName);
    co_return;
  }
  ShowLoading();
  double end = Time::Now() + kAtLeast;
  SceneLoad async = ApplicationManager::LoadSceneAsync(sceneName);
  async.Hold();
  co_await Until([async] { return async.IsOver() || async.Progress() > 0.899; });
  co_await Seconds(std::max(kAfterLoad, end - Time::Now()));
  async.Release();
  co_await NextFrame();
  HideLoading();
}
