// Both leaderboards as a player meets them.
#include <gtest/gtest.h>

#include <map>

#include "account/DatabaseArchive.h"
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/tasks/RecordWays.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/EventDays.h"
#include "content/network/NetworkPingManager.h"
#include "content/network/NetworkReflect.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "engine/objects/Scenes.h"
#include "engine/services/WebRequest.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/UIRect.h"
#include "features/ranks/panels/RankBtn.h"
#include "features/ranks/panels/RankItem.h"
#include "features/ranks/panels/RankPanel.h"
#include "features/ranks/peak/PeakRankActivity.h"
#include "features/ranks/peak/PeakRankModel.h"
#include "features/ranks/person/PersonRankActivity.h"
#include "features/ranks/person/PersonRankModel.h"
#include "features/ranks/tests/support/RankCloud.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ConsoleWords.h"
#include "level/plan/GameEvent.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/start/MenuPlayHooks.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/Wanderer.h"
#include "map/LevelLocateBtn.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kPersonTerm = 7, kPeakTerm = 4;
constexpr int kCleared = 201;

class RankPlay : public testing::Test {
 protected:
  static PersonRankModel& Person() { return PersonRankModel::Instance(); }
  static PeakRankModel& Peak() { return PeakRankModel::Instance(); }

  void Begin(const char* event, int level) {
    Calendar::SetNow({2027, 3, 2, 12});
    Preferences::Delete("LastWindow");
    Activities::RunOnly({event});
    for (const char* key : {"NowLevel", "OpenLevel"}) Preferences::SetInt(key, level);
    for (int won = 1; won < level; ++won) CommonModel::Instance().SetLevelStarsCount(won, 3);
    Preferences::SetInt("GuideAndUserLogin", 1);
    Start();
  }
  void Start(bool isKilled = false) {
    Calendar::Advance(TimeSpan::FromHours(1));  // else what may wait would wait
    isKilled ? bench.Kill("menu") : bench.Restart("menu");
    ReachMap();
  }
  void ReachMap() {
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 30, 0.05));
    bench.Step(40, 0.05);
  }
  void SkipOffer() {  // before a hard level
    bench.Step(60);
    if (GameEvent::State() == GameState::LevelPushPack) bench.Tap("Close");
    bench.Step(60);
  }
  void EnterLevel() {
    SkipOffer();
    ASSERT_TRUE(bench.Tap(bench.CanTap("PlayButton") ? "PlayButton" : "Play"));
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 20, 0.05));
    ASSERT_TRUE(LevelBench(TestBench::Running{}).ReadLessons());
  }
  static void Win() { GameEvent::Instance()->SetGameStatus(GameState::WinProccess); }
  void JoinPersonRank(int medals) {
    Preferences::SetInt("PersonRank_IsRankOpen", 1);
    Preferences::SetInt("PersonRank_OpenMessageCount", 1);
    Preferences::SetInt("ChangeNamePanelShown", 1);
    Person().RecordLastRankTerm.SetValue(kPersonTerm);
    PersonRankActivity::AddSelfCupCount(medals);
    bench.Step(60);
    Start();
  }
  template <class Rank>
  static std::string PlaceOnButton() {
    ActivityMapUI* button = Rank::instance()->GetMapButton();
    return button ? button->object->Get<RankBtn>()->Count->content : "no button";
  }

  TestBench bench;
};

