#include "engine/app/TestBench.h"

#include <filesystem>

#include "engine/app/App.h"
#include "engine/app/Frame.h"
#include "engine/core/ErrorWatch.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Clipboard.h"
#include "engine/services/Device.h"
#include "engine/services/Links.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"

namespace {

void EndProgram() { App::Restart({.scene = "Null", .window = false}); }

}  // namespace

void TestBench::PinWorld() {
  PinDevice();
  Calendar::SetNow(DateTime(2026, 3, 11, 12, 0, 0));
}

void TestBench::PinDevice() {
  Calendar::SetZone({});
  Device::Facts& device = Device::Pretend();
  device.language = "English";
  device.region = "US";
  device.model = "Test phone";
  device.memoryMB = 4096;
  device.reachable = true;
  Links::Pretend().staysInside = true;
  Clipboard::Pretend().text = "";
}

TestBench::TestBench(const std::string& scene) { Restart(scene); }

TestBench::TestBench(Running) : guest_(true) {}

TestBench::~TestBench() {
  if (!guest_) EndProgram();  // nothing of this test is left for the next
}

void TestBench::Restart(const std::string& scene) {
  App::Options options{.scene = scene, .window = false};
  Screen::SetSize(options.width, options.height);
  App::Restart(options);
  Scenes::Step();
}

// In place a program can only end in order, so whatever it writes on its way out is taken back.
void TestBench::Kill(const std::string& scene) {
  namespace fs = std::filesystem;
  fs::path data = Files::PathOf(Files::Folder::Data), asItWas = data.string() + ".killed";
  fs::copy(data, asItWas, fs::copy_options::recursive);
  EndProgram();
  Preferences::Forget();
  fs::remove_all(data);
  fs::rename(asItWas, data);
  Restart(scene);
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

std::string TestBench::TakeErrors() { return ErrorWatch::Take(); }
bool TestBench::TakeError(std::string_view part) { return ErrorWatch::Take(part); }
