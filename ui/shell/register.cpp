#include "content/bundle_ui/PopupTurns.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/SavedKeys.h"
#include "foundation/runtime/ApplicationManager.h"
#include "program/Subsystems.h"
#include "ui/shell/BackButton.h"
#include "ui/shell/BackButtonManager.h"
#include "ui/shell/CannotSaveNotice.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/Loading.h"
#include "ui/shell/LoadingProcess.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessBlockPanel.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TapKeeper.h"
#include "ui/shell/Unhurried.h"
#include "ui/shell/common/CloudCover.h"
#include "ui/shell/common/CommonCanvas.h"
#include "ui/shell/common/CommonSettingPanel.h"
#include "ui/shell/common/CommonTipsManager.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/common/Notice.h"
#include "ui/shell/common/PromptSystem.h"
#include "ui/shell/fit/CameraSize.h"
#include "ui/shell/fit/SafeAreaPanel.h"
#include "ui/shell/fit/ScreenAdapter.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/MenuParts.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/older/PopupManager.h"
#include "ui/shell/panels/AssetBundleInstantiate.h"
#include "ui/shell/panels/ExtendMenuPanel.h"
#include "ui/shell/panels/MenuPanelTipBar.h"
#include "ui/shell/panels/PanelBars.h"
#include "ui/shell/panels/UICommonController.h"
#include "ui/shell/panels/UIPanelBase.h"
#include "ui/shell/small/SmallBehaviours.h"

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
  ApplicationManager::launching.Answer(CannotSaveNotice::Watch);
  Pointers::isOutOfReach.Answer(&TapKeeper::IsMeantForAnother);
  RegisterFitters(types);
  types.Add<AssetBundleInstantiate>();
  types.Add<AutoDestroy>();
  types.Add<BackButton>();
  types.Add<BackButtonManager>();
  types.Add<CameraAdapter>();
  types.Add<CameraSize>();
  types.Add<ClearABControl>();
  types.Add<ClickToClose>();
  types.Add<CloudCover>();
  types.Add<CommonCanvas>();
  types.Add<CommonCanvasManager>();
  types.Add<CommonSettingPanel>();
  types.Add<CommonTipsManager>();
  types.Add<Notice>();
  types.Add<CommonUIManager>();
  types.Add<CommonUI_CloudSpine>();
  types.Add<ExtendMenuPanel>();
  types.Add<GameLoading>();
  types.Add<Loading>();
  types.Add<LoadingProcess>();
  types.Add<LowDeviceUnable>();
  types.Add<MainMenu>();
  types.Add<MenuAnimationPanel>();
  types.Add<MenuGameBottom>();
  types.Add<MenuLoading>();
  types.Add<MenuManager>();
  types.Add<MenuPanel>();
  types.Add<MenuPanelTipBar>();
  types.Add<PopupManager>();
  types.Add<PositionFollower>();
  types.Add<ProcessBlockPanel>();
  types.Add<PromptSystem>();
  types.Add<SafeAreaPanel>();
  types.Add<ScreenAdapter>();
  types.Add<SettingUI>();
  types.Add<MapEntrance>();
  types.Add<MapPageFollower>();
  types.Add<SortingBarMoveArea>();
  types.Add<SortingBarSlotPanel>();
  types.Add<SynFollow>();
  types.Add<TapKeeper>();
  types.Add<UIBottomPrefab>();
  types.Add<UIBottomPrefab_Texture>();
  types.Add<UICommonController>();
  types.Add<UICommonUpPrefab>();
  types.Add<UIPanelBase>();
  types.Add<UIUpPrefab>();
  types.Add<Unhurried>();
  types.Add<UpTitlePrefab>();
  types.Add<VisibleEventControl>();
  types.Add<WaitForDestroyComponent>();
  types.Add<disableOnStart>();
  SavedKeys::KeepOnDevice({"CurrentLanguage", "StartUpLanguageCheck"});
}
