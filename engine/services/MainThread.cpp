#include "engine/services/MainThread.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace {
std::mutex lock;
std::vector<std::function<void()>> waiting;

std::vector<std::function<void()>> TakeAll() {
  std::lock_guard guard(lock);
  return std::exchange(waiting, {});
}
}  // namespace

void MainThread::Post(std::function<void()> call) {
  std::lock_guard guard(lock);
  waiting.push_back(std::move(call));
}

void MainThread::Step() {
  for (auto& call : TakeAll()) Guarded("a reply", call);
}

void MainThread::Restart() { TakeAll(); }
