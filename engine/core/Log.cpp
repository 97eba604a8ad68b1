/*
 * Writes each line to the error output, then passes it to the listeners on the calling thread. The
 * listeners sit in one map behind a mutex, under ascending numbers that are not used again.
 */
#include "engine/core/Log.h"

#include <cstdio>
#include <exception>
#include <map>
#include <mutex>

#include "engine/core/Str.h"

namespace {

struct Listeners {
  std::mutex lock;
  std::map<int, std::function<void(LogLevel, const std::string&)>> calls;
  int next = 1;
};

// Never destroyed: a listener may leave as late as the program's static objects do.
Listeners& All() {
  static Listeners& listeners = *new Listeners;
  return listeners;
}

}  // namespace

void Log(LogLevel level, std::string_view line) {
  static constexpr const char* kMarks[] = {"", "warning: ", "error: "};
  std::string text(line);
  std::fprintf(stderr, "%s%s\n", kMarks[static_cast<int>(level)], text.c_str());
  std::map<int, std::function<void(LogLevel, const std::string&)>> present;
  {
    // Copies the listeners and calls them after the lock is released, since one that logs, adds or
    // removes would otherwise lock the same mutex twice. A listener just removed may therefore
    // still hear a line already under way.
    std::lock_guard guard(All().lock);
    present = All().calls;
  }
  for (auto& [number, call] : present) call(level, text);
}

int AddLogListener(std::function<void(LogLevel, const std::string&)> listener) {
  std::lock_guard guard(All().lock);
  All().calls.emplace(All().next, std::move(listener));
  return All().next++;
}

void RemoveLogListener(int number) {
  std::lock_guard guard(All().lock);
  All().calls.erase(number);
}

std::string CurrentExceptionText() {
  try {
    // Throws the current exception again to learn its type; with none in flight this ends the
    // program.
    throw;
  } catch (const std::exception& error) {
    return error.what();
  } catch (...) {
    return "an exception without a text";
  }
}

bool Guarded(std::string_view where, const std::function<void()>& call) {
  try {
    call();
    return true;
  } catch (...) {
    LogError(Str(where, ": ", CurrentExceptionText()));
    return false;
  }
}
