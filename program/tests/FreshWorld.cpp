// Every test program knows all subsystems. Every test gets a data folder, a seed and a device of its own: no test reads
// what another left, and none touches what the person at this machine has played. An error that a test has
// logged and not taken fails it.
#include <gtest/gtest.h>

#include <optional>

#include "activities/frame/Activities.h"
#include "engine/assets/LoadPace.h"
#include "engine/core/ErrorWatch.h"
#include "engine/services/Adverts.h"
#include "engine/services/Attribution.h"
#include "engine/services/Clipboard.h"
#include "engine/services/Cloud.h"
#include "engine/services/Device.h"
#include "engine/services/Links.h"
#include "engine/services/Notifications.h"
#include "engine/services/RemoteSettings.h"
#include "engine/services/Review.h"
#include "engine/services/Store.h"
#include "engine/services/WebRequest.h"
#include "engine/time/Calendar.h"
#include "program/Subsystems.h"
#include "program/tests/support/ScratchPlayer.h"

// On a machine with a screen SDL looks for the desktop's message bus, and that library keeps some memory.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1\n"; }

namespace {

class FreshWorld : public testing::EmptyTestEventListener {
 public:
  void OnTestStart(const testing::TestInfo&) override {
    Activities::RunOnly({});
    player_.emplace();
    Store::Pretend().readyAfter = 0;  // for the offers on a test's first map
    ErrorWatch::Start();
  }
  void OnTestEnd(const testing::TestInfo&) override {
    player_.reset();
    std::string errors = ErrorWatch::Take();
    if (!errors.empty()) ADD_FAILURE() << "Errors that the test has not taken:\n" << errors;
    Calendar::UseDevice();
    Device::Pretend() = {};
    RemoteSettings::Pretend() = {};
    Attribution::Pretend() = {};
    Adverts::Pretend() = {};
    Store::Pretend() = {};
    Cloud::Pretend() = {};
    WebRequest::Pretend() = {};
    Clipboard::Pretend() = {};
    Links::Pretend() = {};
    Notifications::Pretend() = {};
    Review::Pretend() = {};
  }

 private:
  std::optional<ScratchPlayer> player_;
};

}  // namespace

// Ten calls tell where a piece of memory came from. To note thirty for each takes an eighth of all tests' time.
extern "C" const char* __asan_default_options() { return "malloc_context_size=10"; }

int main(int count, char** words) {
  RegisterAll();  // first: some tests are made for each entry of a registry
  Assets::ignoresFrameShare = true;
  testing::InitGoogleTest(&count, words);
  // Behind the printers, so that it hears of a test's end before they do.
  testing::UnitTest::GetInstance()->listeners().Append(new FreshWorld);
  return RUN_ALL_TESTS();
}
