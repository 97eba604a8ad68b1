// Features that have no window and no end: the sign-in, standing offers. Each map makes them after the timed events.
#pragma once

#include "activities/frame/Activity.h"
#include "engine/objects/Object.h"
#include "foundation/runtime/Singletons.h"

class PermanentActivity : public Activity {
 public:
  virtual bool IsInActivity() = 0;  // false: it is destroyed again
  virtual void InitActivity() = 0;
};

class PermanentActivityManager : public ComponentSingleton<PermanentActivityManager> {  // none outside the map
 public:
  void AddAll();
  bool AddActivity(const std::string& name);  // false when it is there already, or isn't wanted

  template <class T>
  static T* TryGetActivity() {
    return Instance() ? Instance()->object->GetBelow<T>() : nullptr;
  }

  // Nothing in the game calls these.

  // Without counts now; with them only back from a level, when today's level starts are one of them.
  static void AutoAction(const std::function<void()>& action, const PopCounts& counts = {});
};
