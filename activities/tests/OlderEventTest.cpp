// The base of the older events, with one that is made up here.
#include "activities/frame/Activities.h"
#include "activities/frame/TimeLimitedActivity.h"
#include "activities/levelicons/ActivityLevelMapModule.h"
#include "activities/levelicons/LevelIcon.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/objects/World.h"
#include "engine/time/Calendar.h"
#include "map/tests/support/MapTest.h"

class Bonfires : public TimeLimitedActivity {
 public:
  static inline int year, begun;

  void Wake() override {
    InitFirebaseControlBackActivity("Bonfires", DateTime(year, 6, 1), DateTime(year, 6, 20),
                                    PlayerPrefLink<DateTime>("BonfiresEnd"), [] { ++begun; });
    if (!CheckIfInTime()) return EndActivity();
    LoadLevelIconData(TotalItemType::Stick);
  }
};

namespace {

class OlderEvent : public MapTest {
 protected:
  OlderEvent() {
    TypeRegistry::Get().Add<Bonfires>();
    Activities::Add({"Bonfires", Activities::Kind::Old});
    Activities::RunOnly({"Bonfires"});
    Bonfires::begun = 0;
  }
  ~OlderEvent() override { Activities::Remove("Bonfires"); }

  void EnterMapOn(DateTime day) {
    Calendar::SetNow(day);
    bench.Restart("Null");
    Assets::Put("Activities/Bonfires.json", R"({"Bonfires": {"eachLevelIcons": [2]}})");
    Scenes::Load("map");
    ASSERT_TRUE(ComesToRest());
  }
  static Bonfires* Running() {
    Object* event = World::Get().Find("Bonfires");
    return event ? event->Get<Bonfires>() : nullptr;
  }
};

TEST_F(OlderEvent, ComesBackAfreshInEachOfItsWindows) {
  struct Case {
    int year, month, begun;
    bool runs;
  };
  for (Case one : {Case{2031, 5, 0, false}, {2031, 6, 1, true}, {2031, 6, 1, true}, {2031, 7, 1, false},
                   {2032, 6, 2, true}, {2031, 6, 2, false}}) {
    Bonfires::year = one.year;
    EnterMapOn({one.year, one.month, 10});
    EXPECT_EQ(Running() != nullptr, one.runs) << one.year << "-" << one.month;
    EXPECT_EQ(Bonfires::begun, one.begun) << one.year << "-" << one.month;
    EXPECT_EQ(map().waypointsMover->object->GetAllBelow<LevelIcon>().size(), one.runs ? 1u : 0u);
  }
}

TEST_F(OlderEvent, PutsItsIconsOnLevelsOnceAllAreWon) {
  Preferences::SetInt("NowLevel", LevelsMap::LEVEL_NUM() + 1);
  Bonfires::year = 2031;
  EnterMapOn({2031, 6, 10});
  std::vector<LevelIcon*> icons = map().nowchapter->object->GetAllBelow<LevelIcon>();
  ASSERT_EQ(icons.size(), 2u);
  CommonModel::Instance().SetOpenLevel(Ref(icons[0]->object->GetAbove<MapLevel>())->Number);
  EXPECT_GE(Running()->TryGetFlagFromChapter(), 0);
  EXPECT_EQ(Running()->TryGetFlagFromChapter(), -1);
  EXPECT_EQ(map().nowchapter->object->GetAllBelow<LevelIcon>().size(), 1u);
}

}  // namespace
