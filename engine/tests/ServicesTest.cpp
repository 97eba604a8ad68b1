#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/services/Adverts.h"
#include "engine/services/Analytics.h"
#include "engine/services/Attribution.h"
#include "engine/services/Device.h"
#include "engine/services/LocalSettingsServer.h"
#include "engine/services/RemoteSettings.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"

namespace {

void RunSeconds(double seconds) {
  // Goes in steps of a tenth, so that waits inside the services end in the frame where they are
  // due.
  for (double left = seconds; left > 0; left -= 0.1) RunFrame(0.1);
}

// One letter an answer, in their order.
std::string CourseOfReward(Adverts::Course course) {
  Adverts::Pretend().courses[AdvertType::Reward] = course;
  std::string told;
  Adverts::Load(AdvertType::Reward, "unit",
                [&](Adverts::LoadAnswer answer) { told += "LNF"[static_cast<int>(answer)]; });
  // Loading gets its time before the advert is shown; a course that has not loaded by then answers
  // the show with "f".
  RunSeconds(2);
  Adverts::Show(AdvertType::Reward,
                [&](Adverts::ShowAnswer answer, double) { told += "spcrxf"[static_cast<int>(answer)]; });
  RunSeconds(6);
  EXPECT_FALSE(Adverts::OnShow());
  // An advert serves once: after being shown it has to be loaded again.
  EXPECT_FALSE(Adverts::IsReady(AdvertType::Reward));
  return told;
}

}  // namespace

TEST(Adverts, EveryAnswerCanBeProduced) {
  using Adverts::Course;
  EXPECT_EQ(CourseOfReward(Course::Good), "Lsrpx");
  // Differs from the good course only in the missing "p".
  EXPECT_EQ(CourseOfReward(Course::ClosedEarly), "Lsrx");
  EXPECT_EQ(CourseOfReward(Course::NoFill), "Nf");
  EXPECT_EQ(CourseOfReward(Course::LoadFails), "Ff");
  // Loading never answers here, so the only letter comes from the show.
  EXPECT_EQ(CourseOfReward(Course::Silent), "f");

  Adverts::Load(AdvertType::Banner, "", [](auto) {});
  RunSeconds(2);
  // A loaded banner takes no room until it is shown.
  EXPECT_EQ(Adverts::BannerHeight(), 0);
  Adverts::Show(AdvertType::Banner, [](auto, double) {});
  EXPECT_EQ(Adverts::BannerHeight(), 150);
  Screen::SetSize(3840, 1920);
  EXPECT_EQ(Adverts::BannerHeight(), 150) << "a wide window keeps its room for panels";
  Adverts::HideBanner();
  EXPECT_EQ(Adverts::BannerHeight(), 0);
}

TEST(RemoteSettings, FetchActivateAndKeep) {
  auto fetch = [] {
    std::string told;
    // An answer younger than these 60 minutes is used again instead of asking anew.
    RemoteSettings::Fetch(TimeSpan::FromMinutes(60), [&](auto outcome) { told = Str(outcome); });
    RunFrame(0.1);
    // Two digits: the outcome told to the callback, then the status of the last fetch. "00" is the
    // good case, "21" the one with a broken answer.
    return told + Str(RemoteSettings::LastFetch().status);
  };
  auto serve = [](const char* text) { Files::Write(Files::In(Files::Folder::Data, "remote-settings.json"), text); };
  auto activate = [] {
    RemoteSettings::Activate([] {});
    RunFrame(0.1);
  };
  Calendar::SetNow(DateTime(2024, 1, 1));
  RemoteSettings::SetDefaults({{"lives", 5}, {"speed", 0.1f}, {"open", true}, {"name", "a"}}, [](auto) {});
  // Defaults of every kind can be read as text, and the float keeps its short form.
  EXPECT_EQ(RemoteSettings::Text("speed"), "0.1");
  EXPECT_TRUE(RemoteSettings::Bool("open"));
  // A text that names no truth value throws instead of passing for false.
  EXPECT_THROW(RemoteSettings::Bool("name"), std::invalid_argument);

  serve(R"({"lives": 7, "open": "No"})");
  EXPECT_EQ(fetch(), "00");
  // Fetched values wait until they are activated; until then the default counts.
  EXPECT_EQ(RemoteSettings::Text("lives"), "5");
  activate();
  EXPECT_EQ(RemoteSettings::Text("lives"), "7");
  EXPECT_FALSE(RemoteSettings::Bool("open"));

  serve(R"({"lives": 8})");
  fetch();
  activate();
  EXPECT_EQ(RemoteSettings::Text("lives"), "7") << "an answer of less than an hour ago still counts";
  // One hour and one second, just past the limit of 60 minutes.
  Calendar::Advance(TimeSpan(1, 0, 1));
  fetch();
  activate();
  EXPECT_EQ(RemoteSettings::Text("lives"), "8");

  Calendar::Advance(TimeSpan(2, 0, 0));
  serve("{broken");
  EXPECT_EQ(fetch(), "21");
  activate();
  // A broken answer leaves the values activated before it in force.
  EXPECT_EQ(RemoteSettings::Text("lives"), "8");
  EXPECT_TRUE(TestBench::TakeError("parse error"));
}