TEST_F(RankPlay, TheFirstWinEarnsAMedalAndARaceEvenAlone) {
  Begin("PersonRank", 43);
  EXPECT_FALSE(PersonRankActivity::instance());
  Begin("PersonRank", 44);
  EXPECT_EQ(PlaceOnButton<PersonRankActivity>(), "?");
  ASSERT_TRUE(bench.Tap("claimBtn"));
  EnterLevel();
  Win();
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(ReadNow(bench, PersonTerm(kPersonTerm))["1"]["1"]["MedalCount"].Int(), 1);
  EXPECT_EQ(PlaceOnButton<PersonRankActivity>(), "20") << "last of his equals";

  ASSERT_TRUE(bench.Tap("PersonRankBtn")) << "beside the map";
  ASSERT_TRUE(bench.See("SetNameTitle"));
  ClientNotifier::Instance().NotifyAll(NotifyType::SyncServerRankDataToLocalSuccess);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Confirm")) << "also when a new list has come meanwhile";
  ASSERT_TRUE(bench.Tap("Chest"));
  ASSERT_TRUE(bench.Tap("Preview"));
  ASSERT_TRUE(bench.Tap("Info"));
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(bench.Tap("Close"));

  ASSERT_TRUE(Wanderer().Advance(1));  // by the map's own button
  EXPECT_EQ(Person().LocalPlayerData().MedalCount, 2);
  EXPECT_TRUE(RecordWays::Go(RecordType::PERSON_RANK, nullptr));
  EXPECT_TRUE(bench.See("PersonRank_Title"));
}

TEST_F(RankPlay, TheFinalListIsReadAnewAndItsPlacePaidOnce) {
  Begin("PersonRank", 60);
  JoinPersonRank(500);
  PersonTerm(kPersonTerm).Child(1).Child(2).Update({{"MedalCount", 501}, {"Name", "Alexandra"}}, nullptr);
  Calendar::SetNow({2027, 3, 21, 12});  // six days after its end, in the next term
  Start();
  ASSERT_TRUE(bench.See("Alexand..."));
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Close"));  // claims too
  ASSERT_TRUE(bench.See("Rank_Words2"));
  Start(true);
  EXPECT_EQ(InitScript::Gems(), coins);
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  Start(true);
  EXPECT_EQ(InitScript::Gems(), coins + 1000);
  EXPECT_FALSE(PersonRankActivity::IsRankOpen());
  EXPECT_TRUE(bench.See("PersonRank_Message"));
  EXPECT_EQ(Preferences::GetInt("PersonRank_PlayerScoreType"), 100 * 500 - 10 * 2);

  ASSERT_TRUE(bench.Tap("claimBtn"));
  EnterLevel();
  Win();
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Person().LocalPlayerData().MedalCount, 1) << "the next race begins with none";
}

TEST_F(RankPlay, WhoComesBackMoreThanAWeekAfterARaceCanRaceAgain) {
  Begin("PersonRank", 60);
  JoinPersonRank(3);
  Calendar::SetNow({2027, 3, 22, 12});
  Start();
  EXPECT_EQ(PlaceOnButton<PersonRankActivity>(), "?");
  ASSERT_TRUE(TapEntrance(bench, "PersonRankBtn"));
  EXPECT_TRUE(bench.Tap("claimBtn"));
}

TEST_F(RankPlay, TheListShowsRivalsAsTheyStandNowAndAWinMovesNone) {
  Begin("PersonRank", 60);
  PersonTerm(kPersonTerm).Update({{"TotalPlayerNum", 1}}, nullptr);
  PersonTerm(kPersonTerm).Child(1).Child(1).Update({{"MedalCount", 99}, {"Name", "Bo"}}, nullptr);
  JoinPersonRank(3);
  auto medals = [](bool ofRobots) {
    std::map<int, int> scores;
    for (const PersonRankData& one : Person().LocalAllPlayerList()) {
      if ((one.SerialNumber < 0) == ofRobots) scores[one.SerialNumber] = one.MedalCount;
    }
    return scores;
  };
  auto players = medals(false), before = medals(true);
  ASSERT_EQ(before.size(), 18u);
  Calendar::Advance(TimeSpan::FromDays(2));
  Start();
  auto onMap = medals(true);
  EXPECT_NE(onMap, before) << "they decide the place on the button";
  Calendar::Advance(TimeSpan::FromDays(2));  // the game has slept there
  ASSERT_TRUE(TapEntrance(bench, "PersonRankBtn"));
  ASSERT_TRUE(bench.See("Bo"));
  auto now = medals(true);
  EXPECT_NE(now, onMap);
  EXPECT_EQ(medals(false), players);
  PersonRankActivity::AddSelfCupCount(100);
  bench.Step(60);
  EXPECT_EQ(medals(true), now);

  RankPanel& panel = *MenuManager::Instance()->PopupParent()->GetBelow<RankPanel>();
  int last = panel.LoopListView->Count() - 1;
  panel.LoopListView->MoveToRow(last);
  bench.Step(2);
  Object& own = *panel.SelfPeakRankItem->object;
  ASSERT_TRUE(own.Active());
  double above = own.Parent()->ToLocal(panel.LoopListView->ShownRow(last)->Position()).y - own.LocalPosition().y;
  EXPECT_GE(above, UIRect::Of(&own)->Height()) << "his own row doesn't hide the last place";
}

