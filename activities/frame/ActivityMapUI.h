// An event's button beside the map, made of "UI/MapButton": a picture, the time that is left, and a badge.
//
//   {"template": "UI/MapButton", "ActivityMapUI": {}, "changes": {"Icon": {"Image": {"sprite": "mole:Button"}}}}
#pragma once

#include <functional>

#include "engine/objects/Component.h"
#include "engine/time/DateTime.h"
#include "ui/kit/timers/CountDownBar.h"

class Image;
class Text;

class ActivityMapUI : public Component, public ICountDownAttach {
 public:
  // Those that aren't named are the parts of "UI/MapButton".
  OptionalRef<CountDownBar> countDown;
  OptionalRef<Text> text, secondText;  // on the badge; of the countdown
  OptionalRef<Image> bodyImg;
  OptionalRef<Object> remindImg;
  FIELDS(ActivityMapUI, countDown, text, secondText, bodyImg, remindImg)

  std::function<void()> countDownOverAction;
  std::function<void()> DownloadCompleteCallback;  // a grey button runs it when its bundle has come

  void SetOpenAction(std::function<void()> open);  // for a tap, and after a download
  void Init(DateTime target);                      // the minimum date: no countdown
  void RemoveCountDownBar();

  void SetRemindImg(bool isShown);  // a badge with "!"
  void SetRemindImg(int count);     // hidden below 1
  void SetReminderText(int count);
  void UpdateRemindImg(int max);  // above 0: one more
  void Call(bool isOn);           // "!" beside all that, for a popup that found no room
  bool IsCalling() const { return calls; }

  virtual void OnOpen();
  virtual void OnClose();
  void CountDownOver() override;

  void OnMade() override;

 private:
  int reminded = 0;
  bool reminds = false, calls = false;
};
