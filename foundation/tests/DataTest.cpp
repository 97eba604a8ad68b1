/*
 * Checks the helpers for saved values, dates, draws, lists, texts, logs and objects against fixed
 * results. Where the date matters, the tests set the clock, and in places the zone, by hand. Saved
 * values are often written through a link and read through Preferences, or the other way round,
 * which pins their stored form as well. The fixture resets static state after each test, and
 * errors that a test provokes are taken with TestBench::TakeError.
 */
#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/core/ErrorWatch.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/objects/World.h"
#include "engine/store/Encoding.h"
#include "engine/store/Files.h"
#include "engine/time/Calendar.h"
#include "foundation/data/CollectionHelper.h"
#include "foundation/data/ColorUtil.h"
#include "foundation/data/CompressString.h"
#include "foundation/data/ConvertUtil.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/DateTimeHelper.h"
#include "foundation/data/EMath.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/LogOutPutThread.h"
#include "foundation/data/ObjectLog.h"
#include "foundation/data/PathTool.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/data/SerializeTools.h"
#include "foundation/data/SimpleDateTime.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/data/TransformX.h"
#include "foundation/plain/ItemPackage.h"

namespace {

// Lines that the engine's log gets while it lives.
struct Heard {
  std::vector<std::string> lines;
  // Comes after `lines`, which the listener fills and which must therefore exist first. The
  // listener holds `this`, so the destructor has to remove it.
  int number = AddLogListener([this](LogLevel, const std::string& line) { lines.push_back(line); });
  ~Heard() { RemoveLogListener(number); }
};

class Data : public testing::Test {
 protected:
  void TearDown() override { ResetNode::ResetAll(); }
};

struct Chest {
  int level = 1;
  std::string owner;
  FIELDS(Chest, level, owner)
};

}  // namespace

TEST_F(Data, SavedValuesKeepTheirForm) {
  PlayerPrefLink<bool>("flag").SetValue(true);
  EXPECT_EQ(Preferences::GetInt("flag"), 1);
  Preferences::SetInt("flag", 2);
  // Only 1 is read as true. The key exists, so 2 gives false and not the default.
  EXPECT_FALSE(PlayerPrefLink<bool>("flag").GetValue(true));

  PlayerPrefLink<DateTime> date("date");
  // The text holds whole seconds, so the 0.7 is cut off and not rounded up.
  date.SetValue(DateTime(2024, 2, 29, 18, 5, 9) + TimeSpan::FromSeconds(0.7));
  EXPECT_EQ(Preferences::GetText("date"), "2024-02-29 18:05:09");
  EXPECT_EQ(date.GetValue(), DateTime(2024, 2, 29, 18, 5, 9));
  Preferences::SetText("date", "abc");
  // Text that is no date gives MinValue, whereas an empty text counts as absent and gives the
  // caller's default.
  EXPECT_EQ(date.GetValue(DateTime(2000, 1, 1)), DateTime::MinValue());
  Preferences::SetText("date", "");
  EXPECT_EQ(date.GetValue(DateTime(2000, 1, 1)), DateTime(2000, 1, 1));

  PlayerPrefLink<std::vector<int>> numbers("numbers");
  numbers.SetValue({3, 10, -7});
  EXPECT_EQ(Preferences::GetText("numbers"), "3,10,-7");
  EXPECT_EQ(numbers.GetValue(), (std::vector<int>{3, 10, -7}));
  numbers.SetValue({});
  // An empty list is read like an absent one, so the default comes back.
  EXPECT_EQ(numbers.GetValue({5}), std::vector<int>{5});

  PlayerPrefLink<Chest> chest("chest");
  chest.SetValue({7, "Ada"});
  EXPECT_EQ(Preferences::GetText("chest"), R"({"level":7,"owner":"Ada"})");
  EXPECT_EQ(chest.GetValue().owner, "Ada");

  PlayerPrefLink<ItemPackage> package("package");
  package.SetValue({{TotalItemType::Coin, 100}, {TotalItemType::Life, 2}});
  // The two lists go in step: Coin is 1008 with 100, and Life is 1007 with 2.
  EXPECT_EQ(Preferences::GetText("package"), R"({"chestId":0,"ids":"1008,1007","nums":"100,2"})");
  EXPECT_EQ(package.GetValue().GetItemNum(TotalItemType::Life), 2);
  EXPECT_TRUE(TestBench::TakeError("is no date and time"));
}

