// One-shot calls at a moment of the game clock, asked for every frame. They survive scene changes.
#pragma once

#include <functional>
#include <memory>

#include "engine/time/DateTime.h"

struct TimerEvent1 {
  DateTime m_triggerTime;
  std::function<void()> m_timeEvent;
  bool IsDone() const;
  void CompleteTimer() const;
};

class Timer {
 public:
  static void Init();
  // One whose time is past fires in the next frame.
  static std::shared_ptr<TimerEvent1> AddTimer1(DateTime triggerTime, std::function<void()> callBack);
  static void DestroyTimer1(const std::shared_ptr<TimerEvent1>& timer, bool isCallBack);
};
