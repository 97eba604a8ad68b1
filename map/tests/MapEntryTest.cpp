// From a level, a start or a dungeon onto the map.
#include <stdexcept>

#include "engine/assets/Bundle.h"
#include "engine/objects/Template.h"
#include "engine/ui/Image.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/road/GoingOn.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "level/tests/support/Wanderer.h"
#include "map/MapFeatures.h"
#include "map/tests/support/MapTest.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"

namespace {

using EnteringTheMap = MapTest;

TEST_F(EnteringTheMap, AfterTheFirstWinTheFigureWalksAndTheNextLevelIsOffered) {
  bench.Restart("menu");
  ASSERT_TRUE(Wanderer().AdvanceUntil([] { return LevelsMap::NowLevel() == 2; }, 1));
  ASSERT_TRUE(Wanderer().AdvanceUntil([] { return LevelsMap::Instance() && map().HasChapter(); }, 0));
  EXPECT_TRUE(FigureStandsOn(1));
  EXPECT_FALSE(bench.CanTap("LevelLocate/Play"));
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return OfferedLevel(0) == 2; }, 0));
  EXPECT_TRUE(FigureStandsOn(2));
  EXPECT_EQ(ShownStars(1), CommonModel::Instance().GetLevelStarsCount(1));
  EXPECT_FALSE(Preferences::Has("StarsFlyCurrentLevel"));

  bench.Restart("map");
  ASSERT_TRUE(bench.StepUntil([] { return map().HasChapter(); }, 1));
  EXPECT_TRUE(FigureStandsOn(2));
  EXPECT_EQ(OfferedLevel(3), 0);
}

TEST_F(EnteringTheMap, AChaptersLastWinLeadsThroughTheCloudsAndAReplayStaysBehind) {
  StartAt(20);
  ComeBackFromWin(20, 2);
  std::vector<int> changes;
  map().OnChapterChange.Add([&](int chapter) { changes.push_back(chapter); });
  ASSERT_TRUE(bench.StepUntil([] { return ShownChapter() == 1 && ShownStars(20) == 2; }, 5));
  EXPECT_EQ(OfferedLevel(), 21);
  EXPECT_TRUE(FigureStandsOn(21));
  EXPECT_EQ(std::ranges::count(changes, 2), 1);
  EXPECT_EQ(Preferences::GetInt("OpenChapterNum"), 2);
  EXPECT_EQ(Bundle::Find("chapter1"), nullptr);

  ComeBackFromWin(5, 3);
  ASSERT_TRUE(ComesToRest());
  ASSERT_EQ(ShownChapter(), 1);
  EXPECT_EQ(ShownStars(5), 3);
  EXPECT_EQ(map().GetTargetLevel(5)->selfImage->sprite.Get(), Assets::Load<Sprite>("Map/三星关卡").Get());
  EXPECT_TRUE(bench.CanTap("Level5"));
  EXPECT_FALSE(map().waypointsMover->object->Active() || map().newestEffect->Active());
  EXPECT_EQ(Preferences::GetInt("OpenChapterNum"), 2);
  bench.Tap("Play");
  EXPECT_EQ(OfferedLevel(), 21);
}

TEST_F(EnteringTheMap, ANewLandWaitsForAllThatPopsUpAndNotForWhoHasPlayedThere) {
  StartAt(20);
  ComeBackFromWin(20, 2);
  int landOfPopup = 0;
  auto stand = [&] { return landOfPopup = ShownChapter(), false; };
  Panels::Open({.name = "Popup", .priority = 3, .wanted = stand, .closed = [] { LevelsMap::InsertOpenPlay(); }});
  EXPECT_EQ(OfferedLevel(), 21);
  EXPECT_EQ(landOfPopup, 1);
  EXPECT_EQ(ShownChapter(), 1);

  InitScript::isGameToMap = true;  // he has lost it
  Scenes::Load("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(ShownChapter(), 2);
  EXPECT_TRUE(FigureStandsOn(21));
  EXPECT_EQ(OfferedLevel(0), 0);
}

TEST_F(EnteringTheMap, WhoGoesOnBeforeTheFigureHasWalkedDoesNotLeaveItBehind) {
  StartAt(52);
  for (int level : {52, 53, 54}) ComeBackFromWin(level, 3);
  ASSERT_TRUE(bench.StepUntil([] { return map().HasChapter(); }, 5));
  EXPECT_TRUE(FigureStandsOn(54));
  EXPECT_EQ(OfferedLevel(), 55);
  EXPECT_TRUE(FigureStandsOn(55));
}

TEST_F(EnteringTheMap, ALevelThatHeHasOpenedFromAPopupAndClosedIsNotOfferedAgain) {
  StartAt(52);
  ComeBackFromWin(52, 3);
  for (int level : {53, 7}) {
    ProcessManager::Instance().Register(
        Str("Popup", level), [level] { return MenuHub::QueuePlay({.number = level}), false; }, 3);
  }
  ASSERT_EQ(OfferedLevel(), 53);
  EXPECT_TRUE(FigureStandsOn(52));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.StepUntil([this] { return OfferedLevel(0) == 7; }, 5));
  ClosePanel();
  EXPECT_EQ(OfferedLevel(3), 0);
  EXPECT_TRUE(FigureStandsOn(53));
}