TEST_F(Data, AFirstValueIsWrittenOnceOnly) {
  PlayerPrefLink<std::string> first("name", "Ada");
  EXPECT_EQ(Preferences::GetText("name"), "Ada");
  first.SetValue("");
  PlayerPrefLink<std::string> second("name", "Bob");
  // An empty text is a value too: it keeps "Bob" from being written and "Eve" from being answered.
  EXPECT_EQ(second.GetValue("Eve"), "");
  second.RemoveKey();
  // Once the key is removed, the older link doesn't write its first value again.
  EXPECT_EQ(first.GetValue("Eve"), "Eve");
  EXPECT_FALSE(first.HasKey());
  PlayerPrefLink<int>(GameUtils::Color::red).SetValue(4);  // the name of a value is its key
  EXPECT_EQ(Preferences::GetInt("red"), 4);
}

TEST_F(Data, WhatCantBeReadIsKeptAside) {
  struct Purse {
    int coins = 0, keys = 0;
    FIELDS(Purse, coins, keys)
  };
  PlayerPrefLink<Purse> link("purse");
  struct Case {
    const char *text, *keptAs;
    int keys;
  };
  // The first text breaks off, so nothing is read from it. The second has one bad field, and its
  // good one, keys, is still read.
  for (Case one :
       {Case{R"({"coins":)", "purse.damaged", 0}, Case{R"({"coins":"many","keys":2})", "purse.damaged.2", 2}}) {
    Preferences::SetText("purse", one.text);
    EXPECT_EQ(link.GetValue().keys, one.keys);
    link.SetValue({});
    // By the time a new value is written, the damaged text lies under a second key. The names
    // count up, so an earlier copy isn't overwritten.
    EXPECT_EQ(Preferences::GetText(one.keptAs), one.text);
    EXPECT_TRUE(TestBench::TakeError("can't be read"));
  }
  Preferences::SetInt("purse", 5);
  link.SetValue(link.GetValue());
  // A number where JSON belongs is kept aside as well, and stays a number.
  EXPECT_EQ(Preferences::GetInt("purse.damaged.3"), 5);
  EXPECT_TRUE(TestBench::TakeError("can't be read"));

  // A missing field and an unknown one are no damage: keys is read as usual.
  Preferences::SetText("purse", R"({"keys":3,"ofANewerGame":1})");
  EXPECT_EQ(link.GetValue().keys, 3);
}

TEST_F(Data, DamagedSavedValuesCountAsAbsent) {
  Preferences::SetText("numbers", "3,x,7");
  Preferences::SetText("chest", "{\"level\":");
  Preferences::SetText("package", "Ada");
  Heard heard;
  // One bad entry spoils the whole list; the 3 and the 7 aren't used.
  EXPECT_EQ(PlayerPrefLink<std::vector<int>>("numbers").GetValue({5}), std::vector<int>{5});
  EXPECT_EQ(PlayerPrefLink<Chest>("chest").GetValue({9, ""}).level, 9);
  EXPECT_EQ(PlayerPrefLink<ItemPackage>("package").GetValue(ItemPackage(50)).coinNum(), 50);
  EXPECT_FALSE(heard.lines.empty());
  // Reading damaged values has also removed their keys.
  for (const char* key : {"numbers", "chest", "package"}) EXPECT_FALSE(Preferences::Has(key)) << key;
  EXPECT_TRUE(TestBench::TakeError("is no list of numbers"));
  EXPECT_TRUE(TestBench::TakeError("can't be read"));
}

TEST_F(Data, SavedTextListsHoldEachTextOnce) {
  PlayerPrefLinkStringArray names("names");
  EXPECT_TRUE(names.GetStringList().empty());
  // Reading an absent list must not create its key.
  EXPECT_FALSE(names.HasKey());
  for (const char* name : {"Ada", "Bob", "Ada"}) names.AddString(name);
  // The second "Ada" isn't added.
  EXPECT_EQ(Preferences::GetText("names"), "Ada·Bob");
  Preferences::SetText("names", "Ada··Bob");
  // The empty text between two separators is dropped.
  EXPECT_EQ(names.GetStringList(), (std::vector<std::string>{"Ada", "Bob"}));
}