TEST_F(RankPlay, ALongNameLosesItsLastLettersInAnyDirection) {
  Begin("PersonRank", 60);
  CommonModel::Instance().SetPlayerName("נועה כהן");
  JoinPersonRank(3);
  ASSERT_TRUE(TapEntrance(bench, "PersonRankBtn"));
  EXPECT_TRUE(bench.See(ToScreenOrder("נועה כה...")));
}

TEST_F(RankPlay, TheFinalListGoesOnFromTheWinnersToHisOwnPlace) {
  Begin("PersonRank", 60);
  JoinPersonRank(1);
  Calendar::SetNow({2027, 3, 21, 12});
  Start();
  ASSERT_TRUE(bench.See("OK"));
  RecyclingList& list = *MenuManager::Instance()->PopupParent()->GetBelow<RankPanel>()->LoopListView;
  int own = Person().LocalPlayerData().Rank - 1;
  EXPECT_TRUE(list.IsRowInView(0));
  ASSERT_FALSE(list.IsRowInView(own));
  bench.Step(60 * 4);
  EXPECT_TRUE(list.IsRowInView(own));
}

TEST_F(RankPlay, ATermThatEndsOfflineWaitsForItsListWithoutHoldingThePlayer) {
  Begin("PersonRank", 60);
  JoinPersonRank(500);
  ASSERT_TRUE(TapEntrance(bench, "PersonRankBtn"));
  int second = Person().LocalAllPlayerList()[1].MedalCount;
  Cloud::Choose("offline");
  Calendar::SetNow({2027, 3, 15, 1});
  ASSERT_TRUE(bench.Tap("Reconnect", 1));
  ASSERT_TRUE(bench.See("Connection Lost"));

  Cloud::Choose("online");
  Cloud::Choose("fail");
  WebRequest::Pretend().pages[NetworkReflect::PingSite()] = {};
  ASSERT_TRUE(bench.Tap("Reconnect"));
  ASSERT_TRUE(bench.Tap("OK")) << "the last list counts";
  EXPECT_GT(Person().LocalAllPlayerList()[1].MedalCount, second) << "with what the rivals have won to the end";
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins + 1500);
  ASSERT_TRUE(TapEntrance(bench, "PersonRankBtn"));
  ASSERT_TRUE(bench.See("500"));
  EXPECT_FALSE(bench.CanTap("OK")) << "it can only be looked at now";
}

TEST_F(RankPlay, TheButtonOfAFinishedRaceTellsHisLastPlaceBeforeHeLooks) {
  Begin("PersonRank", 60);
  JoinPersonRank(3);
  Cloud::Choose("offline");
  Calendar::SetNow({2027, 3, 17, 12});
  Start();
  std::string told = PlaceOnButton<PersonRankActivity>();
  ASSERT_TRUE(TapEntrance(bench, "PersonRankBtn"));
  ASSERT_TRUE(bench.Tap("Close"));
  bench.Step(60);
  EXPECT_EQ(PlaceOnButton<PersonRankActivity>(), told) << "the others had gone on to the end";
}

