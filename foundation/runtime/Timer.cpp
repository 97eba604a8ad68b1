/*
 * Keeps the waiting timers in one list, which is walked at each application update once Init has
 * joined the walk to it. A timer leaves the list by firing or through DestroyTimer1.
 */
#include "foundation/runtime/Timer.h"

#include <algorithm>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/runtime/DelegateX.h"

namespace {

StaticObject<std::vector<std::shared_ptr<TimerEvent1>>> m_timers1;

// An action may add or destroy timers, its own too; what it adds is asked in the same walk.
void CheckTimers() {
  for (size_t i = 0; i < m_timers1->size();) {
    // This shared copy keeps the timer alive while its action runs, even if that takes it off the
    // list.
    std::shared_ptr<TimerEvent1> timer = (*m_timers1)[i];
    if (timer->IsDone()) {
      timer->CompleteTimer();
      // Erased by value, as the action may have changed the list. The index stays: when B of A, B,
      // C goes, C moves to place 1.
      std::erase(*m_timers1, timer);
    } else {
      ++i;
    }
  }
}

}  // namespace

bool TimerEvent1::IsDone() const { return DateTimeExpend::Now() >= m_triggerTime; }
void TimerEvent1::CompleteTimer() const { DelegateX::InvokeSafely(m_timeEvent); }

void Timer::Init() { ApplicationManager::s_OnApplicationUpdate->Add(CheckTimers); }

std::shared_ptr<TimerEvent1> Timer::AddTimer1(DateTime triggerTime, std::function<void()> callBack) {
  return m_timers1->emplace_back(std::make_shared<TimerEvent1>(triggerTime, std::move(callBack)));
}

void Timer::DestroyTimer1(const std::shared_ptr<TimerEvent1>& timer, bool isCallBack) {
  // A timer that has fired is off the list, so destroying it later only logs.
  if (std::ranges::find(*m_timers1, timer) == m_timers1->end()) {
    LogError(Str("Timer1 DestroyTimer error: dont exist timer1 ", timer ? timer->m_triggerTime.Text() : ""));
    return;
  }
  if (isCallBack) timer->CompleteTimer();
  std::erase(*m_timers1, timer);
}
