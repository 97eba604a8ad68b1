#include "content/bundle_ui/PopupTurns.h"
#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "ui/shell/BackButton.h"
#include "ui/shell/BackButtonManager.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/Loading.h"
#include "ui/shell/LoadingProcess.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/MenuScene.h"
#include "ui/shell/ProcessBlockPanel.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/fit/CameraSize.h"
#include "ui/shell/fit/SafeAreaPanel.h"
#include "ui/shell/fit/ScreenAdapter.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/panels/AssetBundleInstantiate.h"
#include "ui/shell/panels/ExtendMenuPanel.h"
#include "ui/shell/panels/MenuPanelTipBar.h"
#include "ui/shell/panels/PanelBars.h"
#include "ui/shell/panels/UICommonController.h"
#include "ui/shell/panels/UIPanelBase.h"

void RegisterFitters(TypeRegistry& types);

namespace {

void QueueDownloadDialogs() {
  PopupTurns::takeNow.Answer([](const std::string& name, std::function<void()> show) {
    ProcessManager::Instance().ForceInsertRegister(name, std::move(show), nullptr, false, true);
  });
  PopupTurns::waitForTurn.Answer([](const std::string& name, std::function<void()> show, int priority) {
    ProcessManager::Instance().Register(name, std::move(show), priority);
  });
  PopupTurns::showSpinner.Answer(
      [](Object& spinner, bool isShown) { spinner.Get<LoadingProcess>()->ShowLoading(isShown); });
  PopupTurns::end.Answer(
      [](const std::string& name) { ProcessManager::Instance().SetProcessState(name, ProcessState::End); });
}

}  // namespace

void RegisterShell(TypeRegistry& types) {
  QueueDownloadDialogs();
  RegisterFitters(types);
  types.Add<AssetBundleInstantiate>();
  types.Add<ClearABControl>();
  types.Add<BackButton>();
  types.Add<BackButtonManager>();
  types.Add<CameraAdapter>();
  types.Add<CameraSize>();
  types.Add<ExtendMenuPanel>();
  types.Add<GameLoading>();
  types.Add<Loading>();
  types.Add<LoadingProcess>();
  types.Add<MainMenu>();
  types.Add<MenuManager>();
  types.Add<MenuPanel>();
  types.Add<MenuPanelTipBar>();
  types.Add<MenuScene>();
  types.Add<ProcessBlockPanel>();
  types.Add<SafeAreaPanel>();
  types.Add<ScreenAdapter>();
  types.Add<UIBottomPrefab>();
  types.Add<UIBottomPrefab_Texture>();
  types.Add<UICommonController>();
  types.Add<UICommonUpPrefab>();
  types.Add<UIPanelBase>();
  types.Add<UIUpPrefab>();
  types.Add<UpTitlePrefab>();
}