TEST_F(RankPlay, TheButtonShowsItsCallBesideThePlace) {
  for (auto [event, level] : {std::pair("PersonRank", 60), {"PeakRank", kCleared}}) {
    Begin(event, level);
    ActivityMapUI* button = level == kCleared ? PeakRankActivity::instance()->GetMapButton()
                                              : PersonRankActivity::instance()->GetMapButton();
    button->Call(true);
    Object *call = button->object->Find("Badge"), *place = button->object->Find("Place");
    ASSERT_TRUE(call->Active());
    EXPECT_FALSE(UIRect::Of(call)->WorldRect().Overlaps(UIRect::Of(place)->WorldRect())) << event;
  }
}

TEST_F(RankPlay, WhoIsOnAnIslandAsATermBeginsIsToldOnHisWayBack) {
  Begin("DungeonMunarvagr", kCleared);
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(bench.Tap("DungeonButton"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_DungeonMunarvagr"));
  ASSERT_TRUE(bench.StepUntil(PlayMode::IsInDungeon, 10));
  Activities::RunOnly({"DungeonMunarvagr", "PeakRank"});
  Scenes::Load("map");  // as after one of its stages
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return bench.Shows("PeakRank_Message"); }, 0));
  EXPECT_FALSE(PlayMode::IsInDungeon());
}

TEST_F(RankPlay, WhoHasJustWonTheLastLevelIsToldWhereHeGoesOn) {
  Begin("PeakRank", kCleared - 1);
  Panels::NoteCome();  // else the call would find a quiet visit
  ASSERT_TRUE(bench.Tap("Play"));
  EnterLevel();
  Win();
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return bench.Shows("PeakRank_Message"); }, 0));
  EXPECT_TRUE(LevelLocateBtn::Instance()->cup->Active());
  ASSERT_TRUE(bench.Tap("Close"));
  bench.Step(60);
  ASSERT_TRUE(RecordWays::Go(RecordType::LEVEL_PASS, nullptr));
  EXPECT_TRUE(bench.StepUntil([] { return PlayMode::Played().owner == PeakRankActivity::kName; }, 5))
      << "a task, too, leads to what the play button opens";
}

TEST_F(RankPlay, PeakLevelsHaveTheirOwnNumbersAndEarnCups) {
  Begin("PeakRank", kCleared);
  ASSERT_TRUE(bench.Tap("claimBtn"));
  EnterLevel();
  int level = CommonModel::Instance().OpenLevel();
  AnimationManager::LeaveForMap();
  ReachMap();
  EXPECT_EQ(PlayMode::Played().owner, "") << "a level of the map that follows is none of its own";

  ASSERT_TRUE(TapEntrance(bench, "PeakRankBtn"));
  for (int cups = 1; cups <= 2; ++cups) {
    SkipOffer();
    EXPECT_EQ(CommonModel::Instance().OpenLevel() == level, cups == 1) << "offered until it is won";
    ASSERT_TRUE(bench.See(Str("LEVEL ", cups)));
    EnterLevel();
    CommonModel::Instance().SetLevelStarsCount(CommonModel::Instance().OpenLevel(), 0);
    Win();
    ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("OK"); }, 60, 0.05));
    EXPECT_TRUE(bench.Shows(Str("LEVEL ", cups)));
    EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemCount(), 0) << "new stars bring no coins that nobody shows";
    ASSERT_TRUE(bench.Tap("OK"));
    ReachMap();
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(ReadNow(bench, PeakTerm(kPeakTerm))["1"]["1"]["CupCount"].Int(), cups);
    EXPECT_TRUE(bench.Shows(Str("LEVEL ", cups + 1))) << "on the map's play button";
    EXPECT_EQ(PlaceOnButton<PeakRankActivity>(), Str(Peak().PlayerRankData().Rank));
    ASSERT_TRUE(bench.Tap("PeakRankBtn")) << "beside the map";
    if (cups == 1) {
      ASSERT_TRUE(bench.See("SetNameTitle"));
      bench.Step(20);
      bench.Back();  // he keeps his name
    } else {
      ASSERT_TRUE(bench.Tap("EditName"));
      ASSERT_TRUE(bench.Tap("Body/Confirm"));
      bench.Step(60);
      EXPECT_FALSE(bench.CanTap("EditName"));
      EXPECT_TRUE(bench.Shows(CommonModel::Instance().PlayerName()));
    }
    ASSERT_TRUE(bench.Tap("Main"));
  }
}

