// The tables, the two models and their cloud, without a map.
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "account/DatabaseArchive.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Files.h"
#include "engine/time/Calendar.h"
#include "features/ranks/core/RankRobots.h"
#include "features/ranks/core/RankTerm.h"
#include "features/ranks/peak/PeakRankModel.h"
#include "features/ranks/person/PersonRankModel.h"
#include "features/ranks/tables/RankTables.h"
#include "features/ranks/tests/support/RankCloud.h"
#include "foundation/player/CommonModel.h"

namespace {

using enum TotalItemType;

class RankRules : public testing::Test {
 protected:
  static PersonRankModel& Person() { return PersonRankModel::Instance(); }
  static PeakRankModel& Peak() { return PeakRankModel::Instance(); }

  void SetUp() override {
    Calendar::SetNow({2027, 3, 2, 12});  // person term 7, peak term 4
    Connect();
  }
  void Connect() {
    bench.Restart("menu");
    ASSERT_TRUE(bench.StepUntil([] { return DatabaseArchive::Instance()->IsRaceOrNotNull(); }, 20));
    Scenes::Load("Null");
    bench.Step();
  }
  void WinMedals(int count) {
    Person().SavePlayerDataToLocal(count);
    Person().SyncPlayerDataServerData([] { Person().GetAllPlayerServerData(); });
  }

  TestBench bench;
};

TEST_F(RankRules, ATermLastsUntilADayAfterItsEnd) {
  auto& table = PeakRankTemplateManager::Instance();
  Orbis::Config::PeakRankTemplate closed, open;
  closed.StartTime_Android = {{2022, 3, 1, 10}};
  closed.EndTime_Android = {{2022, 3, 7, 10}};
  open = closed;
  open.Term = open.IsOpen = 1;
  table.Init({closed, open});
  PeakRankTerm term(1);
  EXPECT_EQ(term.EndTime, DateTime(2022, 3, 8, 10));
  for (auto [now, current] : {std::pair{term.StartTime.AddSeconds(-1), 0},
                              {term.StartTime, 1},
                              {term.EndTime, 1},
                              {term.EndTime.AddSeconds(1), 0}}) {
    Calendar::SetNow(now);
    EXPECT_EQ(table.GetCurTermNum(), current) << now.Text();
    EXPECT_EQ(term.IsOver(), now >= term.EndTime);
  }
  EXPECT_FALSE(PersonRankTerm(0).IsOver());
}

TEST_F(RankRules, TheShippedTermsGoOnUntil2036AndEveryPlaceEarnsSomething) {
  for (DateTime month(2026, 12, 26); month.Year() <= 2036; month = month.AddMonths(1)) {
    Calendar::SetNow(month);
    EXPECT_GT(PeakRankTemplateManager::Instance().GetCurTermNum(), 0) << month.Text();
    EXPECT_GT(PersonRankTemplateManager::Instance().GetCurTermNum(), 0) << month.Text();
  }
  auto& rewards = PersonRankRewardTemplateManager::Instance();
  for (int place = 1; place <= 51; ++place) EXPECT_EQ(rewards.GetRewards(place, 1).coinNum() > 0, place <= 50);
  EXPECT_TRUE(rewards.GetRewards(2, 1).Contains(RarePack));
  rewards.IsHaveCardReward().SetValue(false);
  rewards.UpdateRewardData();
  EXPECT_FALSE(rewards.GetRewards(2, 1).Contains(RarePack));
  EXPECT_EQ(rewards.GetRewards(2, 1).coinNum(), 1000);
}

TEST_F(RankRules, ASerialNamesItsPlaceInTheCloudAndSkillItsBucket) {
  Person().RecordLastRankTerm.SetValue(7);
  PersonTerm(7).Update({{"TotalPlayerNum", 111}}, nullptr);
  WinMedals(2);
  WinMedals(3);  // while the join is on its way
  bench.Step(60);
  Cloud::Node term = ReadNow(bench, PersonTerm(7));
  EXPECT_EQ(term["TotalPlayerNum"].Int(), 112);
  EXPECT_EQ(term["3"]["12"]["MedalCount"].Int(), 3);

  Person().SaveScore(5, 3);
  EXPECT_EQ(Preferences::GetInt("PersonRank_PlayerScoreType"), 250);
  Person().SaveScore(2, 10);
  EXPECT_EQ(Preferences::GetInt("PersonRank_PlayerScoreType"), 1371);
  Person().ClearData();
  Person().RecordLastRankTerm.SetValue(8);
  WinMedals(1);
  bench.Step(60);
  EXPECT_EQ(ReadNow(bench, PersonRoot().Child("PersonRankScoreType").Child(8))["PersonScore_4"]["TotalPlayerNum"].Int(),
            1);
  for (auto [score, bucket] : {std::pair{-2500, 1}, {-1000, 2}, {-999, 3}, {999, 3}, {1000, 4}, {5000, 6}}) {
    Preferences::SetInt("PersonRank_PlayerScoreType", score);
    EXPECT_EQ(Person().PlayerScoreType(), Str("PersonScore_", bucket));
  }
}

TEST_F(RankRules, SixtyWhoJoinAtOnceFromSeveralProgramsMakeTwoGroups) {
  constexpr int kPrograms = 4, kEach = 15;
  Person().RecordLastRankTerm.SetValue(7);
  Preferences::Save();
  Cloud::UseFile(Files::In(Files::Folder::Data, "cloud.db"));  // closes it: each program must open it for itself
  for (int program = 0; program < kPrograms; ++program) {
    if (fork() != 0) continue;
    for (int i = 0; i < kEach; ++i) Person().FirstAddDataToServer(i, Str("P", program, "-", i), true, nullptr);
    bench.Step(60);
    _exit(0);
  }
  while (wait(nullptr) > 0) {
  }
  Cloud::Node term = ReadNow(bench, PersonTerm(7));
  EXPECT_EQ(term["TotalPlayerNum"].Int(), 60);
  EXPECT_EQ(term["1"].children.size(), 50u);
  EXPECT_EQ(term["2"].children.size(), 10u);
}

TEST_F(RankRules, OthersComeFirstAmongEqualsAndOfflineTheLastListStays) {
  Person().RecordLastRankTerm.SetValue(7);
  CommonModel::Instance().SetHeadPortrait(5);
  PersonTerm(7).Update({{"TotalPlayerNum", 2}}, nullptr);
  PersonTerm(7).Child(1).Child(1).Update({{"MedalCount", 40}, {"Name", "<b>Bo"}}, nullptr);
  PersonTerm(7).Child(1).Child(2).Update({{"MedalCount", 41}, {"Name", "Cy"}, {"HeadPortrait", "7"}}, nullptr);
  WinMedals(40);
  bench.Step(60);
  auto top = [] {
    std::string text;
    for (auto& one : Person().LocalAllPlayerList()) {
      if (one.Rank <= 3) text += Str(one.IsSelf() ? "self" : one.Name, one.HeadPortrait, " ");
    }
    return text;
  };
  EXPECT_EQ(top(), "Cy7 bBo0 self5 ");
  Cloud::Choose("offline");
  WinMedals(41);
  Person().GetAllPlayerServerData();
  bench.Step(60);
  EXPECT_EQ(top(), "Cy7 self5 bBo0 ");
}

TEST_F(RankRules, RobotsFillASmallGroupGetOnWithTheDaysAndStopAtTheEnd) {
  PersonRankTerm term(7);
  auto total = [&] {
    int sum = 0;
    for (const RankEntry& robot : RankRobots::Beside(1, RankType::PersonTest, term)) sum += robot.score;
    return sum;
  };
  RankRobots::Begin(RankType::PersonTest, term);
  int first = total();
  EXPECT_EQ(RankRobots::Beside(5, RankType::PersonTest, term).size(), RankRobots::kSmallestRace - 5u);
  EXPECT_TRUE(RankRobots::Beside(RankRobots::kSmallestRace, RankType::PersonTest, term).empty());
  Calendar::Advance(TimeSpan::FromHours(1));
  EXPECT_EQ(total(), first) << "nobody wins his whole day at once";
  Calendar::Advance(TimeSpan::FromDays(3));
  EXPECT_GT(total(), first);
  Calendar::SetNow(term.EndTime);
  int last = total();
  Calendar::Advance(TimeSpan::FromDays(3));
  EXPECT_EQ(total(), last);

  Calendar::SetNow(term.StartTime);
  EXPECT_LT(total(), last) << "a clock that is set back takes them along";
  // As an older game has saved them.
  Preferences::SetText("PersonTest_Robots",
                       R"({"term": 7, "began": "2027-03-01 00:00:00", "hasEnded": false, "robots": [
      {"entry": {"serial": -1, "name": "Kiwi", "score": 40, "portrait": 2}, "type": 3, "levelsADay": 20,
       "lastWin": "2027-03-03 11:00:00"}]})");
  Calendar::SetNow({2027, 3, 3});
  EXPECT_EQ(total(), 40) << "none leaps ahead";
  Calendar::SetNow(term.EndTime);
  EXPECT_GT(total(), 40);
}

