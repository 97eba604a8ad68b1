#include "foundation/player/LoginJson.h"

#include <gtest/gtest.h>

#include "content/remote/FirebaseInit.h"
#include "engine/app/App.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/services/Analytics.h"
#include "engine/services/Device.h"
#include "engine/time/Calendar.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"

namespace {

using Status = LoginJson::LoginStatus;

// The program, started again and again at given times.
class DayTest : public testing::Test {
 protected:
  static LoginJson& Login() { return LoginJson::Instance(); }

  void Launch(DateTime now) {
    Calendar::SetNow(now);
    bench_.Restart("menu");
  }
  static LoginJson::DateMessage Saved() {
    LoginJson::DateMessage record;
    EXPECT_TRUE(FromJson(Preferences::GetText("LoginData"), record));
    return record;
  }
  // What was reported of an ended day: "One_Day_Pass_New_Level PassLevel=4_2", a line each.
  std::string Events() {
    EXPECT_TRUE(bench_.StepUntil(FirebaseInit::IsInit, 5));
    std::string text;
    for (const Analytics::Event& event : Analytics::Sent()) {
      if (!event.name.starts_with("One_Day") && event.name != "User_Play_Days") continue;
      text += event.name;
      for (auto& [name, value] : event.parameters) {
        text += " " + name + "=";
        std::visit([&](auto& plain) { AppendPiece(text, plain); }, value);
      }
      text += "\n";
    }
    return text;
  }

  TestBench bench_;
};

}  // namespace

// Keeps a reward that can be claimed once a day; the map makes one at each of its starts.
struct GiftOfTheDay : Component {
  static int Claims() { return Preferences::GetInt("GiftClaims"); }
  static bool IsClaimed() { return Preferences::GetInt("GiftClaimed") == 1; }
  static void Claim() {
    if (IsClaimed()) return;
    Preferences::SetInt("GiftClaimed", 1);
    Preferences::SetInt("GiftClaims", Claims() + 1);
  }
  static int Weeks() { return Preferences::GetInt("GiftWeeks"); }

  void OnStart() override {
    LoginJson::NewDayActionRegister("GiftOfTheDay", [] { Preferences::SetInt("GiftClaimed", 0); });
    LoginJson::NewWeekActionRegister("GiftOfTheDay", [] { Preferences::SetInt("GiftWeeks", Weeks() + 1); });
  }
};

TEST_F(DayTest, AFirstLaunchMakesANewPlayersRecord) {
  Device::Pretend().memoryMB = 2048;
  Launch(DateTime(2024, 5, 1, 10));
  LoginJson::DateMessage record = Saved();
  EXPECT_EQ(App::FrameRate(), 45);
  EXPECT_EQ(Login().loginStatus, Status::TODAY);
  EXPECT_EQ(record.version, "6");
  EXPECT_EQ(record.continuousLoginDay, 1);
  EXPECT_EQ(record.IsGet, std::deque<bool>(7));
  EXPECT_EQ(Str(record.firstLoginTimeYear, record.firstLoginTimeMonth, record.firstLoginTimeDay), "202451");
  for (const char* key : {"NewPlayer", "NewPlayerDynamicDownload", "IsNewPlayerFirstDay", "Sound"}) {
    EXPECT_EQ(Preferences::GetInt(key), 1) << key;
  }
  EXPECT_FALSE(Preferences::Has("MusicOn"));
  EXPECT_EQ(Preferences::GetText("NowVersion"), "6");
  EXPECT_EQ(Events(), "");
  EXPECT_FALSE(LoginJson::NewDayActionRegister("late", [] { FAIL(); }));
}

