// Seconds that run down on the game's time, and displays that keep their end over a restart.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/objects/Object.h"

class Text;

// It counts when it is read, and also takes off the time that the game spent in the background. At its first frame it
// starts, whatever it was told before.
class CountDownTimer : public Component {
 public:
  double Duration = 0;
  bool IsAutoCycle = false, IsStoped = true;
  FIELDS(CountDownTimer, Duration, IsAutoCycle)

  void Init(double duration, bool autocycle = false, bool autoStart = true);
  void Reset(double duration, bool isStoped = false);
  double CurrentTime();  // seconds left; may be below 0
  bool IsTimeUp() { return CurrentTime() <= 0; }
  void UpdateLastTimeInfo();

  void OnStart() override { Reset(Duration); }
  void OnPause(bool paused) override;

  // Nothing in the game calls these.
  void Pause();
  void Continue();
  void End();

 private:
  double currentTime = 0, lastTime = 0;
  long lastUpdateFrame = 0;
  std::optional<double> prePauseTime;
};

// "01:02:05" until an end that is saved under its key, on the device's clock. A CountDownTimer stands beside it.
class CountDownTimerManager : public Component {
 public:
  Ref<Text> showTimeText;
  OptionalRef<Object> body;  // hidden when it may not show
  std::string saveKey;
  int countDownDay = 0, countDownHour = 0, countDownMinute = 0, countDownSecond = 0;
  FIELDS(CountDownTimerManager, showTimeText, body, saveKey, countDownDay, countDownHour, countDownMinute,
         countDownSecond)

  std::function<bool()> checkIfInitFunc;  // may it show?
  std::function<void()> countStartAction, timeUpAction;

  void FreshCountDownTimer();
  virtual bool InitCountDownTimer();  // false when there is nothing to count
  void StartCountDown();

  void Wake() override { timer = object->GetOrAdd<CountDownTimer>(); }
  void OnStart() override { FreshCountDownTimer(); }
  void OnEnable() override;

  // Nothing in the game calls these.
  void ComfirmCountDownTime();  // by the first length above 0
  void SetCountDownTime(int day);
  void ComfirmCountDownDay(int day);  // a new end, from now
  void ComfirmCountDownHour(int hour);
  void ComfirmCountDownMinute(int min);

 private:
  Routine Display();

  Ref<CountDownTimer> timer;
  RoutineHandle countDownIEnumerator;
  bool isCounting = false;
};

// Minutes and seconds for its owner to show, with an end that is saved under its name.
class TimeCounter : public Component {
 public:
  std::string szTimerName;
  double fLeftTime = 0;
  FIELDS(TimeCounter, szTimerName, fLeftTime)

  void Begin(double leftTime);
  void Frame() override;

  // Nothing in the game calls these.
  std::string GetLeftTimeStr() const;
  bool IfTimeEnd() const { return fLeftTime <= 0; }
  void Init(double fMaxLeftTime);  // from what was saved
};
