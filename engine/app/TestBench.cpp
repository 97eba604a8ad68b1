#include "engine/app/TestBench.h"

#include <mutex>

#include "engine/app/App.h"
#include "engine/app/Frame.h"
#include "engine/core/Log.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"

namespace {

std::mutex errorLock;  // any thread may log
std::string errors;

}  // namespace

TestBench::TestBench(const std::string& scene) {
  TakeErrors();
  listener_ = AddLogListener([](LogLevel level, const std::string& line) {
    std::lock_guard guard(errorLock);
    if (level == LogLevel::Error) errors += line + "\n";
  });
  Restart(scene);
}

TestBench::TestBench(Running) : guest_(true) {}

TestBench::~TestBench() {
  if (guest_) return;
  App::Restart({.scene = "Null", .window = false});  // nothing of this test is left for the next
  RemoveLogListener(listener_);
}

void TestBench::Restart(const std::string& scene) {
  App::Options options{.scene = scene, .window = false};
  Screen::SetSize(options.width, options.height);
  App::Restart(options);
  Scenes::Step();
}

void TestBench::Step(int frames, double seconds) {
  for (int i = 0; i < frames; ++i) RunFrame(seconds);
}

bool TestBench::StepUntil(const std::function<bool()>& condition, double limit, double seconds) {
  for (double passed = 0; !condition(); passed += seconds) {
    if (passed >= limit) return false;
    Step(1, seconds);
  }
  return true;
}

std::string TestBench::TakeErrors() {
  std::lock_guard guard(errorLock);
  return std::exchange(errors, {});
}
