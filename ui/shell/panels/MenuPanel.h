// On the root of a panel that can be closed. It tells those who wait for that, then destroys or hides its object.
#pragma once

#include <functional>

#include "engine/objects/Object.h"
#include "ui/shell/BackEvent.h"

class MenuPanel : public Component {
 public:
  using Action = std::function<void()>;

  BackEvent closeClickAction;     // begins the movement that CloseObjWaitAnim waits for
  bool isDestroy = false;         // else closing only hides the panel
  bool OnCloseIsDestroy = false;  // the same for CloseMenu
  FIELDS(MenuPanel, closeClickAction, isDestroy, OnCloseIsDestroy)
  METHODS(MenuPanel, Close, CloseObj, CloseObjWaitAnim, CloseMenu, PlaySoundButton, PlayUICloseSound, ClearAB)

  Action callback;  // runs once, at the next closing
  void SetCallback(Action action) { callback = std::move(action); }
  void AddCallback(Action action);

  // What the kit's close button calls: the sound, the closing movement, during which nothing in the panel can be
  // pressed, then CloseObj.
  void Close();
  void CloseObj();          // at once
  void CloseObjWaitAnim();  // the callback at once; the object goes when its close event has had its time
  // Gives the level and the map's counters back, without the callback. With an animator and without OnCloseIsDestroy,
  // the clip of "isClose" must put the panel away.
  virtual void CloseMenu() { CloseMenuOf(object); }
  void CloseMenuOf(Ref<Object> animated);  // by the animator of that one, which may be null

  // For one that has stepped aside, as for a reward. False: it is closed, since he has tapped PLAY meanwhile.
  bool ComeBack();

  void PlaySoundButton();
  void PlayUICloseSound();
  void ClearAB() {}

 private:
  void RunCallback();
  void PutAway(bool destroy);
  Routine MoveOutAndClose();

  RoutineHandle closing;
};
