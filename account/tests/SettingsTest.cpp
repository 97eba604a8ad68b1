// The settings, the ratings and the notifications, as a player meets them on the map.
#include <gtest/gtest.h>

#include "account/DatabaseArchive.h"
#include "account/GameAccountSDKManager.h"
#include "account/notifications/LocalNotificationManager.h"
#include "account/review/PlayerReviewSystem.h"
#include "account/settings/VersionText.h"
#include "ads/AdsSDKManager.h"
#include "content/network/NetworkReflect.h"
#include "economy/InitScript.h"
#include "engine/app/App.h"
#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"
#include "engine/core/Log.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Clipboard.h"
#include "engine/services/Links.h"
#include "engine/services/Notifications.h"
#include "engine/services/RemoteSettings.h"
#include "engine/services/Review.h"
#include "engine/services/Store.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Preferences.h"
#include "engine/text/Localization.h"
#include "engine/time/Calendar.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/tests/support/Wanderer.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

namespace {

class OnTheMap : public testing::Test {
 protected:
  void Boot() {
    bench.Restart("menu");
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 20));
  }
  void BootAt(int level) {
    Preferences::SetInt("NowLevel", level);
    Preferences::SetInt("Lauched", 1);
    Preferences::SetInt("Lifes", 5);
    Boot();
  }
  void ArriveAt(int level) {
    BootAt(level);
    ASSERT_TRUE(Wanderer().Advance(0));
  }
  void Taps(std::initializer_list<const char*> targets) {
    for (const char* target : targets) ASSERT_TRUE(bench.Tap(target));
  }
  void Wait(double seconds) { bench.Step(static_cast<int>(seconds * 30), 1.0 / 30); }
  bool IsQueueFree() {
    return bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 5);
  }
  static void GoOnline() { WebRequest::Pretend().pages[NetworkReflect::PingSite()] = {}; }
  static std::string LastLink() { return Links::Opened().empty() ? "" : Links::Opened().back(); }

  TestBench bench;
};

using SettingsPage = OnTheMap;

TEST_F(SettingsPage, SwitchesAndLanguageChangeAtOnceAndStay) {
  ArriveAt(5);
  Taps({"SettingsButton", "Tiles/Sound", "Tiles/Music", "Tiles/Notifications"});
  Vec2 place = Sight::Find("Tiles/Language").place + Vec2{0, 60};  // a language comes in there
  for (int tap = 0; tap < 2; ++tap) {
    bench.Tap(place);
    bench.Step(10);
  }
  EXPECT_EQ(Localization::Current(), "English") << "none is chosen unseen";
  Taps({"German"});
  EXPECT_EQ(Localization::Current(), "German");
  Taps({"LanguageMenu/Panel/Close", "MenuGridSettings/Header/Close"});
  EXPECT_TRUE(IsQueueFree());

  Boot();
  EXPECT_EQ(Localization::Current(), "German");
  EXPECT_FALSE(SoundBase::Instance()->sound || SoundBase::Instance()->music || LocalNotificationManager::IsOn());
  ASSERT_TRUE(Wanderer().Advance(0));
  Taps({"Slots/Settings"});
  Wait(1);
  Taps({"Tiles/Music", "Tiles/Quit", "Tips/Yes"});
  EXPECT_TRUE(SoundBase::Instance()->music);
  EXPECT_TRUE(bench.StepUntil(App::IsExiting, 2));
}

TEST_F(SettingsPage, HelpWritesAMailWithTheIdAndTheLog) {
  ArriveAt(5);
  LogInfo("what happened & why");
  Taps({"SettingsButton", "AccountCard/Copy", "Tiles/Help"});
  std::string id = DatabaseArchive::Instance()->m_userID;
  EXPECT_EQ(Clipboard::Text(), id);
  for (std::string part : {"mailto:support@", "Test%20phone", "1.0.0", id.c_str(), "what%20happened%20%26%20why"}) {
    EXPECT_NE(LastLink().find(part), std::string::npos) << part;
  }

  EXPECT_TRUE(bench.See("Support_MailOpened"));

  Links::Pretend().opens = false;
  Taps({"OK", "Tiles/Help"});
  EXPECT_TRUE(bench.See("Support_NoMail"));
  EXPECT_TRUE(Clipboard::Text().starts_with("support@"));
}

