#include <gtest/gtest.h>

#include "ads/tests/support/AdvertBench.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/app/Sight.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "level/around/props/LaneSearch.h"
#include "level/around/props/MenuAddProp.h"
#include "level/around/props/Prop.h"
#include "level/around/props/PropTipPanel.h"
#include "level/around/props/SkillProp.h"
#include "level/board/Ball.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

namespace {

constexpr PropType kBomb = PropType::BombBallBoost, kLine = PropType::LineEliminationBallBoost;
constexpr const char* kRows =
    "1 1 1 1 4 4 4 4 1 1 1\n4 4 4 1 1 1 1 4 4 4\n1 1 1 1 4 4 4 4 1 1 1\n4 4 4 1 1 1 1 4 4 4\n1 1 1 1 4 4 4 4 1 1 1\n";

bool IsArmed() { return mainscript::Instance()->launcher->IsPropActive(); }
Prop& ButtonOf(PropType type) { return MenuAddProp::Instance()->ButtonOf(type); }

void Own(int bombs, int coins) {
  InitScript::Instance()->AddGems(coins);
  PropsJson::SaveData({.BombNum = bombs});
  ButtonOf(kBomb).GetPropData();
}

// Twice in the same place, as fast as a finger can.
void DoubleTap(TestBench& bench, std::string_view target) {
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap(target); }, 5)) << bench.Listing();
  bench.Step(30);
  Vec2 place = Sight::Find(target).place;
  bench.Tap(place);
  bench.Tap(place);
  bench.Step(30);
}

TEST(Props, ALevelAllowsOnlyThoseOfItsHeader) {
  std::string text = SmallLevel(kRows);
  text.replace(text.find("1/1/1/1"), 7, "1/0/1/0");
  LevelBench level(text);
  PropsJson::SaveData({1, 1, 1, 1});
  for (auto [button, note] : {std::pair{"Buttons/Straight", "29"}, {"Buttons/Wild", "22"}}) {
    ASSERT_TRUE(level.Tap(button));
    EXPECT_TRUE(level.See(note));
    EXPECT_FALSE(IsArmed());
  }
  for (auto [button, power] : {std::pair{"Buttons/Bomb", Powerups::BOMB}, {"Buttons/Line", Powerups::PROP_LINE}}) {
    ASSERT_TRUE(level.Tap(button));
    EXPECT_EQ(mainscript::Instance()->lauchingBall()->powerUp, power);
    level.Step(30);
    ASSERT_TRUE(level.Tap("PutBack"));
    level.Step(30);
  }
}

TEST(Props, OneIsTakenOnceGivenBackOnceAndShotForNoMove) {
  LevelBench level(SmallLevel(kRows));
  Own(3, 0);
  DoubleTap(level, "Buttons/Bomb");
  EXPECT_EQ(PropsJson::Count(kBomb), 2);
  EXPECT_EQ(level.Moves(), 21);
  EXPECT_TRUE(level.Shows("Explode a chunk of things around!"));
  DoubleTap(level, "PutBack");
  EXPECT_EQ(PropsJson::Count(kBomb), 3);
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_FALSE(IsArmed());

  ASSERT_TRUE(level.Tap("Buttons/Bomb"));
  int before = level.BallCount();
  ASSERT_TRUE(level.Shoot(5, 4));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_LT(level.BallCount(), before - 3);
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_EQ(mainscript::Instance()->createNum, 2) << "the level's third ordered colour is still to come";
  EXPECT_FALSE(PropTipPanel::Instance()->isShowTip);
  EXPECT_TRUE(level.CanTap("Buttons/Bomb"));
  level.Kill("Null");
  EXPECT_EQ(PropsJson::Count(kBomb), 2);
}