TEST_F(Data, OnlyTheConsoleMovesTheGameClock) {
  DateTime now(2024, 5, 15, 10, 30);
  Calendar::SetZone(TimeSpan(2, 0, 0));
  Calendar::SetNow(now);
  Preferences::SetInt("DayChange", -3);
  // The stored shift of -3 days has no effect until HasOpenConsole is set.
  EXPECT_EQ(DateTimeExpend::Now(), now);
  Preferences::SetInt("HasOpenConsole", 1);
  EXPECT_EQ(DateTimeExpend::Now(), DateTime(2024, 5, 12, 10, 30));
  // The zone is two hours ahead, so 10:30 is 08:30 in UTC, and the shift applies here too.
  EXPECT_EQ(DateTimeExpend::UtcServerTimeNow(), DateTime(2024, 5, 12, 8, 30));
  // The server's time isn't shifted.
  EXPECT_EQ(DateTimeExpend::ServerTimeNow(), now);
  DateTimeExpend::SetDayChange(1);
  // The new shift replaces the old one: 15 May plus 1 day, not plus 1 minus 3.
  EXPECT_EQ(DateTimeExpend::Now(), DateTime(2024, 5, 16, 10, 30));
  EXPECT_EQ(Preferences::GetInt("DayChange"), 1);

  // The day shift of 1 has no effect on this clock, which has a record of its own.
  EXPECT_EQ(DateTimeExpend::CurDateTimeNow(), now);
  DateTimeExpend::SetRecordChangeDateTime({1, 2, 3});
  ResetNode::ResetAll();
  Calendar::SetNow(now);
  // The record outlives the reset: 1 day, 2 hours and 3 minutes after 15 May 10:30.
  EXPECT_EQ(DateTimeExpend::CurDateTimeNow(), DateTime(2024, 5, 16, 12, 33));
}

TEST_F(Data, DatesOfTables) {
  // Late in the evening, so that counting by 24 hours would go wrong: 3 May begins in 24 hours and
  // 20 minutes, yet its delta is 2.
  Calendar::SetNow(DateTime(2024, 5, 1, 23, 40));
  EXPECT_EQ(SimpleDateTime(2024, 4, 30).GetDayDelta(), -1);
  EXPECT_EQ(SimpleDateTime(2024, 5, 1).GetDayDelta(), 0);
  EXPECT_EQ(SimpleDateTime(2024, 5, 3).GetDayDelta(), 2);
  // True asks for the last second of the day. A blank after a slash does no harm.
  EXPECT_EQ(SimpleDateTime::GetTimeFromString("2024/ 12/5/9", true), DateTime(2024, 12, 5, 23, 59, 59));
  // Nothing, a day or month that doesn't exist, wrong separators, a missing part and letters all
  // give MinValue.
  for (const char* text : {"", "2024/2/30", "2024/13/1", "2024-12-05", "2024/12", "a/b/c"})
    EXPECT_EQ(SimpleDateTime::GetTimeFromString(text), DateTime::MinValue()) << text;

  DateTimeExtent day;
  day.StartTime = day.EndTime = SimpleDateTime(2024, 5, 1);
  EXPECT_TRUE(day.IsInTimeExtent());
  // At 23:40 the day has 20 minutes left, so 19 is too short and 20 just enough.
  EXPECT_FALSE(day.IsIntervalTime(19));
  EXPECT_TRUE(day.IsIntervalTime(20));
  Calendar::SetNow(DateTime(2024, 5, 2));
  // Midnight belongs to both sides: the extent still holds and is already over. One second later
  // it no longer holds.
  EXPECT_TRUE(day.IsInTimeExtent() && day.IsOver());
  Calendar::SetNow(DateTime(2024, 5, 2, 0, 0, 1));
  EXPECT_FALSE(day.IsInTimeExtent());
  Calendar::SetNow(DateTime(2024, 4, 30, 23, 59, 59));
  EXPECT_FALSE(day.IsStart() || day.IsInTimeExtent());
}

