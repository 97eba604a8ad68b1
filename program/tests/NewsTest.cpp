// A welcome and an offer may wait until there is room for them, but who has sat down three times has met them, also on
// the year's fullest days.
#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/BaseActivity.h"
#include "economy/InitScript.h"
#include "engine/objects/Scenes.h"
#include "engine/services/LocalSettingsServer.h"
#include "engine/services/RemoteSettings.h"
#include "engine/time/Calendar.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "level/tests/support/Wanderer.h"

namespace {

class News : public testing::TestWithParam<const char*> {
 protected:
  // He starts the game, wins three levels, and answers all that pops up.
  void Sit(DateTime time) {
    Calendar::SetNow(time);
    bench.Restart("menu");
    ASSERT_TRUE(Wanderer().Advance(0));
    for (int level = 0; level < 3; ++level) {
      GameInfoManager::Instance().AddEnterGameTime();
      GameInfoManager::Instance().RemoveGameTempData("ProcessAutoPopCount");
      InitScript::isGameToMap = true;
      Scenes::Load("map");
      bench.Step();
      ASSERT_TRUE(Wanderer().Advance(0));
    }
  }

  void SetUp() override {
    RemoteSettings::Pretend().values = LocalSettingsServer::Ask();
    Activities::RunAll();
    Preferences::SetInt("NowLevel", 150);
    Preferences::SetInt("GuideAndUserLogin", 1);
    CommonModel::Instance().RecordFirstTime.SetValue(first.AddDays(-60));  // in his first days nothing is offered
  }
  static void ExpectAllWelcomes() {
    for (const std::string& name : Activities::NamesOf(Activities::Kind::Timed)) {
      TimedActivity* event = ActivityManager::Instance()->Running(name);
      if (event && !event->popups.picture.empty() && event->HasMoreToDo()) EXPECT_TRUE(event->IsUpdateShown()) << name;
    }
  }

  DateTime first = *DateTime::Parse(GetParam());
  TestBench bench{"menu"};
};

TEST_P(News, ComesWithinThreeSittings) {
  for (int day = -14; day < -2; ++day) ASSERT_NO_FATAL_FAILURE(Sit(first.AddDays(day).AddHours(9)));
  std::vector<std::vector<std::string>> due;  // after each sitting
  for (int hour : {9 - 48, 9 - 24, 9, 14, 19}) {
    ASSERT_NO_FATAL_FAILURE(Sit(first.AddHours(hour)));
    due.push_back(PlayerPrefLinkStringArray("OffersDue").GetStringList());
  }
  std::vector<std::string> seen = PlayerPrefLinkStringArray("OffersSeen").GetStringList();
  for (int i : {0, 1, 2})
    for (const std::string& offer : due[i]) EXPECT_EQ(std::ranges::count(seen, offer), 1) << offer;
  ExpectAllWelcomes();
}

TEST_P(News, ComesAlsoBesideTheGiftsOfWhoHasBeenAway) {
  for (int day = -40; day < -35; ++day) ASSERT_NO_FATAL_FAILURE(Sit(first.AddDays(day).AddHours(9)));
  Preferences::Delete("OffersSeen");
  for (int day = 0; day < 5; ++day) {
    ASSERT_NO_FATAL_FAILURE(Sit(first.AddDays(day).AddHours(9)));
    if (day == 2) ExpectAllWelcomes();
  }
  EXPECT_GT(Preferences::GetInt("WelcomeBackState"), 2) << "he has claimed them";
  EXPECT_FALSE(PlayerPrefLinkStringArray("OffersSeen").GetStringList().empty());
}

INSTANTIATE_TEST_SUITE_P(FullestDays, News, testing::Values("2031-03-22", "2031-06-26", "2031-10-18", "2031-12-26"),
                         [](const auto& one) {
                           std::string day = one.param;
                           std::erase(day, '-');
                           return day;
                         });

}  // namespace
