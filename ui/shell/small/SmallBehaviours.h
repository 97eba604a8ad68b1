// Components that give an object one fixed behaviour.
#pragma once

#include <functional>
#include <vector>

#include "engine/objects/BoundCall.h"
#include "engine/objects/Object.h"

// Hides its object at a touch anywhere.
class ClickToClose : public Component {
 public:
  double waitCountDown = 0;   // seconds after it is shown, in which touches don't count
  bool canClickSelf = false;  // a touch on one of its own buttons leaves it open
  FIELDS(ClickToClose, waitCountDown, canClickSelf)

  void OnEnable() override { nowCountDown = waitCountDown; }
  void Frame() override;

 private:
  double nowCountDown = 0;
};

// Destroys its object a while after it was shown, also when it is hidden by then.
class AutoDestroy : public Component {
 public:
  double sec = 1;
  FIELDS(AutoDestroy, sec)
  METHODS(AutoDestroy, Hide)

  void Hide() { object->SetActive(false); }
  void OnEnable() override { Destroy(object, sec); }
};

// Keeps to another object's place in the world, along the chosen axes.
class SynFollow : public Component {
 public:
  OptionalRef<Object> target;
  bool followX = false, followY = false;
  FIELDS(SynFollow, target, followX, followY)

  void LateFrame() override;
};

// The same along all axes.
class PositionFollower : public Component {
 public:
  OptionalRef<Object> followTarget;
  FIELDS(PositionFollower, followTarget)

  void LateFrame() override;
};

// Tells when its picture comes into a camera's view, and when it has left them all.
class VisibleEventControl : public Component {
 public:
  std::vector<BoundCall> visibleEvent, invisibleEvent;
  FIELDS(VisibleEventControl, visibleEvent, invisibleEvent)

  void OnVisible() override { RunCalls(visibleEvent, *this); }
  void OnInvisible() override { RunCalls(invisibleEvent, *this); }
};

// Marks for others to find; they do nothing.
class WaitForDestroyComponent : public Component {};
class disableOnStart : public Component {};

// On an ornament that weak devices do without.
class LowDeviceUnable : public Component {
 public:
  bool needDestory = false;  // else it is hidden
  FIELDS(LowDeviceUnable, needDestory)

  void Wake() override;
};

// A switch with a picture for each state.
class SettingUI : public Component {
 public:
  Ref<Object> on, off;
  FIELDS(SettingUI, on, off)
  METHODS(SettingUI, OnClick, SetShow)

  std::function<bool()> triggerSwitch;  // flips the setting and answers its new state

  void OnClick();
  void SetShow(bool value);
};