TEST_F(Data, DaysAndWeeksGoneBy) {
  DateTime never = DateTime::MinValue();
  Calendar::SetNow(DateTime(2024, 5, 15, 3, 0));  // a Wednesday
  EXPECT_TRUE(DateTimeHelper::IsToday(DateTime(2024, 5, 15, 23, 0)));
  // With 4 as the hour, 02:00 of the same date doesn't count as today.
  EXPECT_FALSE(DateTimeHelper::IsToday(DateTime(2024, 5, 15, 2, 0), 4));
  EXPECT_TRUE(DateTimeHelper::IsYesterday(DateTime(2024, 5, 14)));
  // 7 May is a Tuesday like yesterday, but a week too early.
  EXPECT_FALSE(DateTimeHelper::IsYesterday(DateTime(2024, 5, 7)));
  // At 03:00 the last refresh hour was 14 May 04:00. A visit exactly then still needs a refresh,
  // and one a minute later doesn't.
  EXPECT_TRUE(DateTimeHelper::NeedDailyRefresh(DateTime(2024, 5, 14, 4, 0), 4));
  EXPECT_FALSE(DateTimeHelper::NeedDailyRefresh(DateTime(2024, 5, 14, 4, 1), 4));
  // The week's border is Monday 13 May at midnight. As with days, the border itself still needs
  // the refresh.
  EXPECT_TRUE(DateTimeHelper::NeedWeeklyRefresh(DateTime(2024, 5, 13), 1));
  EXPECT_FALSE(DateTimeHelper::NeedWeeklyRefresh(DateTime(2024, 5, 13, 0, 0, 1), 1));
  // The last border for 5 is Friday 10 May, and 9 May lies before it.
  EXPECT_TRUE(DateTimeHelper::NeedWeeklyRefresh(DateTime(2024, 5, 9), 5));  // last Friday
  // MinValue stands for never, and must not ask for a refresh either.
  EXPECT_FALSE(DateTimeHelper::IsToday(never) || DateTimeHelper::IsYesterday(never) ||
               DateTimeHelper::NeedDailyRefresh(never) || DateTimeHelper::NeedWeeklyRefresh(never, 1));

  // September 2024 begins on a Sunday, July on a Monday.
  EXPECT_EQ(DateTimeHelper::WeekOfMonth(DateTime(2024, 9, 1)), 1);
  // Weeks begin on Monday, so Sunday 1 September is week 1 all alone.
  EXPECT_EQ(DateTimeHelper::WeekOfMonth(DateTime(2024, 9, 2)), 2);
  // This counts the weeks that the month touches: 1, 2 to 8, 9 to 15, 16 to 22, 23 to 29 and 30
  // September make 6.
  EXPECT_EQ(DateTimeHelper::WeekInMonth(DateTime(2024, 9, 2)), 6);
  EXPECT_EQ(DateTimeHelper::WeekOfMonth(DateTime(2024, 7, 7)), 1);
  EXPECT_EQ(DateTimeHelper::WeekOfMonth(DateTime(2024, 7, 8)), 2);

  // Days since 1 January 1970; the 8 hours are dropped.
  EXPECT_EQ(DateTimeHelper::GetDay(DateTime(1970, 1, 2, 8, 0)), 1);
  EXPECT_EQ(DateTimeHelper::GetDate(1), DateTime(1970, 1, 2));
  Calendar::SetZone(TimeSpan(2, 0, 0));
  // 02:01:05 in a zone two hours ahead is 00:01:05 in UTC, which is 65 seconds.
  EXPECT_EQ(DateTimeHelper::GetUnixTime(DateTime(1970, 1, 1, 2, 1, 5)), 65);
  // This one takes milliseconds: 1000 is one second, shown in local time.
  EXPECT_EQ(DateTimeHelper::GetLocalDateTime(1000), DateTime(1970, 1, 1, 2, 0, 1));

  // 25 × 3600 + 61 is 90061: hours run on past 24 and don't turn into days.
  EXPECT_EQ(DateTimeHelper::TimeFormatHourMinuteSecond(90061), "25:01:01");
  EXPECT_EQ(DateTimeHelper::TimeFormatHourMinuteSecond(TimeSpan(27, 5, 9)), "27:05:09");
  // The 27 hours are left out and not added to the minutes.
  EXPECT_EQ(DateTimeHelper::TimeFormatMinuteSecond(TimeSpan(27, 5, 9)), "05:09");
  Calendar::SetNow(DateTime(2024, 5, 15));
  // The distance is 1 day, 0 hours, 5 minutes and 7 seconds. The 2 allows two units; the empty
  // hours are passed over and the seconds no longer fit.
  EXPECT_EQ(DateTimeHelper::ToDiffDisplay(DateTime(2024, 5, 16, 0, 5, 7), 2), "1天5分钟");
}

TEST_F(Data, NextHoursWeeksAndMonths) {
  using Util = TimeNumArrayUtil;
  // At 09:30 the hour 9 has passed, so the next one is tomorrow; at 08:59 it is still today.
  EXPECT_EQ(Util::GetNextAppointedTime(DateTime(2024, 5, 15, 9, 30), 9), DateTime(2024, 5, 16, 9));
  EXPECT_EQ(Util::GetNextAppointedTime(DateTime(2024, 5, 15, 8, 59), 9), DateTime(2024, 5, 15, 9));
  // Monday the 13th at noon leads to the 20th as well, since its own midnight has passed.
  for (int day = 13; day <= 19; ++day)  // Monday to Sunday
    EXPECT_EQ(Util::GetNextWeekTime(DateTime(2024, 5, day, 12), 1), DateTime(2024, 5, 20)) << day;
  // Tuesday, 6 o'clock, and one week more: the next Tuesday is 21 May, which makes it the 28th.
  EXPECT_EQ(Util::GetNextWeekTime(DateTime(2024, 5, 15), 2, 6, 1), DateTime(2024, 5, 28, 6));
  // From the 31st it must not skip February, and from December it has to enter the new year.
  EXPECT_EQ(Util::GetNextMonthTime(DateTime(2024, 1, 31, 12)), DateTime(2024, 2, 1));
  EXPECT_EQ(Util::GetNextMonthTime(DateTime(2024, 12, 15)), DateTime(2025, 1, 1));
  DateTime now(2024, 5, 15);
  Calendar::SetNow(now);
  EXPECT_TRUE(Util::IsNowWithinTime(now.AddSeconds(-1), now.AddSeconds(1)));
  // Both ends are excluded, so a time equal to either one isn't within.
  EXPECT_FALSE(Util::IsNowWithinTime(now, now.AddSeconds(1)) || Util::IsNowWithinTime(now.AddSeconds(-1), now));
}