TEST_F(SettingsPage, AdvertsAreBoughtOffAndRestored) {
  ArriveAt(5);
  Taps({"SettingsButton", "Tiles/Restore"});
  EXPECT_TRUE(bench.See("Settings_NothingToRestore"));
  Store::Choose("sell");
  Taps({"OK", "Tiles/RemoveAds", "NoAds/Panel/Body/Price"});
  ASSERT_TRUE(bench.StepUntil(AdsSDKManager::IsNoAds, 5));
  Taps({"OK"});
  Wait(1);
  EXPECT_FALSE(bench.Shows("Settings_NoAds"));
  Preferences::Delete("IsNoAds");
  Taps({"Tiles/Restore"});
  EXPECT_TRUE(bench.See("Settings_Restored"));
  EXPECT_EQ(Preferences::GetInt("IsNoAds"), 1);
  Taps({"OK", "MenuGridSettings/Header/Close"});
  EXPECT_TRUE(IsQueueFree());
}

TEST_F(SettingsPage, SignsInSavesSignsOutAndDeletes) {
  ArriveAt(5);
  Taps({"SettingsButton", "GuestLook/Login", "Account_ByPlatform", "OK", "Tiles/Save"});
  EXPECT_TRUE(bench.See("Account_Saved"));
  Taps({"OK", "MemberLook/Logout"});
  EXPECT_TRUE(bench.See("Do you want to sign out from ?"));
  Taps({"Account_SignOut"});
  ASSERT_TRUE(bench.StepUntil([] { return !GameAccountSDKManager::IsSignedIn(); }, 10));
  ASSERT_TRUE(Wanderer().Advance(0));
  Taps({"SettingsButton", "Tiles/Delete", "Account_Delete", "Account_DeleteAll"});
  EXPECT_TRUE(bench.StepUntil(App::IsExiting, 5));
  EXPECT_FALSE(Preferences::Has("NowLevel"));
}

TEST_F(SettingsPage, QuickTapsOnTheVersionOpenTheConsole) {
  int opened = 0;
  auto console = VersionText::openConsole.Pretend([&] { ++opened; });
  auto tap = [&](int times) {
    for (int i = 0; i < times; ++i) bench.Tap("Content/Version");
    return opened;
  };
  ArriveAt(5);
  Taps({"SettingsButton"});
  EXPECT_EQ(tap(9), 0);
  Wait(1.2);
  EXPECT_EQ(tap(9), 0);
  EXPECT_EQ(tap(1), 1);
  EXPECT_EQ(tap(3), 2);
}

TEST_F(SettingsPage, AGuestWithMuchToLoseIsShownTheWayOnce) {
  BootAt(30);
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("The Settings button is here!"); }, 0));
  Wait(1);
  Taps({"SettingsButton"});
  EXPECT_TRUE(bench.See("Connect with Facebook to synchronize your progress!"));
  Taps({"OK", "GuestLook/Login"});
  EXPECT_TRUE(bench.See("Account_Why"));

  Boot();
  EXPECT_FALSE(bench.StepUntil([&] { return bench.Shows("The Settings button is here!"); }, 6));
}

using Ratings = OnTheMap;

TEST_F(Ratings, AWinningStreakAsksAndFiveStarsEndAllAsking) {
  RemoteSettings::Pretend().values = {{"ShowRateLevel", "15"}, {"ShowRateWinningStreak", "3"}};
  ArriveAt(15);
  GoOnline();
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("Rate_Question"); }, 6));
  EXPECT_GE(Preferences::GetInt("NowLevel"), 18);
  EXPECT_EQ(*MenuManager::winningStreak, 0);
  Taps({"Rate5", "SendRate"});
  EXPECT_TRUE(LastLink().starts_with("https://"));
  Wait(2);

  Calendar::Advance(TimeSpan::FromDays(1));
  ArriveAt(18);
  PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::SKIN);
  Taps({"SettingsButton"});
  EXPECT_TRUE(bench.See("Settings_Help"));
  EXPECT_FALSE(bench.Shows("Settings_Rate"));
}

TEST_F(Ratings, FewerStarsLeadToAMail) {
  ArriveAt(5);
  Taps({"SettingsButton", "Tiles/Rate", "Rate5", "Rate3", "SendRate", "Rate_Write"});
  EXPECT_TRUE(LastLink().starts_with("mailto:"));
  Taps({"Tiles/Rate", "Rate1"});
  EXPECT_TRUE(bench.Shows("Rate_Question"));
  Taps({"MenuRateUs/Panel/Close", "MenuGridSettings/Header/Close"});
  EXPECT_TRUE(IsQueueFree());
  EXPECT_FALSE(Preferences::Has("RateUsEnd"));
}