TEST_F(DayTest, TheNextDayReportsTheLastAndBeginsAnew) {
  Launch(DateTime(2024, 5, 1, 23, 59));
  Preferences::SetInt("NowLevel", 6);
  Preferences::SetInt("TodayPassNewLevel", 2);
  Preferences::SetInt("TodayCoinBuyTurnbackTime", 3);
  Login().AddSpinTime(4);
  Login().AreadyGet();
  GameInfoManager::Instance().AddEnterGameTime();
  int rang = 0;
  LoginJson::TriggerDailyPref("Bell", [&] { ++rang; });
  LoginJson::TriggerDailyPref("Bell", [&] { ++rang; });
  EXPECT_EQ(rang, 1);

  Launch(DateTime(2024, 5, 2, 0, 1));
  EXPECT_EQ(Login().loginStatus, Status::NEW_DAY);
  EXPECT_EQ(Login().ContinuousLoginDay(), 2);
  EXPECT_EQ(Login().SpinTime(), 0);
  EXPECT_FALSE(Login().isPrizeClaimed());
  EXPECT_TRUE(Saved().IsGet[0]);
  EXPECT_FALSE(LoginJson::isFirstDayPlay());
  EXPECT_EQ(Preferences::GetInt("TodayEnterGameTime", -1), 0);
  EXPECT_FALSE(Preferences::Has("Bell"));
  EXPECT_EQ(Events(),
            "One_Day_Normal_Spin_Time SpinTime=4\n"
            "User_Play_Days LevelNum=6 SpendTime=1\n"
            "One_Day_Pass_New_Level PassLevel=4_2\n"
            "One_Day_Coin_Buy_Turnback_Time CountNum=3\n");
}

TEST_F(DayTest, LoginDaysGoRoundAndAGapStartsThemAgain) {
  for (int day = 1; day <= 7; ++day) Launch(DateTime(2024, 5, day, 12));
  EXPECT_EQ(Login().ContinuousLoginDay(), 7);
  Launch(DateTime(2024, 5, 8));
  EXPECT_EQ(Login().ContinuousLoginDay(), 1);
  Launch(DateTime(2024, 5, 9));
  Launch(DateTime(2024, 5, 8, 22));  // after a flight to the west
  EXPECT_EQ(Login().loginStatus, Status::TODAY);
  EXPECT_EQ(Login().ContinuousLoginDay(), 2);
  Launch(DateTime(2024, 5, 12));
  EXPECT_EQ(Login().loginStatus, Status::LONG_AGO);
  EXPECT_EQ(Login().loginInterval, 3);
  EXPECT_EQ(Login().ContinuousLoginDay(), 1);
  EXPECT_EQ(Events(), "");
}

TEST_F(DayTest, ADailyRewardIsPaidOnceHoweverOftenTheMapStarts) {
  TypeRegistry::Get().Add<GiftOfTheDay>();
  auto playADay = [&](int day) {
    Launch(DateTime(2024, 5, day, 9));
    Launch(DateTime(2024, 5, day, 10));  // the first time the player left before the map
    Assets::Put("Scenes/map.json", R"({"children": [{"name": "Gift", "GiftOfTheDay": {}}]})");
    for (int visit = 0; visit < 3; ++visit) {
      Scenes::Load("map");
      bench_.Step(2);
      GiftOfTheDay::Claim();
      Login().Init();  // the daily reward opens
      Scenes::Load("Null");
      bench_.Step(2);
    }
  };
  playADay(4);  // a Saturday
  EXPECT_EQ(GiftOfTheDay::Claims(), 1);
  playADay(5);
  EXPECT_EQ(GiftOfTheDay::Claims(), 2);
  EXPECT_EQ(GiftOfTheDay::Weeks(), 0);
  playADay(6);
  EXPECT_EQ(GiftOfTheDay::Claims(), 3);
  EXPECT_EQ(GiftOfTheDay::Weeks(), 1);
  playADay(7);
  EXPECT_EQ(GiftOfTheDay::Weeks(), 1);
  playADay(14);  // away over a Monday
  EXPECT_EQ(GiftOfTheDay::Claims(), 5);
  EXPECT_EQ(GiftOfTheDay::Weeks(), 2);
}

