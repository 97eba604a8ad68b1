// The map's main menu and its bottom bar, under a finger.
#include <gtest/gtest.h>

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Screen.h"
#include "engine/services/Adverts.h"
#include "engine/text/Localization.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/UIRect.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/MapMounts.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using Bar = SortingBarSlotPanel;

class MapMenu : public testing::Test {
 protected:
  MapMenu() {
    bench.Step(5);
    bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 10);
  }
  ~MapMenu() override {
    for (const std::string& name : mounted) MapMounts::Remove(name);
  }
  Object* Mount(MapPlace place, int order) {
    std::string name = mounted.emplace_back(Str("Entrance", mounted.size()));
    Assets::Put(name + ".json", R"({"template": "UI/MapButton"})");
    MapMounts::Add({place, order, "", name});
    MapMounts::MountAll(*menu().object);
    return (place == MapPlace::LeftColumn ? menu().leftPanel : menu().rightPanel)->Find(name);
  }
  static void GivePage(int slot) {
    Bar::SetMoveInTrigger(slot, [] { return Object::Create("Page"); });
  }
  static MainMenu& menu() { return *MainMenu::Instance(); }
  static Bar& bar() { return *Bar::Instance(); }
  // To the left, over the land. A design pixel moves the pages by 5 / 1080 units.
  void Swipe(double units, double seconds) {
    constexpr int kSteps = 10;
    Vec2 from{0.8 * Screen::Width(), 0.5 * Screen::Height()};
    bench.Press(from);
    from.x -= 31;
    bench.Move(from);
    for (int step = 1; step <= kSteps; ++step) {
      bench.Step(1, seconds / kSteps - 1.3 * TestBench::kFrame);
      bench.Move({from.x - step * units * 1080 / 5 / kSteps, from.y});
    }
    bench.Release();
    bench.Step(60);
  }

  TestBench bench{"map"};
  std::vector<std::string> mounted;
};

TEST_F(MapMenu, TheBackKeyLeadsFromAPageToTheMap) {
  GivePage(Bar::kShop);
  bar().OnClick(Bar::kShop, true);
  bench.Step(60);
  bench.Back();
  bench.Step(60);
  EXPECT_EQ(bar().FocusFlag(), Bar::kMap);
}

TEST_F(MapMenu, EntrancesStandInTheirPlacesAndShrinkWhenTheyAreMany) {
  Object* lower = Mount(MapPlace::LeftColumn, 1000);
  Object* upper = Mount(MapPlace::LeftColumn, 2000);
  lower->Get<MapEntrance>()->place = EntrancePlace::Gift;
  upper->Get<MapEntrance>()->place = EntrancePlace::Season;
  bench.Step(20);
  EXPECT_GT(upper->Position().y, lower->Position().y);
  EXPECT_TRUE(bench.CanTap(upper->name));
  EXPECT_EQ(menu().leftPanel->LocalScale().x, 1);

  for (int more = 0; more < 4; ++more) Mount(MapPlace::LeftColumn, 3000);
  bench.Step(20);
  EXPECT_NEAR(menu().rightPanel->LocalScale().x, 1 / 1.12, 1e-9);
  for (Object* entrance : menu().leftPanel->Children()) entrance->SetActive(entrance == upper);
  bench.Step(20);
  EXPECT_EQ(menu().rightPanel->LocalScale().x, 1);
}

TEST_F(MapMenu, TheBottomBarStaysAboveTheBannerWhenTheScreenChanges) {
  Adverts::Load(AdvertType::Banner, "banner", [](auto) {});
  bench.Step(90);
  Adverts::Show(AdvertType::Banner, [](auto, double) {});
  for (auto [width, height] : {std::pair{1080, 1920}, {1536, 2048}, {1080, 2340}}) {
    Screen::SetSize(width, height);
    bench.Step(40);
    ASSERT_GT(Adverts::BannerHeight(), 0);
    EXPECT_GT(Sight::Find("Slots/Shop").place.y, Adverts::BannerHeight()) << width << " by " << height;
  }
}

