// How long is left until a moment of the game's clock: "23:05:09", from one day on "3 days". At zero it stops and tells
// its owner. It writes at every tenth frame.
//
//   bar->CountTo(end);
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/Object.h"
#include "engine/time/DateTime.h"

class Image;
class LocalizedText;
class Text;
class TextParameters;

class ICountDownAttach {
 public:
  virtual ~ICountDownAttach() = default;
  virtual void CountDownOver() = 0;
};

// A second display of the time that a bar counts.
class TimePrintBase : public Component {
 public:
  virtual void TimeSyn(TimeSpan) {}
};

class CountDownBar : public Component {
 public:
  OptionalRef<Text> showText;
  OptionalRef<TimePrintBase> extraOutPut;
  bool isSelfDestory = false;  // the first count destroys its object
  FIELDS(CountDownBar, showText, extraOutPut, isSelfDestory)

  Ref<Component> attachTarget;         // one that is an ICountDownAttach
  std::function<void()> attachAction;  // once
  DateTime targetTime;
  TimeSpan leftTime;  // at the last count; -1 ms when the time is up
  bool isPause = true;

  void CountTo(DateTime end);  // the next two in one
  void InitCountDownSynchronized(DateTime end);
  bool StartCountDown();  // false while there is no end
  void PauseCoundDown() { isPause = true; }
  LocalizedText& Localize();
  TextParameters& LocalizationParamsManager();

  void Frame() override;

  // Nothing in the game calls these.
  void SetLocalize(const std::string& key);  // another term than "days"

 protected:
  virtual void CaculateLeftTime(TimeSpan timeSpan);
  virtual void Tick() { CaculateLeftTime(leftTime); }
  void StopWhenOver();

 private:
  TimeSpan TimeLeft() const;
  void Write(TimeSpan timeSpan);

  bool hasInit = false;
  Ref<LocalizedText> localize;
  int recordDays = -1;
};

// "New levels in 3 days", for who has played all that are open. It starts by itself.
class CountDownI2Level : public CountDownBar {
 public:
  static std::string GetText(const std::string& key);
  std::string GetNowShowText(TimeSpan timeSpan) const;  // a day that has begun counts; empty when the time is up
  void OnEnable() override;

 protected:
  void CaculateLeftTime(TimeSpan) override { Count(false); }
  void Tick() override { Count(true); }

 private:
  void Count(bool soonWithoutDays);
};

// "Treasure Hunt will END in: 3 days".
class CountDownI2Text : public CountDownBar {
 public:
  std::string GetNowShowText(TimeSpan timeSpan) const;

 protected:
  void CaculateLeftTime(TimeSpan timeSpan) override;
};

// Starts a bar towards a saved date.
class CountDownActive : public Component {
 public:
  std::string playerPrefName;
  OptionalRef<CountDownBar> countDownBar;  // none: the first below
  FIELDS(CountDownActive, playerPrefName, countDownBar)

  void OnStart() override;
};

// The time on seven separate digits, of which the first shows from 100 hours on.
class TimePrintFlap : public TimePrintBase {
 public:
  std::vector<OptionalRef<Text>> allPrintFlapTexts;
  std::vector<OptionalRef<Image>> backGround;
  double localPositionX = 0;  // with all seven
  FIELDS(TimePrintFlap, allPrintFlapTexts, backGround, localPositionX)

  void TimeSyn(TimeSpan timeSpan) override;
};