TEST(Props, TheGiftOfAContinueCannotBePutIntoTheStock) {
  LevelBench level(SmallLevel(kRows));
  Own(0, 0);
  MenuAddProp::Instance()->SetDisposableProp(kBomb);
  EXPECT_TRUE(level.See("Explode a chunk of things around!"));
  level.Step(30);
  EXPECT_FALSE(level.CanTap("PutBack"));
  EXPECT_EQ(level.Moves(), 21);
  PropTipPanel::Instance()->CancelProp();  // as an undo does
  EXPECT_EQ(PropsJson::Count(kBomb), 0);
}

TEST(Props, ANewOneIsGivenOnceAndFreeInItsLevel) {
  LevelBench level(SmallLevel(kRows));
  int stock = PropsJson::Count(kLine) + 5;
  for (int told = 0; told < 2; ++told) {
    bool isOver = false;
    MenuAddProp::Instance()->ReceiveNewProp(13, [&] { isOver = true; });
    ASSERT_TRUE(level.StepUntil([&] { return isOver; }, 2.6));
  }
  EXPECT_TRUE(ButtonOf(kLine).infinityShow->Active());
  Preferences::SetInt("LocalBehaviourScore", 16);
  ASSERT_TRUE(level.Tap("Buttons/Line"));
  EXPECT_TRUE(IsArmed());
  EXPECT_EQ(PropsJson::Count(kLine), stock);
  DoubleTap(level, "PutBack");
  EXPECT_FALSE(IsArmed());
  EXPECT_EQ(PropsJson::Count(kLine), stock);
  EXPECT_EQ(Preferences::GetInt("LocalBehaviourScore"), 16) << "a free use counts neither way";
}

TEST(Props, AnIslandsStageLocksNoneThatItsLevelOfTheMapIntroduces) {
  auto inside = PlayMode::dungeon.Pretend([] { return PlayMode::Dungeon{"Dungeon"}; });
  LevelBench level(SmallLevel(kRows), 22);
  ASSERT_TRUE(level.Started());
  EXPECT_TRUE(ButtonOf(PropType::WildCardBallBoost).openGO->Active());
}

TEST(Props, ATapEndsTheFlightOfANewOne) {
  LevelBench level(SmallLevel(kRows));
  bool isOver = false;
  MenuAddProp::Instance()->ReceiveNewProp(13, [&] { isOver = true; });
  level.Step(30);
  level.Tap(level.CellOnScreen(2, 4));
  EXPECT_TRUE(level.StepUntil([&] { return isOver; }, 0.3));
  EXPECT_EQ(level.Moves(), 20);
}

TEST(Props, APackIsPaidOnceAndOneOfItArmed) {
  LevelBench level(SmallLevel(kRows));
  Own(0, 2000);
  int coins = InitScript::Gems();
  ASSERT_TRUE(level.Tap("Buttons/Bomb"));
  DoubleTap(level, "Small/Price");
  EXPECT_TRUE(IsArmed());
  EXPECT_EQ(level.Moves(), 21);
  level.Kill("Null");
  EXPECT_EQ(InitScript::Gems(), coins - 900);
  EXPECT_EQ(PropsJson::Count(kBomb), 2);
}

TEST(Props, CoinsBoughtOnTheWayCompleteThePurchase) {
  LevelBench level(SmallLevel(kRows));
  Own(0, 0);
  ASSERT_TRUE(OpenStore(level));
  ASSERT_TRUE(level.Tap("Buttons/Bomb"));
  ASSERT_TRUE(level.Tap("Large/Price"));
  int coins = InitScript::Gems();
  InitScript::Instance()->AddGems(4800);
  ASSERT_TRUE(level.Tap("ShopBody/Close"));
  ASSERT_TRUE(level.StepUntil(IsArmed, 3));
  EXPECT_EQ(PropsJson::Count(kBomb), 19);
  EXPECT_EQ(InitScript::Gems(), coins);
}

