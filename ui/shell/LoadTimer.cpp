#include "ui/shell/LoadTimer.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/time/Time.h"

void LoadTimer::RecordLoadSceneStart(double time, const std::string& sceneName, int openedLevel) {
  previousTime = std::max(time, 1e-9);
  sceneToScene = sceneName;
  level = openedLevel;
}

void LoadTimer::RecordLoadTime() {
  if (previousTime == 0) return;
  LogInfo(Str(sceneToScene, ", level ", level, ": loaded in ", std::lround((Time::RealNow() - previousTime) * 1000),
              " ms"));
  previousTime = 0;
}
