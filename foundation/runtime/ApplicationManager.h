// The application hub: starts the game's services once, lets any code join the application's events, and leaves the
// game in good order. It survives every scene change.
#pragma once

#include <string>

#include "engine/core/Question.h"
#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "foundation/runtime/Singletons.h"

class ApplicationManager : public Component {
 public:
  static inline Static<Signal<>> s_OnApplicationModuleInitEnd;  // the services have started
  static inline Static<Signal<>> s_OnApplicationQuit;           // as the first step of ApplicationQuit
  static inline Static<Signal<bool>> s_OnApplicationPause;      // paused, or going on
  static inline Static<Signal<bool>> s_OnApplicationFocus;      // gained, or lost
  static inline Static<Signal<>> s_OnApplicationUpdate;         // every frame
  static inline Static<Signal<>> s_OnApplicationFixedUpdate;    // every fixed step
  static inline Static<Signal<>> s_OnApplicationLateUpdate;     // every frame, after all frame calls
  static inline Question<void()> launching;  // for register.cpp: at every launch, before the services start

  static ApplicationManager* Instance();  // made when nobody placed one
  static std::string Version();

  // With more of each frame's time for loading than usual.
  static void LoadScene(const std::string& sceneName);
  static SceneLoad LoadSceneAsync(const std::string& sceneName);

  // Ends the program. Closing the window does the same.
  static void ApplicationQuit();

  void Wake() override;
  void Frame() override { s_OnApplicationUpdate->Raise(); }
  void FixedStep() override { s_OnApplicationFixedUpdate->Raise(); }
  void LateFrame() override { s_OnApplicationLateUpdate->Raise(); }
  void OnPause(bool status) override { s_OnApplicationPause->Raise(status); }
  void OnFocus(bool status) override { s_OnApplicationFocus->Raise(status); }

 private:
  void AppLaunch();
  Routine LowerPriorityAfter(SceneLoad load);
};

// In the first scene: makes sure that there is a hub. A second one goes at once.
class MainApplicationManager : public PersistentComponentSingleTon<MainApplicationManager> {
 public:
  void Wake() override;
};