TEST(Props, WhoBuysNoneIsOfferedOneForAnAdvertOnceADay) {
  for (bool isShortOfCoins : {false, true}) {
    LevelBench level(SmallLevel(kRows));
    Own(0, 0);
    Preferences::SetInt("FreePropAdsCount", 0);  // a new day
    ASSERT_TRUE(OpenStore(level) && LoadAdverts(level));
    ASSERT_TRUE(level.Tap("Buttons/Bomb"));
    ASSERT_TRUE(isShortOfCoins ? level.Tap("Large/Price") && level.Tap("ShopBody/Close") : level.Tap("PropShop/Close"));
    ASSERT_TRUE(WatchAdvert(level, "PropAdsPanel/Advert"));
    EXPECT_EQ(PropsJson::Count(kBomb), 1);
    EXPECT_TRUE(level.StepUntil([] { return ButtonOf(kBomb).normalShow->Active(); }, 8));

    Own(0, 0);
    ASSERT_TRUE(LoadAdverts(level));
    ASSERT_TRUE(level.Tap("Buttons/Bomb"));
    ASSERT_TRUE(level.Tap("PropShop/Close"));
    level.Step(60);
    EXPECT_FALSE(level.Shows("PropAdvert_Title"));
    EXPECT_FALSE(ProcessManager::Instance().IsHaveProcess());
  }
}

TEST(Props, ASlotOutsideTheLevelsSellsWithoutArming) {
  TestBench bench("map");
  InitScript::Instance()->AddGems(900);
  PropsJson::SaveData({});
  Object* slot = Instantiate(Assets::Load<Template>("Props/SkillProp"), MenuManager::Instance()->PopupParent());
  ASSERT_TRUE(bench.Tap("SkillProp"));
  ASSERT_TRUE(bench.Tap("Small/Price"));
  EXPECT_EQ(PropsJson::Count(kBomb), 3);
  EXPECT_TRUE(slot->Get<SkillProp>()->num->Active());
}

TEST(Props, TheLineHintNeedsALaneAndComesTwice) {
  constexpr const char* kLane = "1 1 1 1 4 4 4 4 1 1 1\n4 4 4 1 0 0 1 4 4 4\n1 1 1 1 0 0 0 4 1 1 1\n";
  constexpr const char* kClosed = "1 1 1 1 4 4 4 4 1 1 1\n4 4 4 1 0 0 1 4 4 4\n1 1 1 1 4 4 4 4 1 1 1\n";
  LevelBench level(SmallLevel(kClosed, {.moves = 3}));
  EXPECT_FALSE(LaneSearch::ReachesTop());
  ASSERT_TRUE(level.Start(SmallLevel(kLane, {.moves = 3}), 8));
  EXPECT_TRUE(LaneSearch::ReachesTop()) << level.Board();
  EXPECT_FALSE(ButtonOf(kLine).effectIsShow());
  for (bool isHinted : {true, true, false}) {
    PropsJson::SaveData({.BombNum = 1});
    LevelData::SetLimitAmount(2);
    GameEvent::Instance()->SetGameStatus(GameState::BlockedGame);
    mainscript::Instance()->BeginNewTurnAct();
    level.Step(40);
    EXPECT_EQ(ButtonOf(kLine).effectIsShow(), isHinted);
    ASSERT_TRUE(level.Tap("Buttons/Bomb"));
    EXPECT_FALSE(ButtonOf(kLine).effectIsShow());
    level.Step(30);
    ASSERT_TRUE(level.Tap("PutBack"));
    level.Step(30);
  }
}

TEST(Props, TheStraightHintComesLateInAGhostsLevel) {
  constexpr const char* kGhost = "1 1 1 1 4 4 4 4 1 1 1\n4 4 4 1 1 1 1 4 4 4\n1 1 1 1 38 4 4 4 1 1 1\n";
  LevelBench level(SmallLevel(kGhost, {.mode = 4}));
  for (int moves : {4, 3}) {
    LevelData::SetLimitAmount(static_cast<float>(moves));
    GameEvent::Instance()->SetGameStatus(GameState::BlockedGame);
    mainscript::Instance()->BeginNewTurnAct();
    level.Step(40);
    EXPECT_EQ(ButtonOf(PropType::StraightShockBallBoost).effectIsShow(), moves == 3);
  }
}

}  // namespace
