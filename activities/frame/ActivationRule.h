// Small conditions that an event's template puts together.
#pragma once

#include <string>
#include <vector>

#include "activities/frame/ActivityRun.h"
#include "engine/objects/Component.h"

class ActivationRule : public Component {
 public:
  virtual bool CanActivated() { return true; }
  virtual void Notice(bool /*hasHappened*/) {}  // what it has allowed
};

// The returns to the map at which a popup comes, on some days of its event.
struct AutoPopTime {
  int firstDay = 1, lastDay = 1;  // the event's own first day is 1
  std::vector<int> popCount;
  FIELDS(AutoPopTime, firstDay, lastDay, popCount)

  ActivityWindow Window(DateTime eventStart) const { return ActivityWindow{eventStart}.Days(firstDay, lastDay); }
  bool IsTimeWithin(DateTime eventStart) const;
  // The first that holds now; null when none does.
  static const AutoPopTime* Present(const std::vector<AutoPopTime>& times, DateTime eventStart);
};

// Below its level the object is grey, and its button only says when it opens.
class LevelLimited : public Component {
 public:
  int unlockLevel = 0;
  FIELDS(LevelLimited, unlockLevel)

  bool IsLocked() const;

  void OnStart() override;
};

// Shows an object only while an event runs: not itself, or it would never look again.
class ActivityAttachObject : public Component {
 public:
  std::string RelyOnActivityName;
  Ref<Object> attachObject;
  FIELDS(ActivityAttachObject, RelyOnActivityName, attachObject)

  void Frame() override;
};