TEST_F(MapMenu, EachPlaceHasOneEntranceAndTheOthersWaitOnTheEventsSlot) {
  std::vector<Object*> entrances;
  for (int order = 0; order < 6; ++order) entrances.push_back(Mount(MapPlace::RightColumn, order));
  using enum EntrancePlace;
  EntrancePlace places[] = {Coins, None, Season, Pass, Season, None};
  for (size_t i = 0; i < entrances.size(); ++i) entrances[i]->Get<MapEntrance>()->place = places[i];
  entrances[4]->Get<MapEntrance>()->rank = 1;
  entrances[1]->Find("Badge")->SetActive(true);  // which changes nothing
  entrances[1]->Get<MapEntrance>()->sells = true;
  bench.Step(40);
  for (int i : {4, 3, 0}) EXPECT_TRUE(bench.CanTap(entrances[i]->name)) << i;
  for (int i : {1, 2, 5}) EXPECT_FALSE(bench.CanTap(entrances[i]->name)) << i;
  EXPECT_GT(entrances[4]->Position().y, entrances[3]->Position().y);
  EXPECT_GT(entrances[3]->Position().y, entrances[0]->Position().y);
  Vec3 slot = bar().itemSlots[Bar::kEvents]->object->Position();
  EXPECT_NEAR(entrances[5]->Position().x, slot.x, 0.01);  // what flies to it arrives there
  EXPECT_NEAR(entrances[5]->Position().y, slot.y, 0.01);
  ItemFlights::PlayMapIconItemJumpIn(entrances[5], TotalItemType::Coin, 12, nullptr, true);
  ItemFlights::PlayMapIconItemJumpIn(entrances[1], TotalItemType::Coin, 34, nullptr, true);
  EXPECT_TRUE(bench.See("x12") && bench.See("x34"));
  const auto& onSlot = bar().itemSlots[Bar::kEvents]->object->Children();
  EXPECT_GT(onSlot.back()->LocalPosition().y, onSlot[onSlot.size() - 2]->LocalPosition().y + 100);

  std::vector<Ref<Component>> rows = ActivitiesUIPanelSystem::Instance()->Events();
  auto row = std::ranges::find(rows, entrances[5], [](auto& entry) { return entry->object; });
  ASSERT_NE(row, rows.end());
  EXPECT_EQ(std::ranges::count(row, rows.end(), entrances[1], [](auto& entry) { return entry->object; }), 1)
      << "what sells something comes after all others";
  int opened = 0;
  entrances[5]->Get<Button>()->onClick.Add([&] { ++opened; });
  AsMessage(*row).EnterActivity();
  EXPECT_EQ(opened, 1);

  Guide& guide = *MenuManager::Instance()->guide;
  guide.target = entrances[5];
  guide.Show();
  bench.Step(2);
  EXPECT_GT(Sight::ReachOf(*entrances[5]).place.x, 0.8 * Screen::Width()) << "a guide points at it";
  guide.HideGuide();
  bench.Step(10);
  EXPECT_EQ(entrances[5]->Get<AlphaGroup>()->alpha, 1) << "it is seen flying to its row";
  bench.Step(60);
  EXPECT_NEAR(entrances[5]->Position().y, slot.y, 0.01);
}

TEST_F(MapMenu, EventsDoesNotComeBackForARowThatOnlySaidSomething) {
  ActivitiesUIPanelSystem::Instance()->ComeBackAfterwards(false);
  bench.Step(5);
  ProcessManager::Instance().InsertRegister("Later", [] { return false; });
  bench.Step(5);
  EXPECT_EQ(bar().FocusFlag(), Bar::kMap);
}

TEST_F(MapMenu, EachEntranceHasATitleForTheRowInWhichItMayWait) {
  for (const MapMount& mount : MapMounts::All()) {
    if (mount.place != MapPlace::LeftColumn && mount.place != MapPlace::RightColumn) continue;
    Object* entrance = menu().object->Find(mount.ObjectName());
    if (entrance) EXPECT_TRUE(Localization::HasTerm(entrance->GetOrAdd<MapEntrance>().title)) << mount.name;
  }
}

TEST_F(MapMenu, ColumnsRestOutsideBeforeTheyComeBack) {
  Object* entrance = Mount(MapPlace::RightColumn, 0);
  entrance->Get<MapEntrance>()->place = EntrancePlace::Season;
  menu().MoveOutUI(false);
  bench.Step(20);
  EXPECT_NEAR(menu().rightPanel->Position().x, 3, 1e-6);
  EXPECT_FALSE(bench.CanTap(entrance->name));
  menu().MoveInUI();
  bench.Step(5);
  EXPECT_TRUE(menu().IsOut());
  bench.Step(40);
  EXPECT_TRUE(bench.CanTap(entrance->name));
}

TEST_F(MapMenu, ACounterIsLiftedAsOneCopyAndGoesHome) {
  Object& panel = *MenuManager::Instance()->targetPopPanel;
  Object* gems = MainMenu::GetUnit("Gems")->GetOriginUI();
  EXPECT_FALSE(MainMenu::SetMultiUIUnitToTarget({"Gems", "Nothing"}, panel, true));
  EXPECT_FALSE(MainMenu::SetUIUnitAnchoredPosition("Gems", *gems->Parent()));
  EXPECT_TRUE(gems->Active());
  for (int twice = 0; twice < 2; ++twice)
    EXPECT_TRUE(MainMenu::SetMultiUIUnitToTarget({"Gems", "Nothing"}, panel, false));
  bench.Step();
  ASSERT_EQ(panel.ChildCount(), 1);
  EXPECT_TRUE(panel.Child(0)->Active() && !gems->Active());
  EXPECT_NEAR(panel.Child(0)->Position().y, gems->Position().y, 1e-6);

  MenuManager::Instance()->CloseNormalMenu();
  bench.Step();
  EXPECT_EQ(panel.ChildCount(), 0);
  EXPECT_TRUE(gems->Active());
}

