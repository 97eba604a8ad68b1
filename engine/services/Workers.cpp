/*
 * Hands calls to a fixed set of detached threads through two queues that share one mutex. A thread
 * takes from `calls` only while `first` is empty, and a caller that waits for its urgent work can
 * run some of it through Help. The mutex is released before a call runs, so a call may add others.
 */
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
  std::deque<std::function<void()>> first, calls;

  Pool() {
    // One core is left to the main thread: 4 give 3 threads. An unknown count is 0, and the clamp
    // makes 1 of it.
    int threads = std::clamp(static_cast<int>(std::thread::hardware_concurrency()) - 1, 1, 7);
    for (int i = 0; i < threads; ++i) std::thread([this] { Work(); }).detach();
  }

  [[noreturn]] void Work() {
    while (true) {
      std::unique_lock lock(mutex);
      wake.wait(lock, [this] { return !first.empty() || !calls.empty(); });
      RunOneOf(first.empty() ? calls : first, lock);
    }
  }

  // The caller holds the lock and has seen that the queue isn't empty; on return the lock is
  // released.
  void RunOneOf(std::deque<std::function<void()>>& queue, std::unique_lock<std::mutex>& lock) {
    std::function<void()> call = std::move(queue.front());
    queue.pop_front();
    lock.unlock();
    Guarded("a background call", call);
  }

  void Add(std::deque<std::function<void()>>& queue, std::function<void()> call) {
    {
      std::lock_guard lock(mutex);
      queue.push_back(std::move(call));
    }
    wake.notify_one();
  }
};

Pool& ThePool() {
  static Pool* pool = new Pool;  // its threads may outlive main
  return *pool;
}

}  // namespace

void Workers::Run(std::function<void()> call) { ThePool().Add(ThePool().calls, std::move(call)); }
void Workers::RunFirst(std::function<void()> call) { ThePool().Add(ThePool().first, std::move(call)); }

bool Workers::Help() {
  Pool& pool = ThePool();
  std::unique_lock lock(pool.mutex);
  if (pool.first.empty()) return false;
  pool.RunOneOf(pool.first, lock);
  return true;
}
