// A spinner over the screen that takes all touches while something is loaded.
#pragma once

#include <functional>
#include <optional>

#include "engine/assets/Assets.h"
#include "engine/objects/Object.h"

class LoadingProcess : public Component {
 public:
  Ref<Object> loadingPanel, loadingImg;
  FIELDS(LoadingProcess, loadingPanel, loadingImg)

  void ShowLoading(bool isShow) { loadingPanel->SetActive(isShow); }

  static void Spin(Object& spinner);  // by this frame's part
  void Frame() override;

  // Nothing in the game calls these.

  // Hands the asset over once it has come. The panel is shown only for one that takes longer than a frame.
  template <class T>
  void StartLoadingProcess(std::optional<AssetRequest<T>> request, bool showLoadingPanel,
                           std::function<void(Asset<T>)> completeAction) {
    if (request) StartRoutine(Await(*request, showLoadingPanel, [=] { completeAction(request->Get()); }));
  }

 private:
  Routine Await(AssetLoad load, bool showLoadingPanel, std::function<void()> then);
};
