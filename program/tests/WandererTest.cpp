// The way through the whole game by real taps.
#include "level/tests/support/Wanderer.h"

#include <gtest/gtest.h>

#include "economy/InitScript.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"

namespace {

TEST(Wanderer, WinsTheFirstLevelsAndAKillLosesNone) {
  TestBench bench("menu");
  ASSERT_TRUE(Wanderer().Advance(2));
  EXPECT_EQ(Scenes::ActiveName(), "map");
  EXPECT_EQ(LevelsMap::NowLevel(), 3);
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(LevelsMap::NowLevel(), 3);
}

TEST(Wanderer, WaitsForALifeWhenHeHasNone) {
  TestBench bench("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  InitScript::Instance()->SpendLife(InitScript::GetLife());
  ASSERT_EQ(InitScript::GetLife(), 0);
  DateTime before = Calendar::LocalNow();
  EXPECT_TRUE(Wanderer().AdvanceUntil([] { return Scenes::ActiveName() == "game"; }, 1));
  EXPECT_NEAR((Calendar::LocalNow() - before).TotalSeconds(), InitScript::TotalTimeForRestLife, 60);
}

TEST(Wanderer, KnowsTheMapAlsoWhereItShowsNoLevel) {
  TestBench bench("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  Screen::SetSize(2560, 1080);
  bench.Step(5);
  World::Get().FindAll<MapCamera>().front()->SetVerticalPart(1);
  Wanderer wanderer;
  wanderer.patience = 10;
  EXPECT_TRUE(wanderer.Advance(0));
}

// A panel over the map that he has never seen.
class StrangePanel : public testing::Test {
 protected:
  StrangePanel() {
    EXPECT_TRUE(Wanderer().Advance(0));
    panel = Object::Create("Strange");
    panel->Add<Canvas>().sortingOrder = 30000;
    panel->Add<Image>();
  }

  void Offer(const std::string& name, const std::string& label, bool closes = false) {
    Object* key = Object::Create(name, panel);
    key->Add<UIRect>().SetAnchoredY(150 * panel->ChildCount());
    key->Add<Image>();
    Object::Create("Label", key)->Add<Text>().content = label;
    key->Add<Button>().onClick.Add([this, key, closes] {
      tapped += key->name + " ";
      (closes ? panel : key)->SetActive(false);
    });
  }

  TestBench bench{"map"};
  Object* panel;
  std::string tapped;
};

TEST_F(StrangePanel, IsClaimedAndClosedWithoutAPurchase) {
  Offer("Pack", "Get it for $1.99");
  Offer("Green", "Claim");
  Offer("VideoBtn", "Claim x2");
  Offer("Info", "?");
  Offer("CloseBtn", "", true);
  EXPECT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(tapped, "Green CloseBtn ");
}

TEST_F(StrangePanel, ThatTakesCoinsWithoutSayingSoIsFoundOut) {
  InitScript::Instance()->AddGems(50);
  Offer("Continue", "Continue", true);
  panel->Find("Continue")->Get<Button>()->onClick.Add([] { InitScript::Instance()->SpendGems(10); });
  EXPECT_FALSE(Wanderer().Advance(0));
  EXPECT_TRUE(bench.TakeError("coins were spent. His last answer was Strange/Continue"));
}

TEST(Wanderer, PaysWhatWasAskedForBeforeHeCame) {
  TestBench bench("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  bool isBought = false;
  int price = InitScript::Gems() + 100;
  InitScript::Instance()->TrySpendGems(price, [&] { isBought = true; });
  InitScript::Instance()->AddGems(100);
  EXPECT_TRUE(Wanderer().Advance(0));
  EXPECT_TRUE(isBought);
}

// A guide's layer takes every touch, and ends by one in its hole.
class Spotlight : public Component, public ClickHandler {
 public:
  FIELDS(Spotlight)
  void OnPointerClick(const PointerEvent& event) override {
    if (Distance(event.In(*object), Vec2(300, -500)) < 80) object->SetActive(false);
  }
};

TEST_F(StrangePanel, WithASpotlightIsTappedInItsHole) {
  panel->Get<Image>()->material = {
      .effect = "Hole", .numbers = {{"_Silder", 80}}, .vectors = {{"_Center", {300, -500, 0}}}};
  panel->Add<Spotlight>();
  EXPECT_TRUE(Wanderer().Advance(0));
  EXPECT_FALSE(panel->Active());
}

TEST_F(StrangePanel, ThatOnlySellsIsToldWithTheScreen) {
  Offer("Buy", "900", true);
  Wanderer wanderer;
  wanderer.patience = 10;  // more than his longest look at a screen
  EXPECT_FALSE(wanderer.Advance(0));
  EXPECT_TRUE(panel->Active());
  EXPECT_TRUE(bench.TakeError("button 540 1110 Strange/Buy\n"));
}

}  // namespace