TEST_F(MapMenu, HidingEverythingTwiceDoesNotDrift) {
  Object* gems = MainMenu::GetUnit("Gems")->GetOriginUI();
  double home = gems->LocalPosition().y;
  for (bool isShown : {false, false, true}) {
    MenuManager::Instance()->ChangeTotalUIShow(isShown);
    bench.Step(40);
    EXPECT_NEAR(gems->LocalPosition().y, isShown ? home : home + 500, 1e-6);
    EXPECT_EQ(menu().IsOut(), !isShown);
  }
}

TEST_F(MapMenu, TheBarRefusesFourTapsWhileAPopupIsDueAndTheMapBringsTheColumnsBack) {
  GivePage(Bar::kShop);
  int arrivals = 0;
  Bar::SetMoveCompleteAction(Bar::kShop, [&] { ++arrivals; });
  ProcessManager::Instance().InsertRegister("Busy", [] {});
  bench.Step(3);
  EXPECT_FALSE(bench.CanTap("LevelLocate/Play"));
  for (int tap = 1; tap <= 5; ++tap) {
    EXPECT_EQ(bar().FocusFlag(), Bar::kMap);
    bench.Tap("Slots/Shop");
  }
  ASSERT_TRUE(bench.StepUntil([] { return !bar().Moving(); }, 1));
  EXPECT_NEAR(bar().Page(Bar::kShop)->Position().x, 0, 1e-6);
  EXPECT_TRUE(bench.Shows("SHOP"));
  EXPECT_TRUE(menu().IsOut());

  bench.Tap("Slots/MapSlot");
  bench.Step(60);
  EXPECT_FALSE(menu().IsOut());
  EXPECT_TRUE(bar().levelLocateBtn->Active());
  bench.Tap("Slots/Shop");
  bench.Step(60);
  EXPECT_EQ(arrivals, 1);
}

TEST_F(MapMenu, AFastSwipeTurnsThePageAndASlowOneSpringsBack) {
  GivePage(Bar::kCard);
  Swipe(2, 1);
  EXPECT_EQ(bar().FocusFlag(), Bar::kMap);
  EXPECT_NEAR(bar().Page(Bar::kMap)->Position().x, 0, 1e-6);
  Swipe(2, 0.5);
  EXPECT_EQ(bar().FocusFlag(), Bar::kCard);
  EXPECT_NEAR(bar().Page(Bar::kCard)->Position().x, 0, 1e-6);
  EXPECT_NEAR(bar().followLight->Position().x, bar().object->Find("Slots/Card")->Position().x, 0.01);
}

TEST_F(MapMenu, ASwipeUnderAGuideThatOpensSpringsBack) {
  GivePage(Bar::kCard);
  Guide& guide = *MenuManager::Instance()->guide;
  guide.target = bar().Page(Bar::kMap);
  bar().CallAfter("guide", 0.25, [&] { guide.Show(); });
  Swipe(2, 0.5);
  EXPECT_TRUE(guide.object->Active());
  EXPECT_EQ(bar().FocusFlag(), Bar::kMap);
  EXPECT_NEAR(bar().Page(Bar::kMap)->Position().x, 0, 1e-6);
}

TEST_F(MapMenu, ThePagesOfTheBarKeepBelowANotch) {
  Screen::SetSafeArea({0, 0, double(Screen::Width()), 0.9 * Screen::Height()});
  GivePage(Bar::kShop);
  bar().OnClick(Bar::kShop, true);
  bench.Step(60);
  auto top = [](Object* object) { return UIRect::Of(object)->WorldRect().Top(); };
  EXPECT_NEAR(top(bar().Page(Bar::kShop)), top(menu().object), 1e-6);
  EXPECT_LT(top(menu().object), top(menu().object->Parent()));
}

TEST_F(MapMenu, ASwipePassesOverASlotWithoutAPage) {
  GivePage(Bar::kSettings);
  Swipe(2, 0.5);
  EXPECT_EQ(bar().FocusFlag(), Bar::kSettings);
  EXPECT_NEAR(bar().Page(Bar::kSettings)->Position().x, 0, 1e-6);
}

TEST_F(MapMenu, AFeatureMayStopAClickOnItsSlot) {
  GivePage(Bar::kCard);
  Bar::SetSlotBtnEvent(Bar::kCard, [] { return false; });
  bench.Tap("Slots/Card");
  EXPECT_EQ(bar().FocusFlag(), Bar::kMap);
  EXPECT_EQ(bar().Page(Bar::kCard), nullptr);
}

}  // namespace
