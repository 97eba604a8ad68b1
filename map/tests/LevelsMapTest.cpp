// The map under a finger.
#include "ads/AdsSDKManager.h"
#include "engine/app/Sight.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Image.h"
#include "foundation/runtime/ApplicationManager.h"
#include "level/plan/PlayMode.h"
#include "level/tests/support/Wanderer.h"
#include "map/LevelMapFindMoreBtn.h"
#include "map/MapCamera.h"
#include "map/tests/support/MapTest.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using OnTheMap = MapTest;
using Bar = SortingBarSlotPanel;

Vec2 OnScreen(const Object& object) { return Camera::Main()->ToScreen(object.Position()); }

TEST_F(OnTheMap, ATapOpensAnUnlockedLevelAndADragMovesTheLand) {
  StartAt(5);
  bench.Tap("Level6");
  EXPECT_EQ(OfferedLevel(1), 0);
  bench.Tap("Level3");
  EXPECT_EQ(OfferedLevel(), 3);
  ClosePanel();

  Object& third = *map().GetTargetLevel(3)->object;
  Vec2 before = OnScreen(third);
  bench.Drag(before, before - Vec2{0, 200});
  EXPECT_EQ(OfferedLevel(2), 0);
  EXPECT_LT(OnScreen(third).y, before.y - 150);

  Bar::SetMoveInTrigger(Bar::kCard, [] { return Object::Create("Page"); });
  before = OnScreen(third);
  bench.Drag({700, 1000}, {400, 950}, 0.15);
  bench.Step(60);
  EXPECT_EQ(Bar::Instance()->FocusFlag(), Bar::kCard);
  EXPECT_NEAR(Distance(OnScreen(third), before - Vec2{1080, 0}), 0, 1);
}

TEST_F(OnTheMap, WhenAllIsWonEventsAreAskedFirstAndNewLevelsOpenAtTheirDate) {
  Calendar::SetNow(DateTime(2023, 3, 31, 12));
  StartAt(41);
  Object::Create("Application")->Add<ApplicationManager>();  // runs the timers
  ASSERT_TRUE(LevelsMap::IsGameCleared());
  EXPECT_EQ(map().GetNewestLevel(), nullptr);
  EXPECT_TRUE(FigureStandsOn(40));
  EXPECT_TRUE(bench.Shows("LEVEL 40"));
  EXPECT_EQ(map().GetTotalStars(), 40);

  std::string asked;
  bool takesOver = true;
  map().RegisterActivityFindMore(0, [&] { return asked += "low ", takesOver; });
  map().RegisterActivityFindMore(99, [&] { return asked += "high ", false; });
  bench.Tap("Play");
  EXPECT_EQ(OfferedLevel(1), 0);
  EXPECT_EQ(asked, "high low ");
  takesOver = false;
  bench.Tap("Play");
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return OfferedLevel(0) == 40; }, 0));  // an offer may come first
  ClosePanel();

  Calendar::Advance(TimeSpan::FromHours(24));
  EXPECT_TRUE(bench.See("LEVEL 41"));
  EXPECT_EQ(map().mapLevelStars.size(), 60u);
}

TEST_F(OnTheMap, TheListLeadsToOpenChaptersAndTellsWhatOpensTheOthers) {
  StartAt(25);
  ASSERT_TRUE(bench.Tap("ChapterButton"));
  ASSERT_TRUE(bench.See("4/60"));
  ASSERT_TRUE(bench.Tap("Chapter3"));
  EXPECT_EQ(AnnotationController::Instance()->object->ChildCount(), 1);
  ASSERT_TRUE(bench.Tap("Chapter1"));
  ASSERT_TRUE(bench.StepUntil([] { return ShownChapter() == 1; }, 3));
  ASSERT_TRUE(bench.Tap("Level2"));
  EXPECT_EQ(OfferedLevel(), 2);
  ClosePanel();
  bench.Step(60);
  EXPECT_FALSE(MainMenu::Instance()->IsOut());
}

TEST_F(OnTheMap, EveryChapterFillsEveryScreenAndHasAButtonInReachForEachLevel) {
  StartAt(LevelsMap::LEVEL_NUM());
  for (int chapter = 1; chapter <= LevelsMap::CHAPTER_NUM(); ++chapter) {
    map().EnterChapter(chapter);
    ASSERT_TRUE(bench.StepUntil([&] { return ShownChapter() == chapter; }, 2));
    int count = LevelsMap::CHAPTER_LEVEL_ARRAY()[chapter - 1];
    ASSERT_EQ(std::ssize(map().nowchapter->levels), count);
    for (auto [width, height] : {std::pair{1080, 1920}, {1080, 2400}, {1600, 1920}}) {
      SCOPED_TRACE(Str("chapter ", chapter, " on ", width, " x ", height));
      Screen::SetSize(width, height);
      bench.Step(2);
      for (int index : {0, count - 1}) {
        map().SetCameraToLevel(index);
        bench.Step();
        EXPECT_TRUE(Sight::ReachOf(*map().nowchapter->levels[index]->object));
        Rect seen = Camera::Main()->WorldRect();
        Rect top = map().nowchapter->maps.front()->Rectangle().WorldRect();
        Rect foot = map().nowchapter->maps.back()->Rectangle().WorldRect();
        constexpr double kHair = 1e-3;
        EXPECT_TRUE(foot.x < seen.x + kHair && foot.y < seen.y + kHair && top.Right() > seen.Right() - kHair &&
                    top.Top() > seen.Top() - kHair);
      }
    }
  }
}

