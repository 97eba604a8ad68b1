// A spinner over the screen that takes all touches while something is loaded.
#pragma once

#include "engine/objects/Object.h"

class LoadingProcess : public Component {
 public:
  Ref<Object> loadingPanel;
  FIELDS(LoadingProcess, loadingPanel)

  void ShowLoading(bool isShow) { loadingPanel->SetActive(isShow); }
};