TEST_F(DayTest, ActionsThatWaitForTheCheckRunWithEachNewDayOfTheRun) {
  Launch(DateTime(2024, 9, 30, 22));
  bench_.Restart("Null");
  std::string ran;
  EXPECT_TRUE(LoginJson::NewMonthActionRegister("test", [&] { ran += "month "; }));
  EXPECT_TRUE(LoginJson::NewDayActionRegister("test", [&] { ran += "an old one "; }));
  EXPECT_TRUE(LoginJson::NewDayActionRegister("test", [&] { ran += "day "; }));
  Login().Init();
  EXPECT_EQ(ran, "");
  Calendar::SetNow(DateTime(2024, 10, 1, 1));
  Login().Init();
  EXPECT_EQ(ran, "day month ");
  EXPECT_FALSE(LoginJson::NewDayActionRegister("test", [&] { ran += "again "; }));
  Calendar::SetNow(DateTime(2024, 10, 2, 1));
  Login().Init();
  EXPECT_EQ(ran, "day month day ");

  Login().newDayHandleAction.Remove("test");
  Login().newDayHandleAction.Add("late", [&] { ran += "late "; });
  Calendar::SetNow(DateTime(2024, 10, 3, 1));
  Login().Init();
  EXPECT_EQ(ran, "day month day late ");
}

TEST_F(DayTest, TheFirstDayEndsAlsoForWhoNeverLeft) {
  Launch(DateTime(2024, 5, 1, 23, 50));
  EXPECT_TRUE(LoginJson::isFirstDayPlay());
  Calendar::SetNow(DateTime(2024, 5, 2, 0, 10));
  Login().Init();
  EXPECT_FALSE(LoginJson::isFirstDayPlay());
}

TEST_F(DayTest, WhoPlaysPastMidnightGetsOneWeekAndOneMonth) {
  std::string ran;
  auto startTheMap = [&] {
    LoginJson::NewWeekActionRegister("test", [&] { ran += "week "; });
    LoginJson::NewMonthActionRegister("test", [&] { ran += "month "; });
  };
  Launch(DateTime(2024, 6, 29));
  Launch(DateTime(2024, 6, 30, 23, 50));  // a Sunday
  Calendar::SetNow(DateTime(2024, 7, 1, 0, 10));
  startTheMap();
  Launch(DateTime(2024, 7, 1, 9));
  startTheMap();
  EXPECT_EQ(ran, "week month ");
}

TEST_F(DayTest, AChangeBeforeTheCheckKeepsTheRestOfTheRecord) {
  Launch(DateTime(2024, 5, 1));
  Launch(DateTime(2024, 5, 2));
  bench_.Restart("Null");
  Login().SetFirstLoginTime(DateTime(2023, 1, 9));
  EXPECT_EQ(Saved().firstLoginTimeYear, 2023);
  EXPECT_EQ(Saved().continuousLoginDay, 2);
}

TEST_F(DayTest, WeeksBeginOnMonday) {
  Launch(DateTime(2024, 5, 13, 9));  // one
  EXPECT_EQ(LoginJson::NextWeekBeginTime(), DateTime(2024, 5, 20));
  EXPECT_EQ(LoginJson::NextMonthBeginTime(), DateTime(2024, 6, 1));
  EXPECT_TRUE(LoginJson::IsInSameWeek(DateTime(2024, 5, 13), DateTime(2024, 5, 19, 23, 0)));
  EXPECT_FALSE(LoginJson::IsInSameWeek(DateTime(2024, 5, 12, 23, 0), DateTime(2024, 5, 14)));
  EXPECT_FALSE(LoginJson::IsInSameWeek(DateTime(2024, 5, 12), DateTime(2024, 5, 19)));
  EXPECT_TRUE(LoginJson::CheckVersionIsNewest());

  Calendar::SetNow(DateTime(2024, 5, 14));
  EXPECT_EQ(Login().CheckLastLogIn(), Status::NEW_DAY);
  EXPECT_EQ(Login().loginStatus, Status::TODAY);
  EXPECT_EQ(Login().loginInterval, 0);
}

TEST_F(DayTest, ARecordThatCantBeReadBeginsAnewToday) {
  Launch(DateTime(2024, 5, 1));
  for (const char* broken : {"{\"year\": 20", R"({"year": 2024, "month": 13, "day": 1, "continuousLoginDay": 5})"}) {
    Preferences::SetText("LoginData", broken);
    Preferences::SetInt("NewPlayer", 0);
    Launch(DateTime(2024, 5, 2));
    EXPECT_NE(bench_.TakeErrors(), "");
    EXPECT_EQ(Login().loginStatus, Status::TODAY);
    EXPECT_EQ(Login().ContinuousLoginDay(), 1);
    EXPECT_EQ(Preferences::GetInt("NewPlayer"), 0);
  }
}