TEST(RemoteSettings, ShippedValuesCountUnlessThePlayersFolderHasItsOwn) {
  EXPECT_EQ(LocalSettingsServer::Ask()["TutorialLevelEnergySupply"], "0");
  Files::Write(Files::In(Files::Folder::Data, "remote-settings.json"), "{}");
  // The player's file replaces the shipped values as a whole; they are not merged, so an empty
  // object leaves none.
  EXPECT_TRUE(LocalSettingsServer::Ask().empty());
}

TEST(RemoteSettings, AWindowWithoutYearsIsTheOneThatBeganLast) {
  struct Case {
    DateTime now;
    const char *start, *end, *answer;
  };
  // The start takes the latest year in which it has already passed, and the end is the first such
  // date after it. On 2027-01-02 a start of 12-18 is therefore in 2026 and an end of 01-04 in
  // 2027. At 8:00 on 05-01 a start at 9:00 is still to come, so last year's counts. 02-29 goes
  // back to 2024, the last leap year. Dates with a year stay as written.
  for (Case one : {Case{{2026, 12, 20}, "12-18", "01-04 10:00:00", "2026-12-18 00:00:00 to 2027-01-04 10:00:00"},
                   Case{{2027, 1, 2}, "12-18", "01-04", "2026-12-18 00:00:00 to 2027-01-04 00:00:00"},
                   Case{{2027, 5, 1, 8}, "05-01 09:00:00", "05-08", "2026-05-01 09:00:00 to 2026-05-08 00:00:00"},
                   Case{{2027, 6, 1}, "02-29", "03-02", "2024-02-29 00:00:00 to 2024-03-02 00:00:00"},
                   Case{{2027, 6, 1}, "2020-02-01", "2020-03-02", "2020-02-01 to 2020-03-02"}}) {
    Files::Write(Files::In(Files::Folder::Data, "remote-settings.json"),
                 Str(R"({"FairStartTime": ")", one.start, R"(", "FairEndTime": ")", one.end, R"("})"));
    auto settings = LocalSettingsServer::Ask();
    Calendar::SetNow(one.now);  // the game may run for days after it has asked
    auto text = [&](const char* key) { return LocalSettingsServer::WithYear(settings, key); };
    EXPECT_EQ(text("FairStartTime") + " to " + text("FairEndTime"), one.answer);
  }
}

TEST(Services, ReportsAreKeptInOrder) {
  Calendar::SetNow(DateTime(2024, 2, 29, 1, 2, 3, DateTime::Kind::Utc));
  Analytics::Send("Level_Start", {{"Level", 3}, {"Part", 0.5f}, {"Name", "a\"b"}});
  Analytics::Send("App_Exit");
  ASSERT_GE(Analytics::Sent().size(), 2u);
  EXPECT_EQ(Analytics::Sent().back().name, "App_Exit");
  // One JSON object a line, with parameters in the order given and quotes escaped.
  EXPECT_EQ(Files::Read(Files::In(Files::Folder::Data, "analytics.jsonl")),
            R"({"time":"2024-02-29 01:02:03","name":"Level_Start","parameters":{"Level":3,"Part":0.5,"Name":"a\"b"}})"
            "\n"
            R"({"time":"2024-02-29 01:02:03","name":"App_Exit","parameters":{}})"
            "\n");

  std::string payload;
  // Set before Start, which hands this data to the conversion callback in a later frame.
  Attribution::Pretend().conversion = {{"af_status", "Non-organic"}};
  Attribution::Send("too early");
  Attribution::Start({.conversion = [&](const std::string& text, const Attribution::Data&) { payload = text; }});
  RunFrame(0.1);
  Attribution::Send("Retention_2");
  EXPECT_EQ(payload, R"({"af_status":"Non-organic"})");
  // What was sent before Start isn't kept, so only the second report counts.
  ASSERT_EQ(Attribution::Sent().size(), 1u);
}

TEST(Device, IdStaysWhenValuesAreDeleted) {
  std::string id = Device::UniqueId();
  EXPECT_EQ(id.size(), 32u);
  // The id must not depend on the player's values, even once their deletion is saved.
  Preferences::DeleteAll();
  Preferences::Save();
  EXPECT_EQ(Device::UniqueId(), id);
  EXPECT_GT(Device::MemoryMB(), 0);
  // Replaces the real amount, so that a test can play a device with little memory.
  Device::Pretend().memoryMB = 1000;
  EXPECT_EQ(Device::MemoryMB(), 1000);
}
