// Tells the log how long a scene took to load.
#pragma once

#include "foundation/runtime/Singletons.h"

class LoadTimer : public SingleTon<LoadTimer> {
 public:
  void RecordLoadSceneStart(double time, const std::string& sceneName, int level);
  void RecordLoadTime();  // once for each start
  double PreviousTime() const { return previousTime; }

 private:
  std::string sceneToScene;
  int level = 0;
  double previousTime = 0;  // real seconds; 0: no load is timed
};
