#include "engine/core/ErrorWatch.h"

#include <atomic>
#include <mutex>
#include <utility>

#include "engine/core/Log.h"

namespace {

std::mutex lock;  // any thread may log
std::string errors;
std::atomic<int> listener = 0;

void Hear(LogLevel level, const std::string& line) {
  std::lock_guard guard(lock);
  if (level == LogLevel::Error) errors += line + "\n";
}

}  // namespace

void ErrorWatch::Start() {
  if (!IsOn()) listener = AddLogListener(Hear);
}

void ErrorWatch::Stop() { RemoveLogListener(listener.exchange(0)); }

bool ErrorWatch::IsOn() { return listener != 0; }

std::string ErrorWatch::Take() {
  std::lock_guard guard(lock);
  return std::exchange(errors, {});
}