TEST_F(EnteringTheMap, ALevelThatHeHasOpenedFromALatePopupAndClosedIsNotOfferedAgain) {
  StartAt(52);
  ComeBackFromWin(52, 3);
  ASSERT_TRUE(bench.StepUntil([] { return map().waypointsMover->IsWalking(); }, 10));
  ProcessManager& queue = ProcessManager::Instance();
  queue.Register(
      "Popup", [] { return true; }, 3);
  ASSERT_EQ(OfferedLevel(3), 0);
  LevelsMap::InsertOpenPlay();
  queue.SetProcessState("Popup", ProcessState::End);
  ASSERT_EQ(OfferedLevel(), 53);
  ClosePanel();
  EXPECT_EQ(OfferedLevel(3), 0);
}

TEST_F(EnteringTheMap, TellsOnceOfALevelThatAKillHasCutOff) {
  StartAt(5);
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  bench.Kill("menu");
  EXPECT_TRUE(bench.See("Level_Interrupted", 15));
  bench.Restart("menu");
  EXPECT_FALSE(bench.StepUntil([&] { return bench.Shows("Level_Interrupted"); }, 5));
}

TEST_F(EnteringTheMap, GivesBackMovesThatHeHasBoughtAndThatAKillKeptHimFromUsing) {
  for (bool shoots : {false, true}) {
    SCOPED_TRACE(shoots);
    StartAt(5);
    ASSERT_TRUE(Wanderer().ReachFirstTurn());
    InitScript::Instance()->AddGems(GoingOn::kFirstPrice);
    int coins = InitScript::Gems();
    LevelData::SetLimitAmount(0);
    GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
    ASSERT_TRUE(bench.See("Out of moves", 10));
    bench.Step(60);
    ASSERT_TRUE(bench.Tap("BuyMoves"));
    LevelBench level{TestBench::Running{}};
    ASSERT_TRUE(level.StepUntil([] { return LevelData::LimitAmount() == 5; }, 10));
    ASSERT_EQ(InitScript::Gems(), coins - GoingOn::kFirstPrice);
    if (shoots) ASSERT_TRUE(level.WaitForTurn() && SimplePlayer(level).Shoot() && level.WaitForTurn());
    for (int visit = 0; visit < 2; ++visit) {
      bench.Kill("menu");
      EXPECT_EQ(bench.StepUntil([this] { return bench.CanTap("CLAIM"); }, 5), !shoots && visit == 0);
      EXPECT_EQ(InitScript::Gems(), coins - (shoots ? GoingOn::kFirstPrice : 0));
    }
  }
}

TEST_F(EnteringTheMap, EndsWhenChaptersAreDamagedOrAStepThrows) {
  auto steps = MapFeatures::blockMapActions.Pretend([] { throw std::runtime_error("an event's slip"); });
  for (int damagedFrom : {2, 1}) {
    Preferences::SetInt("NowLevel", 22);
    bench.Restart("Null");
    for (int chapter = damagedFrom; chapter <= 2; ++chapter)
      Assets::Put(Str("chapter", chapter, ":Land.ChapterLand.json"), "{");
    ComeBackFromWin(22, 1);
    ASSERT_TRUE(ComesToRest());
    EXPECT_EQ(ShownChapter(), damagedFrom - 1);
    bench.Tap("Play");
    EXPECT_EQ(OfferedLevel(), 23);
    std::string errors = bench.TakeErrors();
    EXPECT_NE(errors.find("an event's slip"), std::string::npos);
    EXPECT_EQ(errors.find("no chapter") != std::string::npos, damagedFrom == 1);
  }
}

