// Every test program knows all subsystems. Every test gets a data folder, a seed and a device of its own: no test reads
// what another left, and none touches what the person at this machine has played. An error that a test has
// logged and not taken fails it.
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "engine/app/TestBench.h"
#include "engine/core/ErrorWatch.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/services/Adverts.h"
#include "engine/services/Attribution.h"
#include "engine/services/Device.h"
#include "engine/services/RemoteSettings.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "engine/time/Random.h"
#include "program/Subsystems.h"

namespace {

class FreshWorld : public testing::EmptyTestEventListener {
 public:
  void OnTestProgramStart(const testing::UnitTest&) override { RegisterAll(); }
  void OnTestStart(const testing::TestInfo&) override {
    folder_ = std::filesystem::temp_directory_path() / Str("bubbles-test-", getpid(), "-", ++count_);
    Files::UseDataFolder(folder_);
    ResetNode::ResetAll();
    Random::Seed(1);
    TestBench::PinWorld();
    ErrorWatch::Start();
    WebRequest::Pretend().offline = true;  // no test depends on the world outside
  }
  void OnTestEnd(const testing::TestInfo&) override {
    Preferences::Forget();
    if (std::string errors = ErrorWatch::Take(); !errors.empty())
      ADD_FAILURE() << "Errors that the test has not taken:\n" << errors;
    std::error_code ignored;
    std::filesystem::remove_all(folder_, ignored);
    Calendar::UseDevice();
    Device::Pretend() = {};
    RemoteSettings::Pretend() = {};
    Attribution::Pretend() = {};
    Adverts::Pretend() = {};
    WebRequest::Pretend() = {};
  }

 private:
  std::filesystem::path folder_;
  int count_ = 0;
};

}  // namespace

int main(int count, char** words) {
  testing::InitGoogleTest(&count, words);
  // Behind the printers, so that it hears of a test's end before they do.
  testing::UnitTest::GetInstance()->listeners().Append(new FreshWorld);
  return RUN_ALL_TESTS();
}