TEST_F(Data, DrawsByChance) {
  using Util = TimeNumArrayUtil;
  std::vector<int> none{0, 0, 0}, last{0, 0, 5}, quarters{1, 3};
  // The answer is an index; with all weights at 0 it is 0.
  EXPECT_EQ(Util::RandomChance(none), 0);
  int second = 0;
  for (int i = 0; i < 1000; ++i) {
    EXPECT_EQ(Util::RandomChance(last), 2);
    second += Util::RandomChance(quarters);

    std::vector<float> weights{1, 0, 2, 3};
    auto picked = Util::RandomChanceArray(3, weights);
    // Three are drawn from four, and weight 0 can't be drawn, so the result is certain. It also
    // comes in rising order.
    EXPECT_EQ(picked, (std::vector<int>{0, 2, 3}));

    auto numbers = Util::GetRandomArray(9, 5, false);
    // `unique` finds only neighbours that are equal, so the numbers have to be sorted first.
    std::sort(numbers.begin(), numbers.end());
    EXPECT_EQ(std::unique(numbers.begin(), numbers.end()), numbers.end());
    // The upper bound 9 is excluded, so 8 is the largest number.
    EXPECT_TRUE(numbers.front() >= 1 && numbers.back() <= 8);

    int open = Util::GetRandomInFilledArray(std::array{true, false, true, false});
    // Only places marked false may be drawn, here those at index 1 and 3.
    EXPECT_TRUE(open == 1 || open == 3);
  }
  // Weights 1 and 3 give index 1 in three of four draws. The spread over 1000 draws is about 14,
  // so 60 leaves ample room for chance.
  EXPECT_NEAR(second, 750, 60);
  EXPECT_EQ(Util::GetRandomInFilledArray(std::array{true, true}), 0);
  std::vector<std::string> colors{"red", "blue"};
  EXPECT_EQ(Util::GetRandomObjectByRate(colors, "red", 0), "blue");
}

TEST_F(Data, StepsPagesAndMixes) {
  using Util = TimeNumArrayUtil;
  struct Case {
    int count;
    bool canFull, loop;
    int progress, next, flag;
  };
  std::vector<int> steps{10, 20};
  // The steps are lengths laid end to end, 10 and then 20, and after 30 the last one repeats.
  // Count 35 is thus 5 into a repeat, which has flag 2 with loop and 1 without. Count 70 fills 10,
  // 20, 20 and 20: that gives 0 of step 4, or 20 of step 3 when canFull lets a full step stand.
  for (Case c : {Case{5, false, false, 5, 10, 0}, Case{10, false, false, 0, 20, 1}, Case{10, true, false, 10, 10, 0},
                 Case{35, false, false, 5, 20, 1}, Case{35, false, true, 5, 20, 2}, Case{70, false, true, 0, 20, 4},
                 Case{70, true, true, 20, 20, 3}}) {
    auto found = Util::GetArrayBoundary(c.count, steps, c.canFull, c.loop);
    EXPECT_EQ(std::tuple(found.progress, found.next, found.flag), std::tuple(c.progress, c.next, c.flag)) << c.count;
  }
  // Without steps there is no index, which -1 tells.
  EXPECT_EQ(Util::GetArrayBoundary(3, {}).flag, -1);

  std::vector<int> five{1, 2, 3, 4, 5};
  // Pages of 2 count from 0, so page 2 holds the 5 and is filled up with 0. A page past the end is
  // all zeros.
  EXPECT_EQ(Util::GetSliceFromArray(five, 2, 2), (std::vector<int>{5, 0}));
  EXPECT_EQ(Util::GetSliceFromArray(five, 2, 9), (std::vector<int>{0, 0}));
  // 0 + 1 + 2 + 3 + 4 makes 10.
  EXPECT_EQ(Util::GetProgressionNum(5), 10);
  EXPECT_EQ(Util::GetProgressionNum(-1), 0);
  EXPECT_EQ(Util::NumMapping(15, 10, 20, 0, 100), 50);

  std::string ran;
  // An empty action in the list is skipped, not called.
  Util::MixActions({[&] { ran += 'a'; }, nullptr, [&] { ran += 'b'; }})();
  EXPECT_EQ(ran, "ab");

  std::vector<int> list{1, 2};
  // The 2 matches and is replaced by 7. The second call finds no 2 any more, so 8 goes to the end.
  CollectionHelper::Merge(list, 7, [](int n) { return n == 2; });
  CollectionHelper::Merge(list, 8, [](int n) { return n == 2; });
  EXPECT_EQ(list, (std::vector<int>{1, 7, 8}));
}

