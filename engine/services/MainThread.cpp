/*
 * Collects calls from any thread under a lock and runs them on the thread that calls Step. Posting
 * touches only the posted list; Step empties it, gives each call its due time and puts the delayed
 * ones aside. That second list needs no lock, since only Step and Restart use it.
 */
#include "engine/services/MainThread.h"

#include <algorithm>
#include <mutex>
#include <utility>
#include <vector>

#include "engine/core/Log.h"
#include "engine/time/Time.h"

namespace {

struct Waiting {
  std::function<void()> call;
  double delay;
  double due = 0;
};

struct State {
  std::mutex lock;
  std::vector<Waiting> posted;  // by any thread
  std::vector<Waiting> delayed;
};
// Never destroyed: another thread may still post while the program ends.
State& state = *new State;

void Add(double delay, std::function<void()> call) {
  std::lock_guard guard(state.lock);
  state.posted.push_back({std::move(call), delay});
}

std::vector<Waiting> TakePosted() {
  std::lock_guard guard(state.lock);
  return std::exchange(state.posted, {});
}

// Those whose time has come, in the order of their times.
std::vector<Waiting> TakeDue() {
  // Those still waiting stay in front in their order; the due ones gather at the end to be cut
  // off.
  auto due = std::stable_partition(state.delayed.begin(), state.delayed.end(),
                                   [](const Waiting& one) { return one.due > Time::RealNow(); });
  std::vector<Waiting> taken(std::make_move_iterator(due), std::make_move_iterator(state.delayed.end()));
  state.delayed.erase(due, state.delayed.end());
  std::stable_sort(taken.begin(), taken.end(), [](const Waiting& a, const Waiting& b) { return a.due < b.due; });
  return taken;
}

}  // namespace

void MainThread::Post(std::function<void()> call) { Add(0, std::move(call)); }
void MainThread::PostLater(double realSeconds, std::function<void()> call) { Add(realSeconds, std::move(call)); }

void MainThread::Step() {
  std::vector<Waiting> now;
  for (Waiting& one : TakePosted()) {
    // The delay counts from this step, not from the post: 5 seconds, picked up at 10.1, are due at
    // 15.1.
    one.due = Time::RealNow() + one.delay;
    (one.delay > 0 ? state.delayed : now).push_back(std::move(one));
  }
  for (Waiting& one : TakeDue()) now.push_back(std::move(one));
  // No lock is held here, so a call may post again; that one waits for the next step.
  for (Waiting& one : now) Guarded("a reply", one.call);
}

void MainThread::Restart() {
  TakePosted();
  state.delayed.clear();
}
