// Small conditions that an event's template puts together.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "foundation/data/SimpleDateTime.h"

class ActivationRule : public Component {
 public:
  virtual bool CanActivated() { return true; }
  virtual void Notice(bool /*hasHappened*/) {}  // what it has allowed
};

// The returns to the map at which a popup comes, on some days of its event.
struct AutoPopTime {
  SimpleDateTime startTime, endTime;  // both days belong to it
  std::vector<int> popCount;
  FIELDS(AutoPopTime, startTime, endTime, popCount)

  bool IsTimeWithin() const;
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
