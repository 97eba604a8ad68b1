// The spinner over everything while the game waits for the store, the cloud or the network. It outlives the scenes.
#pragma once

#include <functional>
#include <string>

#include "engine/objects/Object.h"

class LocalizedText;

class MenuLoading : public Component {
 public:
  using Action = std::function<void()>;

  static MenuLoading* instance();
  bool BLoading() const { return bLoading; }

  // The callback runs once, when the overlay is hidden by this call: also when the player cancels.
  void ShowLoading(bool bShow, Action callback = nullptr, bool isShowBtn = true);
  // These two drop what waits for the overlay, without a call.
  void ShowLoadPanel(bool isShow, bool isShowBtn = false);
  void LoadingClose();
  // Until the app store has answered or the player gives up. One of the actions runs, unless another wait begins.
  void LoadingWaitForGoogleplayPurchase(double waitingSeconds, Action accessAction, Action failedAction,
                                        Action cancelAction);
  void SetLoadingText(const std::string& term);

  // The page is made at its first use.
  Object* loadingPage();
  Object* loadingImg() { return loadingPage()->Child(0); }
  Object* cancelButton() { return loadingPage()->Child(1); }
  LocalizedText* m_localize();

  void Frame() override;

  // Nothing in the game calls these.

  // Shows it for that long, then runs the action; or, to hide it, runs the action at once.
  Routine IEnumeratorShowLoading(bool isShow, double delayTime, Action action);

 private:
  void Cancel();
  void StopStoreWait();

  Action loadingCallback, recordLoadingOver;
  Ref<Object> loadingBgPanel;
  bool bLoading = false;
  RoutineHandle nowCoroutine;  // the wait for the store
};
