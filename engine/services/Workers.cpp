#include "engine/services/Workers.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/core/Log.h"

namespace {

struct Pool {
  std::mutex mutex;
  std::condition_variable wake;
  std::deque<std::function<void()>> calls;

  Pool() {
    int threads = std::clamp(static_cast<int>(std::thread::hardware_concurrency()) - 1, 1, 7);
    for (int i = 0; i < threads; ++i) std::thread([this] { Work(); }).detach();
  }

  [[noreturn]] void Work() {
    while (true) {
      std::unique_lock lock(mutex);
      wake.wait(lock, [this] { return !calls.empty(); });
      std::function<void()> call = std::move(calls.front());
      calls.pop_front();
      lock.unlock();
      Guarded("a background call", call);
    }
  }
};

}  // namespace

void Workers::Run(std::function<void()> call) {
  static Pool* pool = new Pool;  // its threads may outlive main
  {
    std::lock_guard lock(pool->mutex);
    pool->calls.push_back(std::move(call));
  }
  pool->wake.notify_one();
}
