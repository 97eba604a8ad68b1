#include "ui/shell/common/MenuLoading.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "ui/shell/LoadingProcess.h"
#include "ui/shell/common/CommonCanvas.h"
#include "ui/shell/hub/ShopMenus.h"

namespace {
constexpr double kStoreTimeout = 10;
constexpr int kStoreChecks = 10;
}  // namespace

MenuLoading* MenuLoading::instance() { return CommonCanvasManager::Instance()->object->GetBelow<MenuLoading>(); }

Object* MenuLoading::loadingPage() {
  if (!loadingBgPanel) {
    loadingBgPanel = AssetBundleManager::Instance().LoadObject("uicommon", "loadingBgImg", object);
    for (Button* button : loadingBgPanel->GetAllBelow<Button>(Inactive::Include))
      button->SetListener(this, [this] { Cancel(); });
  }
  return loadingBgPanel.Get();
}

LocalizedText* MenuLoading::m_localize() { return loadingPage()->Child(2)->Get<LocalizedText>(); }

void MenuLoading::SetLoadingText(const std::string& term) { m_localize()->SetTerm(term); }

void MenuLoading::Cancel() {
  if (ShopMenus::current()) {
    ShopMenus::current()->PlayerCloseLoadingPanel();
  } else {
    ShowLoading(false);
  }
}

void MenuLoading::ShowLoading(bool bShow, Action callback, bool isShowBtn) {
  if (callback) loadingCallback = std::move(callback);
  cancelButton()->SetActive(isShowBtn);
  if (bShow) {
    bLoading = true;
    return loadingPage()->SetActive(true);
  }
  nowCoroutine.Stop();
  // Closed first: the callback may begin the next wait.
  Action hidden = std::move(loadingCallback);
  LoadingClose();
  DelegateX::InvokeSafely(hidden);
}

void MenuLoading::ShowLoadPanel(bool isShow, bool isShowBtn) {
  recordLoadingOver = nullptr;
  LoadingClose();
  ShowLoading(isShow, nullptr, isShowBtn);
}

void MenuLoading::LoadingClose() {
  bLoading = false;
  loadingCallback = nullptr;
  loadingPage()->SetActive(false);
  SetLoadingText("");
  m_localize()->object->Get<Text>()->content.clear();
}

void MenuLoading::StopStoreWait() {
  if (nowCoroutine.IsOver()) return;
  nowCoroutine.Stop();
  LoadingClose();
}

void MenuLoading::LoadingWaitForGoogleplayPurchase(double, Action accessAction, Action failedAction,
                                                   Action cancelAction) {
  if (!ShopMenus::current()) return DelegateX::InvokeSafely(failedAction);
  StopStoreWait();
  ShowLoading(true, std::move(cancelAction), true);
  // Closed first: a purchase that follows shows the overlay again.
  auto answered = [this, accessAction, failedAction](bool isReady) {
    LoadingClose();
    DelegateX::InvokeSafely(isReady ? accessAction : failedAction);
  };
  RoutineHandle wait = StartRoutine(ShopMenus::current()->TryInitPurchaser(kStoreTimeout, answered, kStoreChecks));
  if (!wait.IsOver()) nowCoroutine = wait;
}

void MenuLoading::Frame() {
  if (bLoading) LoadingProcess::Spin(*loadingImg());
}

// ----- nothing in the game calls these

Routine MenuLoading::IEnumeratorShowLoading(bool isShow, double delayTime, Action action) {
  recordLoadingOver = std::move(action);
  if (isShow) {
    ShowLoading(true, nullptr, false);
    co_await Seconds(delayTime);
  }
  DelegateX::InvokeSafely(std::exchange(recordLoadingOver, nullptr));
  if (bLoading) ShowLoading(false, nullptr, false);
}