TEST_F(Data, ListsAndMapsThatKeepTheirRules) {
  std::vector<int> places;
  // The list is empty, so it grows up to index 3, with the last argument as filler.
  CollectionHelper::Set(places, 3, 7, 0);
  EXPECT_EQ(places, (std::vector{0, 0, 0, 7}));
  // True leaves just one place set: the old 7 becomes filler. With index -1 below, none stays set.
  CollectionHelper::Set(places, 1, 7, 0, true);
  EXPECT_EQ(places, (std::vector{0, 7, 0, 0}));
  CollectionHelper::Set(places, -1, 7, 0, true);
  EXPECT_EQ(places, (std::vector{0, 0, 0, 0}));
  CollectionHelper::Renew(places, 5);
  // Renewing 5 a second time adds no second one; it is once in the list, at the end.
  CollectionHelper::Renew(places, 5);
  // A range that runs past the end is cut short.
  EXPECT_EQ(CollectionHelper::TryGetRange(places, 3, 9), (std::vector{0, 5}));
  EXPECT_EQ(*CollectionHelper::Get(places, 4), 5);
  EXPECT_EQ(CollectionHelper::Get(places, 5), nullptr);

  std::deque<int> newest{1, 2};
  // The limit is 2, so the oldest falls out at the front.
  CollectionHelper::Enqueue(newest, 3, 2);
  EXPECT_EQ(newest, (std::deque{2, 3}));

  std::map<std::string, std::vector<int>> teams;
  // True refuses an entry that is already there, so the second 4 is left out.
  for (int player : {4, 4, 6}) CollectionHelper::Add(teams, "red", player, true);
  EXPECT_EQ(teams["red"], (std::vector{4, 6}));
  // A key that both maps hold is refused, not merged.
  EXPECT_THROW(CollectionHelper::Combine(teams, {{"red", {}}}), std::invalid_argument);
  CollectionHelper::Remove(teams, "red", [](int player) { return player > 3; });
  // With its last entry gone, the key "red" goes too.
  EXPECT_TRUE(teams.empty());
}

TEST_F(Data, LevelNumbersHaveFourDigits) {
  // Only levels from 1 to 999 are padded; 0 and negative numbers stay as they are.
  for (auto [level, text] : {std::pair{7, "0007"}, {42, "0042"}, {999, "0999"}, {1000, "1000"}, {0, "0"}, {-5, "-5"}})
    EXPECT_EQ(StringNumberUtil::ConvertLevelNumberToString(level), text);
}

TEST_F(Data, FilesByTheNamesOfTheirFolders) {
  EXPECT_EQ(PathTool::GetDirectoryRelativePath("C:\\x", "C:\\x\\y\\z.txt"), "/y/z.txt");
  std::string path = PathTool::GetAbsolutePath(ResLoadLocation::Persistent, "new/notes.txt");
  // A file that isn't there reads as an empty text.
  EXPECT_EQ(FileUtils::LoadTextFileByPath(path), "");
  EXPECT_TRUE(FileUtils::CreateTextFile(path, "long ago"));
  EXPECT_TRUE(FileUtils::CreateTextFile(path, "now"));
  // The second write replaces the whole file, so nothing of the longer first text remains.
  EXPECT_EQ(FileUtils::LoadTextFileByPath(path), "now");
  EXPECT_FALSE(FileUtils::CreateTextFile("", "now"));
}

