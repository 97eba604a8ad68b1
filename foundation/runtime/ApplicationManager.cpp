/*
 * Keeps one hub alive across scenes, starts the services at its first Wake, and carries out scene
 * loads and the exit. A load raises the loading priority and sets the earlier one aside; it comes
 * back when a scene has loaded, when a load fails, or when a background load is nearly done. The
 * exit clears the scenes first and then goes through LoadScene like any other change of scene.
 */
#include "foundation/runtime/ApplicationManager.h"

#include "content/FirebaseRecordManager.h"
#include "content/remote/AppsFlyerManager.h"
#include "engine/app/App.h"
#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/ui/Input.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/DevicePerformanceManager.h"
#include "foundation/runtime/MainThreadQueue.h"
#include "foundation/runtime/Timer.h"

namespace {

constexpr const char* kVersion = "1.0.0";

Static<Ref<ApplicationManager>> instance;
Static<bool> launched{false};
Static<bool> quitting{false};

// The priority from before the present loads; none while nothing raised it.
Static<std::optional<LoadingPriority>> originalBackgroundLoadingPriority;

void RaisePriority(std::string_view caller) {
  std::optional<LoadingPriority>& original = originalBackgroundLoadingPriority;
  // Only the first of several overlapping loads stores the priority. A second one would read High
  // and make that the value to return to.
  if (!original) original = Scenes::Priority();
  GameUtils::LogBold(Str(caller, " originalBackgroundLoadingPriority:", ToName(*original)), GameUtils::Color::red);
  Scenes::SetPriority(LoadingPriority::High);
}

void RestorePriority() {
  std::optional<LoadingPriority>& original = originalBackgroundLoadingPriority;
  if (original) Scenes::SetPriority(*original);
  // A background load can get here twice, from Loaded and from LowerPriorityAfter. After the reset
  // the second call finds nothing to do.
  original.reset();
}

}  // namespace

std::string ApplicationManager::Version() { return kVersion; }

ApplicationManager* ApplicationManager::Instance() {
  // The search comes first so that a hub already placed in a scene is used instead of a second one
  // being made.
  if (!*instance) instance = Ref(World::Get().FindFirst<ApplicationManager>());
  if (!*instance) Instantiate(Assets::Load<Template>("ApplicationManager"));  // its Wake registers it
  return instance->Get();
}

void ApplicationManager::Wake() {
  // A surplus hub removes its whole object and returns before it can touch the instance or launch
  // anything.
  if (*instance && instance->Get() != this) return DestroyNow(object);
  instance = Ref(this);
  object->KeepAcrossScenes();
  // The flag is static and outlasts the hub, so a later hub does not start the services again.
  if (!std::exchange(*launched, true)) AppLaunch();
}

// The engine keeps the screen awake and runs on in the background by itself.
void ApplicationManager::AppLaunch() {
  Input::SetMultiTouch(false);
  App::SetFrameRate(DevicePerformanceManager::SetTargetFrameRate());
  ApplicationManager::launching();
  Timer::Init();
  AppsFlyerManager::Init();
  MainThreadQueue::InitMainThreadQueue();
  App::ExitAsked().Add(this, ApplicationQuit);
  Scenes::Loaded().Add(this, [](const std::string&) { RestorePriority(); });
  s_OnApplicationModuleInitEnd->Raise();
}

void ApplicationManager::LoadScene(const std::string& sceneName) {
  RaisePriority("LoadScene");
  // A load that did not start must not depend on Loaded to bring the priority back.
  if (!Scenes::Load(sceneName)) RestorePriority();
}

SceneLoad ApplicationManager::LoadSceneAsync(const std::string& sceneName) {
  RaisePriority("LoadSceneAsync");
  SceneLoad load = Scenes::LoadInBackground(sceneName);
  // The routine runs on the hub because the hub survives the scene change that it is waiting for.
  Instance()->StartRoutine(Instance()->LowerPriorityAfter(load));
  return load;
}

// A held load stands still at 0.9, so there is no need to hurry from then on.
Routine ApplicationManager::LowerPriorityAfter(SceneLoad load) {
  while (load.Progress() < 0.9) co_await NextFrame();
  co_await NextFrame();
  RestorePriority();
}

void ApplicationManager::ApplicationQuit() {
  // Further requests to leave end here, so the signal, the event and the clearing happen once.
  if (std::exchange(*quitting, true)) return;
  s_OnApplicationQuit->Raise();
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::App_Exit);
  // Joined before the load below, whose scene change sets it off. The program therefore exits at
  // the next unload and not when this function returns.
  Scenes::Unloaded().Add([](const std::string&) {
    GameUtils::LogBold("ApplicationQuit：sceneUnloaded");
    App::Exit();
  });
  for (auto& scene : World::Get().Scenes()) {
    // Passing over the kept scene leaves the objects that survive scene changes, the hub among
    // them, in place until the exit.
    if (scene.get() == &World::Get().KeptScene()) continue;
    for (Object* root : scene->Roots()) Destroy(root);
  }
  GameUtils::LogBold("LoadScene(Null):ApplicationManager");
  LoadScene("Null");
}

void MainApplicationManager::Wake() {
  // Asking for Instance is what makes the hub when there is none. Without this log line, that call
  // would be gone too.
  if (Register()) LogInfo(Str("ApplicationManager:", ApplicationManager::Instance()->object->name));
}