TEST_F(OnTheMap, ThePinAndAnIconBesideALevelLeaveItsNeighboursFree) {
  constexpr double kTouching = 120;  // from an icon's middle to a button's
  constexpr double kReadable = 104;  // from the portrait's middle to the next number's, below its padlock
  constexpr Vec2 kNumber{0, -52};
  StartAt(LevelsMap::LEVEL_NUM());
  for (int chapter = 1; chapter <= LevelsMap::CHAPTER_NUM(); ++chapter) {
    map().EnterChapter(chapter);
    ASSERT_TRUE(bench.StepUntil([&] { return ShownChapter() == chapter; }, 2));
    for (const Ref<MapLevel>& level : map().nowchapter->levels) {
      Vec2 icon = Vec2(level->object->LocalPosition()) + WaypointsMover::FreePlaceBeside(*level);
      for (const Ref<MapLevel>& other : map().nowchapter->levels) {
        if (other != level)
          EXPECT_GT(Distance(icon, other->object->LocalPosition()), kTouching)
              << level->Number << ", " << other->Number;
      }
      map().waypointsMover->MoveTo(level->Number, true);
      if (MapLevel* next = map().GetTargetLevel(level->Number + 1)) {
        Vec3 portrait = map().waypointsMover->object->Child(0)->Child(0)->Position();
        Vec2 number = Vec2(next->object->LocalPosition()) + kNumber;
        EXPECT_GT(Distance(Vec2(map().mapCamera->land->ToLocal(portrait)), number), kReadable) << level->Number;
      }
    }
  }
}

TEST_F(OnTheMap, AnotherWindowKeepsInSightWhatStoodInItsMiddle) {
  StartAt(22);
  Screen::SetSize(300, 1000);
  Scenes::Load("map");  // he comes to a land that is seen whole
  ASSERT_TRUE(ComesToRest());
  Screen::SetSize(1080, 1920);
  bench.Step(2);
  EXPECT_TRUE(Sight::ReachOf(*map().GetTargetLevel(22)->object));
  for (double part : {0.0, 0.5, 1.0}) {
    Screen::SetSize(1080, 1920);
    bench.Step(2);
    MapCamera& view = *World::Get().FindAll<MapCamera>().front();
    view.SetVerticalPart(part);
    bench.Step(2);
    Screen::SetSize(2560, 1080);
    bench.Step(2);
    auto isInReach = [](auto& level) { return static_cast<bool>(Sight::ReachOf(*level->object)); };
    EXPECT_TRUE(std::ranges::any_of(map().nowchapter->levels, isInReach)) << part;
    for (auto [width, height] : {std::pair{300, 1000}, {1080, 1920}}) {  // as tall as the land, and back
      Screen::SetSize(width, height);
      bench.Step(2);
    }
    EXPECT_NEAR(view.Part().y, part, 0.01);
  }
}

TEST_F(OnTheMap, TheBarAndItsPagesStandAboveTheBanner) {
  StartAt(25);
  Object::Create("AdsSDKManager")->Add<AdsSDKManager>();
  ASSERT_TRUE(bench.StepUntil([] { return AdsSDKManager::GetNowHeight() > 0; }, 30, 0.1));
  ASSERT_TRUE(bench.Tap("Slots/Shop"));
  bench.Step(60);
  for (Object* part : {Bar::Instance()->object->Find("Slots"), Bar::Instance()->Page(Bar::kShop)}) {
    Rect box = part->Get<UIRect>()->WorldRect();
    EXPECT_NEAR(Camera::Main()->ToScreen({box.x, box.y, 0}).y, AdsSDKManager::GetNowHeight(), 1) << part->name;
  }
}

TEST_F(OnTheMap, OnlyALevelStartedFromAnEventsButtonIsMarkedAsItsOwn) {
  for (bool changesHisMind : {true, false}) {
    StartAt(5);
    (*LevelMapFindMoreBtn::handlers)["Eggs"] = [] { map().PopAutoSelectLevel(3); };
    auto& button = Object::Create("FindMore")->Add<LevelMapFindMoreBtn>();
    button.activityName = "Eggs";
    button.OnClick();
    Destroy(button.object);
    EXPECT_EQ(OfferedLevel(), 3);
    if (changesHisMind) {
      ClosePanel();
      bench.Tap("Level3");
    }
    ASSERT_TRUE(bench.Tap("PlayButton"));
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));
    EXPECT_EQ(PlayMode::Played().kind == PlayMode::Kind::Marked, !changesHisMind);
  }
}

TEST_F(OnTheMap, NotesReplaceEachOtherAndOnlyTheNextOneStartsHigher) {
  StartAt(5);
  AnnotationController& notes = *AnnotationController::Instance();
  for (int tap = 0; tap < 3; ++tap) bench.Tap("Slots/Card");
  EXPECT_TRUE(bench.See("ComingSoon"));
  ASSERT_EQ(notes.object->ChildCount(), 1);
  double usual = notes.object->Child(0)->LocalPosition().y;
  notes.SetTempBornPosition(200);
  for (int note = 0; note < 2; ++note) notes.CreateAnnotation("ComingSoon", true);
  EXPECT_EQ(notes.object->Child(1)->LocalPosition().y, usual + 200);
  EXPECT_EQ(notes.object->Child(2)->LocalPosition().y, usual);
}

}  // namespace