TEST_F(Data, PackedTextsAndNumbers) {
  for (std::string text : {"", "a", "日本", "{\"a\":1}"})
    EXPECT_EQ(CompressString::GZipDecompressString(CompressString::GZipCompressString(text)), text);
  EXPECT_EQ(CompressString::GZipCompressString(""), "");
  EXPECT_FALSE(CompressString::GZipDecompressString("no Base64!"));
  // Valid Base64 isn't enough: what it holds has to be gzip as well.
  EXPECT_FALSE(CompressString::GZipDecompressString(ToBase64("no gzip")));

  auto packed = CompressIntsToString::CompressIntsToCompressString(std::array{0, 3, 127, 200, 300, -1});
  // Each number comes back from a single byte: 300 is held at 255, and -1 returns as 255 too.
  EXPECT_EQ(CompressIntsToString::DepressionStringToInts(packed), (std::vector<int>{0, 3, 127, 200, 255, 255}));
  EXPECT_EQ(CompressIntsToString::CompressIntsToCompressString({}), "");
  EXPECT_EQ(CompressIntsToString::DepressionStringToInts(""), std::vector<int>());

  // A lone minus passes, while a point needs a digit after it: ".5" is a number and "5." isn't.
  for (const char* number : {"12", "-3.5", ".5", "-", "-.5"}) EXPECT_TRUE(CompressString::IsNumber(number)) << number;
  for (const char* other : {"", ".", "5.", "1.2.3", "1-2", "--1", "1e5", "-."})
    EXPECT_FALSE(CompressString::IsNumber(other)) << other;
}

TEST_F(Data, ListsAndMapsAsJson) {
  using Ages = std::map<std::string, int>;
  EXPECT_EQ(SerializeTools::ListToJson(std::vector<int>{1, 2}), R"({"target":[1,2]})");
  EXPECT_EQ(SerializeTools::ListFromJson<int>(R"({"target":[1,2]})"), (std::vector<int>{1, 2}));
  EXPECT_FALSE(SerializeTools::ListFromJson<int>("Ada"));
  EXPECT_EQ(SerializeTools::DicToJson(Ages{{"Ada", 36}}), R"({"keys":["Ada"],"values":[36]})");
  // An empty map is written as an empty text, and that is read back as an empty map.
  EXPECT_EQ(SerializeTools::DicToJson(Ages()), "");
  EXPECT_EQ(SerializeTools::DicFromJson<Ages>(""), Ages());
  // Keys and values are paired by place, so "c", which has no value, is dropped. A key that comes
  // twice makes the whole text invalid.
  EXPECT_EQ(SerializeTools::DicFromJson<Ages>(R"({"keys":["a","b","c"],"values":[1,2]})"), (Ages{{"a", 1}, {"b", 2}}));
  EXPECT_FALSE(SerializeTools::DicFromJson<Ages>(R"({"keys":["a","a"],"values":[1,2]})"));
}

TEST_F(Data, DebugLinesOnlyWithTheSwitchOn) {
  ErrorWatch::Stop();  // as for a player
  Heard heard;
  GameUtils::LogError("hi");
  EXPECT_TRUE(heard.lines.empty());
  GameUtils::SetDebug(true);
  // Saved before the reset, so that afterwards the switch can come back from the stored value.
  Preferences::Save();
  ResetNode::ResetAll();  // as a restart does
  GameUtils::LogBold("hi", GameUtils::Color::red, "key ");
  GameUtils::LogError("hi");
  // ASSERT ends the test here if a line is missing; the next lines would otherwise read past the
  // end.
  ASSERT_EQ(heard.lines.size(), 2u);
  EXPECT_TRUE(heard.lines[0].starts_with("key <b><color=red>hi</color></b>, ")) << heard.lines[0];
  EXPECT_TRUE(heard.lines[1].starts_with("#Error#<color=red>hi</color>, ")) << heard.lines[1];

  GameUtils::LogArray(std::vector<Chest>{{7, "Ada"}});
  ASSERT_EQ(heard.lines.size(), 3u);
  for (const char* part : {"Chest List================</color>",
                           "Chest_0==============", "<b><color=green>level : </color></b>", " 7\n", " Ada\n"})
    EXPECT_NE(heard.lines[2].find(part), std::string::npos) << part << " in " << heard.lines[2];
}

