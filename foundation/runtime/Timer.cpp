#include "foundation/runtime/Timer.h"

#include <algorithm>
#include <vector>

#include "engine/core/Log.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/runtime/DelegateX.h"

namespace {

StaticObject<std::vector<std::shared_ptr<TimerEvent1>>> m_timers1;

// False when it isn't pending.
bool Take(const std::shared_ptr<TimerEvent1>& timer) { return std::erase(*m_timers1, timer) > 0; }

// An action may add or destroy timers, its own too; what it adds waits for the next frame.
void CheckTimers() {
  if (m_timers1->empty()) return;
  auto present = *m_timers1;
  for (auto& timer : present) {
    bool isPending = std::find(m_timers1->begin(), m_timers1->end(), timer) != m_timers1->end();
    if (!isPending || !timer->IsDone()) continue;
    DelegateX::InvokeSafely(timer->m_timeEvent);
    Take(timer);
  }
}

}  // namespace

bool TimerEvent1::IsDone() const { return DateTimeExpend::Now() >= m_triggerTime; }

void Timer::Init() { ApplicationManager::s_OnApplicationUpdate->Add(CheckTimers); }

std::shared_ptr<TimerEvent1> Timer::AddTimer1(DateTime triggerTime, std::function<void()> callBack) {
  return m_timers1->emplace_back(std::make_shared<TimerEvent1>(triggerTime, std::move(callBack)));
}

void Timer::DestroyTimer1(const std::shared_ptr<TimerEvent1>& timer, bool isCallBack) {
  if (!Take(timer)) return LogError("Timer1 DestroyTimer error: dont exist timer1 ");
  if (isCallBack) DelegateX::InvokeSafely(timer->m_timeEvent);
}
