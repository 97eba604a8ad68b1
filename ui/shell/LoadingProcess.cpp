#include "ui/shell/LoadingProcess.h"

#include <cmath>

#include "engine/time/Time.h"

namespace {
constexpr double kDegreesASecond = 500;
}

void LoadingProcess::Spin(Object& spinner) {
  spinner.SetLocalAngles({0, 0, std::fmod(spinner.LocalAngles().z - kDegreesASecond * Time::Delta(), 360)});
}

void LoadingProcess::Frame() {
  if (loadingImg->ActiveInHierarchy()) Spin(*loadingImg);
}

Routine LoadingProcess::Await(AssetLoad load, bool showLoadingPanel, std::function<void()> then) {
  co_await NextFrame();
  if (showLoadingPanel && !load.IsOver()) ShowLoading(true);
  co_await load;
  if (showLoadingPanel) ShowLoading(false);
  then();
}