TEST_F(Data, LogFilesForTheSupportMail) {
  EXPECT_TRUE(LogOutPutThread::GetLogFileNameList().empty());
  auto folder = Files::In(Files::Folder::Data, "Log");
  // The folder exists once the list has been asked for, so the test can write into it.
  EXPECT_TRUE(Files::Exists(folder));
  Files::Write(folder / "today.txt", "a line");
  Files::Write(folder / "today.bin", "");
  // Only .txt files count, and they are listed without their ending.
  EXPECT_EQ(LogOutPutThread::GetLogFileNameList(), std::vector<std::string>{"today"});
  EXPECT_EQ(LogOutPutThread::LoadLogContent("today"), "a line");
  // A name that climbs out of the folder gives an empty text and the error taken at the end.
  EXPECT_EQ(LogOutPutThread::LoadLogContent("../preferences"), "");

  Calendar::SetNow(DateTime(2024, 5, 1, 12));
  LogOutPutThread::Init(false);
  LogInfo("unheard");
  // Init with false opened no file, so "today" is still the only one.
  EXPECT_EQ(LogOutPutThread::GetLogFileNameList().size(), 1u);
  Preferences::SetInt("Log", 1);  // a developer's choice
  LogOutPutThread::Init(false);
  LogInfo("heard");
  LogOutPutThread::Close();
  LogInfo("unheard");
  // The file bears the date of the clock and holds only what was logged between Init and Close.
  EXPECT_EQ(LogOutPutThread::LoadLogContent("2024-05-01"), "heard\n");
  LogOutPutThread::DestroyLastFiles();
  // Two files were there, "today" and the dated one; one is left.
  EXPECT_EQ(LogOutPutThread::GetLogFileNameList().size(), 1u);
  EXPECT_TRUE(TestBench::TakeError("leads out of its folder"));
}

TEST_F(Data, ArcsAndParking) {
  Vec3 middle = EMath::Parabola({0, 1, 0}, {4, 1, 2}, 0.4, 0.5);
  // Halfway along the line is (2, 1, 1), and the height of 0.4 is added to y.
  EXPECT_EQ(middle, Vec3(2, 1.4, 1));
  // Each channel has its own share. Lerp holds the 2 at 1, while LerpUnclamped below goes past
  // both ends.
  EXPECT_EQ(ColorX::Lerp({0, 0, 0, 0}, {1, 1, 1, 1}, {0, 0.5, 2, 1}), (Color{0, 0.5f, 1, 1}));
  EXPECT_EQ(Vector3X::LerpUnclamped({0, 0, 0}, {1, 1, 1}, {2, -1, 0}), Vec3(2, -1, 0));
  EXPECT_EQ(Vector4X::Lerp({1, 1, 1, 1}, {2, 2, 2, 2}, {0, 0, 0, 1}), Vec4(1, 1, 1, 2));

  Object* object = Object::Create("glow");
  object->SetPosition({1, 2, 3});
  EXPECT_TRUE(GameObjectExtension::MoveOut(*object));
  // Already moved out, so it must not be shifted by another 50000.
  EXPECT_FALSE(GameObjectExtension::MoveOut(*object));
  EXPECT_EQ(object->Position(), Vec3(50001, 50002, 50003));
  EXPECT_TRUE(GameObjectExtension::MoveIn(*object));
  EXPECT_FALSE(GameObjectExtension::MoveIn(*object));
  TransformX::SetPosition(*object, {5, 6, 7});
  // Two numbers set x and y only; z is 3 again because MoveIn took back its shift.
  EXPECT_EQ(object->Position(), Vec3(5, 6, 3));
  TransformX::SetLocalScale(*object, std::array{2.0, 3.0});
  EXPECT_EQ(object->LocalScale(), Vec3(2, 3, 1));
  // Four numbers are more than a scale has, so they are refused.
  EXPECT_THROW(TransformX::SetLocalScale(*object, std::array{1.0, 1.0, 1.0, 1.0}), std::invalid_argument);
  World::Get().Clear();
}

TEST_F(Data, ANewOutlineComesBeforeThoseThatATextHas) {
  Object* text = Object::Create("text");
  text->Add<Outline>().width = 5;
  text->Add<Shadow>().SetEnabled(false);
  ColorUtil::InsertMeshComponent<Outline>(*text).width = 2;
  auto effects = text->GetAll<TextEffect>();
  ASSERT_EQ(effects.size(), 3u);
  // The new outline stands first, and the old effects keep their order, their width and, for the
  // shadow, being switched off.
  EXPECT_EQ(static_cast<Outline*>(effects[0])->width, 2);
  EXPECT_EQ(static_cast<Outline*>(effects[1])->width, 5);
  EXPECT_FALSE(effects[2]->Enabled());
  World::Get().Clear();
}

TEST_F(Data, CopiesAreMadeOrTakenAwayUntilTheyFit) {
  std::vector<Ref<Object>> slots{Object::Create("slot", Object::Create("row"))};
  TimeNumArrayUtil::ArrayFitCount(3, slots);
  ASSERT_EQ(slots.size(), 3u);
  // The copies belong to the parent of the first slot, not to the slot itself.
  EXPECT_EQ(slots[2]->Parent(), slots[0]->Parent());
  TimeNumArrayUtil::ArrayFitCount(1, slots);
  EXPECT_EQ(slots.size(), 1u);
  World::Get().Clear();
}