TEST_F(RankPlay, APeakLevelShowsNothingWonForWhatAnEventsTaskCounts) {
  SetEventDays("LabourDay", {2027, 3, 1}, {2027, 3, 18});
  Preferences::SetInt("LabourDay2023Task", 3);  // it counts levels
  Begin("PeakRank", kCleared);
  Activities::RunOnly({"PeakRank", "LabourDay"});
  Start();
  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(TapEntrance(bench, "PeakRankBtn"));
  EnterLevel();
  EXPECT_EQ(MenuPlayHooks::TargetItemType(), TotalItemType::PassLevels);
  Win();
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("OK"); }, 60, 0.05));
  EXPECT_EQ(std::ranges::count(bench.Texts(), "x1"), 1) << "the cup";
}

TEST_F(RankPlay, OnAClearedMapMedalsComeFromItsUpperHalfOrFromPeakLevels) {
  Begin("PersonRank", kCleared);
  ASSERT_TRUE(bench.Tap("claimBtn"));
  EnterLevel();
  EXPECT_GE(CommonModel::Instance().OpenLevel(), 100);
  EXPECT_LT(CommonModel::Instance().OpenLevel(), 200);
  Win();
  ASSERT_TRUE(Wanderer().Advance(0));

  Activities::RunOnly({"PeakRank", "PersonRank"});
  Start();
  ASSERT_TRUE(bench.Tap("claimBtn"));
  EnterLevel();
  Win();
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Person().LocalPlayerData().MedalCount, 2);
  EXPECT_EQ(Peak().PlayerRankData().CupCount, 1);
}

TEST_F(RankPlay, OnAClearedMapTheButtonLeadsIntoTheNextTerm) {
  Begin("PersonRank", kCleared);
  JoinPersonRank(3);
  Calendar::SetNow({2027, 3, 17, 12});
  Start();
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(PlaceOnButton<PersonRankActivity>(), "?") << "no longer that of the last term";
  ASSERT_TRUE(TapEntrance(bench, "PersonRankBtn"));
  EXPECT_TRUE(bench.Tap("claimBtn"));
}

TEST_F(RankPlay, OfflineTheLastListStaysAndBothRacesGoOn) {
  Begin("PersonRank", kCleared);
  JoinPersonRank(2);
  Activities::RunOnly({"PeakRank", "PersonRank"});
  Cloud::Choose("offline");
  Start();
  ASSERT_FALSE(NetworkPingManager::IsContectNet());
  ASSERT_TRUE(bench.Tap("claimBtn"));
  EnterLevel();
  Win();
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Person().LocalPlayerData().MedalCount, 3);
  EXPECT_EQ(Person().LocalAllPlayerList().size(), 20u);
  EXPECT_EQ(Peak().PlayerRankData().CupCount, 1);

  Calendar::SetNow({2027, 3, 15, 12});
  Start();
  EXPECT_FALSE(bench.Shows("Rank_Disconnected"));
  ASSERT_TRUE(TapEntrance(bench, "PersonRankBtn"));
  ASSERT_TRUE(bench.See("Rank_Disconnected"));
  Cloud::Choose("online");
  ASSERT_TRUE(bench.Tap("Reconnect"));
  ASSERT_TRUE(bench.Tap("OK"));
  EXPECT_TRUE(bench.Tap("CLAIM"));
}