TEST_F(RankRules, APeakJoinThatFailedOfflineWorksAtOnceAndNoNameCostsCups) {
  CommonModel::Instance().SetPlayerName("a|b/c");
  Peak().SetActivitySerialNumber(4);
  PeakTerm(4).Update({{"TotalPlayerNum", 50}}, nullptr);
  auto send = [&](int cups) {
    Peak().SendOwnEntry(cups, [] { Peak().SyncServerCurGroupAllPlayerDatas(); });
    bench.Step(60);
  };
  Cloud::Choose("offline");
  send(29);
  EXPECT_EQ(Peak().PlayerSerialNumber(), 0);
  Cloud::Choose("online");
  send(30);
  EXPECT_EQ(Peak().PlayerSerialNumber(), 51);
  EXPECT_EQ(ReadNow(bench, PeakTerm(4))["2"]["1"]["CupCount"].Int(), 30);
  bench.Kill("Null");
  EXPECT_EQ(Peak().PlayerRankData().CupCount, 30);
  EXPECT_EQ(Peak().GetPlayerRankDatasList().front().PlayerName, "a|b/c");
}

TEST_F(RankRules, ThePeakRanksOlderTextsAreStillRead) {
  Preferences::SetText("PeakRank_PeakRankSelfRankData", "12|Ann|30|4|7");
  Preferences::SetText("PeakRank_PeakRank_GroupDatas", "/3|Bo|31|1|9/4|Cy|x|2/short");
  EXPECT_EQ(Peak().PlayerRankData().CupCount, 30);
  EXPECT_EQ(Peak().PlayerRankData().Rank, 4);
  auto group = Peak().GetPlayerRankDatasList();
  ASSERT_EQ(group.size(), 3u);
  EXPECT_EQ(Str(group[0].PlayerName, group[0].CupCount, " ", group[0].HeadPortrait, group[1].CupCount), "Bo31 90");
}

}  // namespace