TEST_F(EnteringTheMap, AChallengeIsPaidOnceWhereverTheGameIsKilled) {
  StartAt(5);
  int coins = InitScript::Gems();
  Preferences::SetInt("PassChallengeLevel", 1);
  Preferences::Save();
  bench.Kill("map");
  bench.Step(20);
  bench.Kill("map");
  EXPECT_EQ(InitScript::Gems(), coins);
  ASSERT_TRUE(bench.StepUntil([] { return Preferences::GetInt("PassChallengeLevel") == 0; }, 10));
  bench.Kill("map");
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), coins + 300);

  Preferences::SetInt("PassChallengeLevel", 1);
  ComeBackFromWin(5, 1);
  int whenEventsMoveOn = 0;
  ProcessManager::Instance().Register(
      "Progress", [&] { return whenEventsMoveOn = InitScript::Gems(), false; }, 6000);
  EXPECT_EQ(OfferedLevel(), 6) << "it comes without another tap";
  EXPECT_EQ(whenEventsMoveOn, coins + 600);
}

// A dungeon of three levels, of which the first is won.
class EnteringADungeon : public MapTest {
 protected:
  void ComeBackFromItsLevel() {
    StartAt(25);
    Preferences::SetInt(PlayMode::DungeonStarsKey("DungeonCracken", 1), 2);
    isInside = true;
    InitScript::isGameToMap = true;
    Scenes::Load("map");
  }
  static void ShowDungeon() {
    Assets::Put("Cave.json", R"({"layer": 5, "Chapter": {"chapternum": -3, "maps": ["Floor"]}, "children": [
      {"name": "Floor", "rect": [0, 0, 1080, 2400], "Image": {}},
      {"template": "MapParts/LevelButton", "rect": [0, -300, 168, 168]}, {"template": "MapParts/LevelButton", "rect": [200, 0, 168, 168]},
      {"template": "MapParts/LevelButton", "rect": [0, 300, 168, 168]}]})");
    map().ShowChapter(*Instantiate(Assets::Load<Template>("Cave"))->Get<Chapter>());
    map().SetCameraToLevel(0);
    map().PlaceCharacterToLastUnlockedLevel(true);
  }

  bool isInside = false;
  decltype(PlayMode::dungeon)::Pretended dungeon = PlayMode::dungeon.Pretend(
      [this] { return isInside ? std::optional<PlayMode::Dungeon>({"DungeonCracken"}) : std::nullopt; });
  Question<void()>::Pretended forget = MapFeatures::forgetDungeon.Pretend([this] { isInside = false; });
};

TEST_F(EnteringADungeon, TheMapStartsInItAndTheListOfChaptersLeadsOut) {
  auto enter = MapFeatures::enterDungeon.Pretend([](const std::string&, const std::function<void()>&) {
    CoroutineManager::StartDelayedCoroutine(0.5, ShowDungeon);
    return true;
  });
  auto name = MapFeatures::dungeonNameById.Pretend([](int) { return "CastleBattle"; });  // any bundle will do
  auto quit = MapFeatures::quitDungeon.Pretend([this](const std::function<void()>&) {
    isInside = false;
    map().EnterChapterByCloud(map().openChapterNum);
  });
  ComeBackFromItsLevel();
  ASSERT_TRUE(ComesToRest());
  ASSERT_EQ(ShownChapter(), -3);
  EXPECT_TRUE(FigureStandsOn(2));
  EXPECT_TRUE(map().GetTargetLevel(3)->IsLocked);
  EXPECT_TRUE(bench.CanTap("Level2"));

  ASSERT_NE(Bundle::Open(Bundle::ShippedPath("castlebattle")), nullptr);
  ASSERT_TRUE(bench.Tap("ChapterButton"));
  ASSERT_TRUE(bench.Tap("Chapter1"));
  ASSERT_TRUE(bench.StepUntil([] { return ShownChapter() == 2; }, 3));
  EXPECT_TRUE(FigureStandsOn(25));
  EXPECT_EQ(Bundle::Find("castlebattle"), nullptr);
}

TEST_F(EnteringADungeon, OneThatDoesNotComeLeavesTheOpenChapter) {
  using Failed = std::function<void()>;
  const std::function<bool(const std::string&, Failed)> ways[] = {
      [](const std::string&, const Failed&) { return false; },
      [](const std::string&, const Failed& failed) {
        CoroutineManager::StartDelayedCoroutine(1, failed);
        return true;
      },
      [](const std::string&, const Failed&) {
        MenuManager::ShowCharacterLoading(
            nullptr, [] { return false; }, false);
        return true;  // and is never heard of again
      },
  };
  for (const auto& way : ways) {
    auto enter = MapFeatures::enterDungeon.Pretend(way);
    ComeBackFromItsLevel();
    ASSERT_TRUE(ComesToRest());
    EXPECT_FALSE(MenuManager::IsCharacterLoadingShown());
    bench.Tap("Level24");
    EXPECT_EQ(OfferedLevel(), 24);
  }
}

}  // namespace