TEST_F(RankPlay, WhoRacesOfflineMeetsRivalsWhoHadTheSameTime) {
  for (auto [event, level] : {std::pair("PersonRank", 60), {"PeakRank", kCleared}}) {
    SCOPED_TRACE(event);
    Cloud::Choose("offline");
    Begin(event, level);
    ASSERT_TRUE(bench.Tap("claimBtn"));
    EnterLevel();
    Win();
    ASSERT_TRUE(Wanderer().Advance(0));

    DateTime end = level == kCleared ? PeakRankActivity::GetActivityEndTime() : PersonRankTerm(kPersonTerm).EndTime;
    Calendar::SetNow(end.AddHours(-6));
    Cloud::Choose("online");
    Start();
    if (level == kCleared) {
      Peak().SendOwnEntry(1, [] { Peak().SyncServerCurGroupAllPlayerDatas(); });
    } else {
      Person().SyncPlayerDataServerData([] { Person().GetAllPlayerServerData(); });
    }
    bench.Step(60);
    int best = 0;
    for (const auto& one : Peak().GetPlayerRankDatasList()) best = std::max(best, one.CupCount);
    for (const auto& one : Person().LocalAllPlayerList()) best = std::max(best, one.MedalCount);
    EXPECT_GT(best, 10);
    Peak().Clear();
    Person().SetLocalAllPlayerList({});
  }
}

TEST_F(RankPlay, AClockSetBackReopensNoTermAndMovesNoCups) {
  Begin("PersonRank", kCleared);
  PersonRankActivity::Saved().RecordHaveOverTerm.Add(kPersonTerm);
  Activities::RunOnly({"PeakRank", "PersonRank"});
  Start();
  EXPECT_EQ(PlaceOnButton<PersonRankActivity>(), "no button");
  Peak().SaveCurPlayerDataToLocal(5, true);
  Calendar::SetNow({2027, 2, 10, 12});
  Start();
  EXPECT_EQ(Peak().ActivitySerialNumber(), kPeakTerm);
  EXPECT_EQ(PlaceOnButton<PeakRankActivity>(), "no button");
}

TEST_F(RankPlay, APeakTermThatEndsOnTheMapWithoutCupsLeavesNothingBehind) {
  Begin("PeakRank", kCleared);
  ASSERT_TRUE(bench.Tap("Close"));
  bench.Step(90);
  ASSERT_TRUE(bench.Tap("Events"));
  ASSERT_TRUE(bench.See("PeakRank_HubNote"));
  Calendar::SetNow(PeakRankActivity::GetActivityEndTime().AddHours(1));
  ReachMap();
  EXPECT_EQ(Peak().ActivitySerialNumber(), 0);
  EXPECT_EQ(PlaceOnButton<PeakRankActivity>(), "no button");
  EXPECT_TRUE(bench.See("LEVEL 200"));
  EXPECT_FALSE(LevelLocateBtn::Instance()->cup->Active());
}

TEST_F(RankPlay, APeakTermCanBeClaimedForSevenDays) {
  Begin("PeakRank", kCleared);
  for (int daysLate : {6, 8}) {
    int term = Peak().ActivitySerialNumber(), coins = InitScript::Gems();
    ConsoleCall call{.tokens = {}, .print = [](auto&) {}};
    ConsoleWords::Run("-pac 900", call);
    Preferences::SetInt("ChangeNamePanelShown", 1);
    bench.Step(90);
    Calendar::SetNow(PeakRankActivity::GetActivityEndTime().AddDays(daysLate));
    Start();
    if (daysLate < 7) {
      ASSERT_TRUE(bench.Tap("OK"));
      ASSERT_TRUE(bench.Tap("CLAIM"));
      ASSERT_TRUE(bench.See("2,500"));
    }
    ASSERT_TRUE(bench.See("PeakRank_Message", 20));
    EXPECT_EQ(InitScript::Gems(), coins + (daysLate < 7 ? 2500 : 0));
    EXPECT_EQ(Peak().ActivitySerialNumber(), term + 1);
    EXPECT_EQ(PlaceOnButton<PeakRankActivity>(), "?");
  }
}

}  // namespace
