#include "foundation/plain/GameStrings.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/core/Log.h"
#include "engine/text/Localization.h"
#include "foundation/plain/CoinText.h"

using enum TotalItemType;

TEST(GameStrings, MinutesAsText) {
  struct Case {
    int minutes;
    const char *tightBoth, *looseBoth, *tightOne, *looseOne;
  };
  for (const Case& c : {Case{30, "30m", "30 m", "30m", "30 m"}, Case{90, "1h30m", "1 h30 m", "90m", "90 m"},
                        Case{120, "2h", "2 h", "2h", "2 h"}}) {
    EXPECT_EQ(GameStrings::ConvertMinutesToText(c.minutes, true, true), c.tightBoth);
    EXPECT_EQ(GameStrings::ConvertMinutesToText(c.minutes, false, true), c.looseBoth);
    EXPECT_EQ(GameStrings::ConvertMinutesToText(c.minutes, true, false), c.tightOne);
    EXPECT_EQ(GameStrings::ConvertMinutesToText(c.minutes, false, false), c.looseOne);
  }
  Localization::SetCurrent("Turkish");  // parts the units itself
  EXPECT_EQ(GameStrings::ConvertMinutesToText(90, true, true), "1 sa 30 dk");
  EXPECT_EQ(GameStrings::ConvertMinutesToText(120, false, false), "2 sa");
  Localization::SetCurrent("Arabic");  // in the order of the screen: first the letter, to be read last
  std::string arabic = GameStrings::ConvertMinutesToText(30, true, true);
  EXPECT_TRUE(arabic.ends_with("30") && arabic.size() > 3) << arabic;
  EXPECT_TRUE(GameStrings::ConvertMinutesToText(120, false, false).ends_with(" 2"));
}

TEST(GameStrings, CountsOnSlots) {
  struct Case {
    TotalItemType type;
    int num;
    const char *tight, *loose, *plain, *shop;
  };
  for (const Case& c :
       {Case{Coin, 250, "250", "x 250", "x 250", "250"}, Case{BombBallBoost, 5, "x5", "x 5", "x 5", "5"},
        Case{InfiniteElfboost, 90, "1h30m", "1h30m", "90m", "90M"}, Case{InfiniteLife, 120, "2h", "2h", "2h", "2H"},
        Case{HeadIcon_20, 1, "", "", "", "1"}, Case{GoldenPassTaskAcc, 40, "40%", "40%", "40%", "40"},
        Case{Dice, 15, "x15", "x 15", "x 15", "x15"}}) {
    SCOPED_TRACE(ToName(c.type));
    EXPECT_EQ(GameStrings::ToSlotString(c.type, true, c.num), c.tight);
    EXPECT_EQ(GameStrings::ToSlotString(c.type, false, c.num), c.loose);
    EXPECT_EQ(GameStrings::ToSlotString(c.type, c.num), c.plain);
    EXPECT_EQ(GameStrings::ToShopSlotString(c.type, c.num), c.shop);
  }
  EXPECT_EQ(GameStrings::ToSlotString(Coin, 1200, 300), "x1.2k~1.5k");
  EXPECT_EQ(GameStrings::ToSlotString(Coin, 1200, 0), "x1200");
  EXPECT_EQ(GameStrings::ToSlotString(InfiniteLife, 120, 30), "2 h");
  for (auto [num, text] : {std::pair{998, "998"}, {999, "1k"}, {1500, "1.5k"}, {12345, "12.3k"}})
    EXPECT_EQ(GameStrings::GetNumString(num), text);
}

TEST(GameStrings, NumbersAreWrittenAsTheLanguageDoes) {
  struct Case {
    const char *language, *coins, *thousands, *percent, *share;
  };
  for (const Case& c :
       {Case{"English", "3,600", "1.5k", "40%", "1.25%"}, Case{"German", "3.600", "1,5k", "40 %", "1,25 %"},
        Case{"Turkish", "3.600", "1,5k", "%40", "%1,25"}}) {
    Localization::SetCurrent(c.language);
    EXPECT_EQ(GameStrings::ToSlotString(Coin, true, 3600), c.coins);
    EXPECT_EQ(GameStrings::GetNumString(1500), c.thousands);
    EXPECT_EQ(GameStrings::ToSlotString(GoldenPassTaskAcc, true, 40), c.percent);
    EXPECT_EQ(PercentText("1.25"), c.share);
  }
}

TEST(GameStrings, Clocks) {
  EXPECT_EQ(GameStrings::GetTimeSpanFormalString(TimeSpan(0, 59, 59)), "59:59");
  EXPECT_EQ(GameStrings::GetTimeSpanFormalString(TimeSpan(0, 5, 9)), "5:09");
  EXPECT_EQ(GameStrings::GetTimeSpanFormalString(TimeSpan(1, 0, 5)), "01:00:05");
  EXPECT_EQ(GameStrings::GetTimeSpanFormalString(TimeSpan(125, 0, 0)), "125:00:00");
  EXPECT_EQ(GameStrings::GetTimeSpanFormalString(TimeSpan(0, 0, 5), true), "00:00:05");
}

TEST(GameStrings, StoredTexts) {
  EXPECT_EQ(GameStrings::ConvertIntArrayToString({3, 10, 7}), "3,10,7");
  EXPECT_EQ(GameStrings::ConvertStringToIntArray("3,10,7"), (std::vector<int>{3, 10, 7}));
  EXPECT_EQ(GameStrings::ConvertStringToIntArray("4"), std::vector<int>{4});
  EXPECT_EQ(GameStrings::ConvertIntArrayToString({}), "");
  int errors = 0;
  int listener = AddLogListener([&](LogLevel level, const std::string&) { errors += level == LogLevel::Error; });
  EXPECT_TRUE(GameStrings::ConvertStringToIntArray("").empty());
  EXPECT_EQ(GameStrings::TryGetDateTimeFromPref("absent"), DateTime::MinValue());
  EXPECT_EQ(errors, 0);
  EXPECT_TRUE(GameStrings::ConvertStringToIntArray("3,,7").empty());
  EXPECT_EQ(GameStrings::TryGetDateTimeFromString("soon"), DateTime::MinValue());
  EXPECT_EQ(errors, 2);
  RemoveLogListener(listener);
  EXPECT_EQ(GameStrings::GetActivityRemoteString(ActivityRemoteStringType::LEVEL_LIMITED), "_ActivityLevelLimited");
  EXPECT_EQ(GameStrings::ConvertCharToItemColor('p'), ItemColor::VIOLET);
  EXPECT_EQ(GameStrings::ConvertCharToItemColor('o'), ItemColor::None);
  EXPECT_TRUE(TestBench::TakeError("is no list of numbers"));
  EXPECT_TRUE(TestBench::TakeError("is no date and time"));
}