TEST_F(Ratings, AchievementsAskOnceADayAndThreeTimesInAll) {
  RemoteSettings::Pretend().values = {{"IS_USE_IN_APP_REVIEW", "true"}, {"If_Use_Review_Skin", "false"}};
  auto achieve = [&](ReviewRequestType type) {
    PlayerReviewSystem::SetOpenReviewRequest(type);
    Wait(1.5);
    EXPECT_TRUE(IsQueueFree());
    return Review::TimesShown();
  };
  ArriveAt(5);
  EXPECT_EQ(achieve(ReviewRequestType::CARD_SET), 0) << "offline";
  GoOnline();
  EXPECT_EQ(achieve(ReviewRequestType::SKIN), 0) << "switched off";
  for (int day = 1; day <= 4; ++day) {
    achieve(ReviewRequestType::CARD_SET);
    EXPECT_EQ(achieve(ReviewRequestType::TURNTABLE), day <= 3 ? 1 : 0) << day;
    Calendar::Advance(TimeSpan::FromDays(1));
    ArriveAt(5);
  }
}

TEST_F(Ratings, AnAchievementInALevelWaitsForTheMap) {
  ArriveAt(5);
  ASSERT_TRUE(Wanderer().AdvanceUntil([] { return Scenes::ActiveName() == "game"; }, 1));
  PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::CARD_SET);
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("Rate_Question"); }, 2));
  EXPECT_EQ(Scenes::ActiveName(), "map");
}

class CallsBack : public OnTheMap {
 protected:
  static std::string Waiting() {
    std::string all;
    for (const Notifications::Message& message : Notifications::Scheduled()) {
      if (message.at > Calendar::LocalNow()) all += Str(message.id, " ", message.at.Text().substr(8, 5), "h;");
    }
    return all;
  }
  static std::string WhileAway(double hours = 0) {
    App::Pause(true);
    std::string waiting = Waiting();
    Calendar::Advance(TimeSpan::FromHours(hours));
    App::Pause(false);
    return waiting;
  }
};

TEST_F(CallsBack, ScheduledOnLeavingAndCancelledOnReturn) {
  ArriveAt(10);
  EXPECT_EQ(WhileAway(), "") << "permission hasn't been asked for";
  ArriveAt(11);
  EXPECT_EQ(WhileAway(), "Relax_Evening 11 19h;") << "the lives are full";

  InitScript::Instance()->SpendLife(2);
  for (int times = 0; times < 2; ++times) EXPECT_EQ(WhileAway(), "Life_Full 11 13h;Relax_Evening 11 19h;");
  EXPECT_EQ(Waiting(), "Relax_Evening 11 19h;");

  WhileAway(8);
  InitScript::GetLife();
  InitScript::Instance()->SpendLife(1);
  EXPECT_EQ(WhileAway(), "Relax_Evening 12 19h;") << "he has heard of his lives today";
  LocalNotificationManager::Switch();
  EXPECT_EQ(WhileAway(), "");
}

TEST_F(CallsBack, TheDeviceTurnsRightToLeftWordsItself) {
  Localization::SetCurrent("Hebrew");
  ArriveAt(11);
  App::Pause(true);
  ASSERT_FALSE(Notifications::Scheduled().empty());
  EXPECT_EQ(Notifications::Scheduled().front().title, Localization::Written("Notification_Title"));
}

TEST_F(CallsBack, WhatLedIntoTheGameIsNoted) {
  Notifications::Pretend().opener = "Life_Full";
  Links::Pretend().incoming = "https://bubbles.example/Thanksgiving";
  BootAt(5);
  EXPECT_TRUE(GameInfoManager::Instance().GetGameTempData("EnterByMessageNotification", false, false));
  Links::Pretend().incoming = "https://bubbles.example/a.b";
  App::Focus(true);
  EXPECT_EQ(Preferences::Keys("DynamicLink_"), std::vector<std::string>{"DynamicLink_Thanksgiving"});
}

TEST(Links, OnlySecurePagesOpen) {
  for (const char* url : {"file:///etc/passwd", "http://a.example", "-x", "https://a.example b", ""}) {
    EXPECT_FALSE(Links::Open(url)) << url;
  }
  EXPECT_TRUE(Links::Open("https://a.example/b?c=d"));
}

}  // namespace
