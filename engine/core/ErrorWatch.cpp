/*
 * Collects error lines from the log through a listener, under a lock, until Take hands them out
 * and forgets them. Lines not yet taken outlive Stop.
 */
#include "engine/core/ErrorWatch.h"

#include <atomic>
#include <mutex>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace {

std::mutex lock;  // any thread may log
std::vector<std::string> errors;
std::atomic<int> listener = 0;

void Hear(LogLevel level, const std::string& line) {
  std::lock_guard guard(lock);
  if (level == LogLevel::Error) errors.push_back(line);
}

}  // namespace

void ErrorWatch::Start() {
  if (!IsOn()) listener = AddLogListener(Hear);
}

// Reads the listener's number and sets it to 0 in one step, so two calls can't both remove it.
void ErrorWatch::Stop() { RemoveLogListener(listener.exchange(0)); }

bool ErrorWatch::IsOn() { return listener != 0; }

std::string ErrorWatch::Take() {
  std::lock_guard guard(lock);
  std::string lines;
  for (const std::string& error : std::exchange(errors, {})) lines += error + "\n";
  return lines;
}

bool ErrorWatch::Take(std::string_view part) {
  std::lock_guard guard(lock);
  return std::erase_if(errors, [&](const std::string& error) { return error.find(part) != std::string::npos; }) > 0;
}
