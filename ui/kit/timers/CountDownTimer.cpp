#include "ui/kit/timers/CountDownTimer.h"

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"
#include "foundation/plain/GameStrings.h"

namespace {

void SaveEnd(const std::string& key, TimeSpan fromNow) {
  Preferences::SetText(key, (Calendar::LocalNow() + fromNow).Text());
  Preferences::Save();
}

// None when no end is saved. One that can't be read is logged and forgotten.
std::optional<double> SecondsToSavedEnd(const std::string& key) {
  std::string text = Preferences::GetText(key);
  if (text.empty()) return std::nullopt;
  if (std::optional<DateTime> end = DateTime::Parse(text)) return (*end - Calendar::LocalNow()).TotalSeconds();
  LogError(Str("the end of the timer \"", key, "\" can't be read: ", text));
  Preferences::Delete(key);
  return std::nullopt;
}

std::string TwoDigits(int number) { return Str(number < 10 ? "0" : "", number); }

}  // namespace

void CountDownTimer::Init(double duration, bool autocycle, bool autoStart) {
  IsAutoCycle = autocycle;
  Reset(duration, !autoStart);
}

void CountDownTimer::Reset(double duration, bool isStoped) {
  UpdateLastTimeInfo();
  currentTime = Duration = std::max(duration, 0.0);
  IsStoped = isStoped;
}

void CountDownTimer::UpdateLastTimeInfo() {
  lastTime = Time::Now();
  lastUpdateFrame = Time::FrameNumber();
}

double CountDownTimer::CurrentTime() {
  if (IsStoped || lastUpdateFrame == Time::FrameNumber()) return currentTime;
  if (currentTime > 0) {
    currentTime -= Time::Now() - lastTime;
    UpdateLastTimeInfo();
  } else if (IsAutoCycle) {
    Reset(Duration);
  }
  return currentTime;
}

void CountDownTimer::End() {
  IsStoped = true;
  currentTime = 0;
}

// By the calendar: the frames' clocks stand still while no frame runs.
void CountDownTimer::OnPause(bool paused) {
  double now = (Calendar::UtcNow() - DateTime::UnixEpoch()).TotalSeconds();
  if (paused) {
    prePauseTime = now;
  } else if (std::optional<double> since = std::exchange(prePauseTime, std::nullopt)) {
    currentTime -= std::max(now - *since, 0.0);
  }
}

// ----- with a saved end

// Hiding it has ended the display.
void CountDownTimerManager::OnEnable() {
  if (isCounting && countDownIEnumerator.IsOver()) countDownIEnumerator = StartRoutine(Display());
}

void CountDownTimerManager::FreshCountDownTimer() {
  if (InitCountDownTimer()) StartCountDown();
}

bool CountDownTimerManager::InitCountDownTimer() {
  if (checkIfInitFunc && !checkIfInitFunc()) {
    SetActive(body, false);
    return false;
  }
  std::optional<double> seconds = SecondsToSavedEnd(saveKey);
  if (!seconds) return false;
  if (*seconds <= 0) {
    if (timeUpAction) timeUpAction();
    return false;
  }
  timer->Init(*seconds);
  return true;
}

void CountDownTimerManager::StartCountDown() {
  countDownIEnumerator.Stop();
  if (countStartAction) countStartAction();
  isCounting = true;
  if (object->ActiveInHierarchy()) countDownIEnumerator = StartRoutine(Display());
}

Routine CountDownTimerManager::Display() {
  while (!timer->IsTimeUp()) {
    showTimeText->content = GameStrings::GetTimeSpanFormalString(TimeSpan::FromSeconds(timer->CurrentTime()), true);
    co_await Seconds(1);
  }
  isCounting = false;
  Preferences::SetText(saveKey, "");
  if (timeUpAction) timeUpAction();
}

void CountDownTimerManager::ComfirmCountDownDay(int day) { SaveEnd(saveKey, TimeSpan::FromDays(countDownDay = day)); }

void CountDownTimerManager::ComfirmCountDownHour(int hour) {
  SaveEnd(saveKey, TimeSpan::FromHours(countDownHour = hour));
}

void CountDownTimerManager::ComfirmCountDownMinute(int min) {
  SaveEnd(saveKey, TimeSpan::FromMinutes(countDownMinute = min));
}

// ----- for its owner to show

void TimeCounter::Begin(double leftTime) {
  fLeftTime = leftTime;
  SaveEnd(szTimerName, TimeSpan::FromSeconds(leftTime));
}

void TimeCounter::Init(double fMaxLeftTime) {
  if (std::optional<double> seconds = SecondsToSavedEnd(szTimerName)) fLeftTime = std::min(*seconds, fMaxLeftTime);
}

void TimeCounter::Frame() {
  if (fLeftTime > 0) fLeftTime -= Time::Delta();
}

// ----- nothing in the game calls these

void CountDownTimer::Pause() {
  CurrentTime();
  IsStoped = true;
}

void CountDownTimer::Continue() {
  UpdateLastTimeInfo();
  IsStoped = false;
}

void CountDownTimerManager::ComfirmCountDownTime() {
  if (countDownDay > 0) return ComfirmCountDownDay(countDownDay);
  if (countDownHour > 0) return ComfirmCountDownHour(countDownHour);
  if (countDownMinute > 0) ComfirmCountDownMinute(countDownMinute);
}

void CountDownTimerManager::SetCountDownTime(int day) {
  if (day > 0) countDownDay = day;
}

std::string TimeCounter::GetLeftTimeStr() const {
  int seconds = static_cast<int>(std::max(fLeftTime, 0.0));
  return Str(TwoDigits(seconds / 60), ":", TwoDigits(seconds % 60));
}
