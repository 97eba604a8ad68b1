// Whom elves and runes choose, and what they do there.
#include <gtest/gtest.h>

#include "engine/objects/World.h"
#include "level/board/Ball.h"
#include "level/plan/LevelDifficultyManager.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Elves.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/tests/support/SpecialsBench.h"
#include "level/turn/mainscript.h"

namespace {

TEST(Elf, PrefersWhatIsWorthIt) {
  // Seven red ones, eight blue ones; below: water, a move less, an elf, a web, three plain ones.
  LevelBench level(SmallLevel("1 1 1 1 1 1 1 4 4 4 4\n6 58 40 3/5 2 3 2 4 4 4\n0 0 0 0 0 0 0 0 4 0 0\n"));
  ASSERT_TRUE(level.Started());
  BallManager& specials = *BallManager::instance();
  auto isWorthy = [&](int row, int column) { return specials.IsContainPriorityElfTarget(*level.At(row, column)); };
  EXPECT_FALSE(isWorthy(0, 0) || isWorthy(1, 1) || isWorthy(1, 5));
  EXPECT_TRUE(isWorthy(0, 7) && isWorthy(2, 8) && isWorthy(1, 0) && isWorthy(1, 2) && isWorthy(1, 3));

  // Only in eased levels, and there now and then.
  BallManager::BallList some{level.At(0, 0), level.At(1, 0)}, poor{level.At(0, 0), level.At(1, 1)};
  auto choices = [&](const BallManager::BallList& from) {
    int narrowed = 0;
    for (int i = 0; i < 100; ++i) {
      BallManager::BallList left = specials.GetElfTarget(from);
      if (left.size() == from.size()) continue;
      EXPECT_EQ(left, BallManager::BallList{from == some ? some[1] : poor[0]});
      ++narrowed;
    }
    return narrowed;
  };
  EXPECT_EQ(choices(some), 0);
  LevelDifficultyManager::Instance().nowDifficultChangeLevel = 3;  // six times out of ten
  EXPECT_NEAR(choices(some), 60, 25);
  EXPECT_NEAR(choices(poor), 60, 25);
}

TEST(Elf, DestroysALonerAlone) {
  // It can only go to one of the three snowballs.
  LevelBench level(SmallLevel("23 1 0 0 0 0 0 0 18 18 18\n"));
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(level.Shoot(1, 0));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.BallCount(), 2) << level.Board();
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Elf, HasDoneItsWorkBeforeTheNextTurnHoweverLateItCame) {
  SpecialsBench level("2 2 2 2 2 5 5 5 5 5 5\n0 3 0 0 0 0 0 0 0 0\n");
  auto setFree = [&] {
    Elf::SetFree({}, LevelEditorBase::THIS()->FindItem(ItemColor::RED, ItemTypes::Elf));
    World::Get().FindFirst<Elf>()->target = level.At(0, 0);
  };
  mainscript::Instance()->RegisterNewTurnAction(1, 0, setFree);
  level.Land(1, 8);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 10));
  EXPECT_EQ(level.Board().substr(0, 6), ".....V") << level.Board();
  EXPECT_FALSE(level.At(1, 1));
  EXPECT_FALSE(mainscript::Instance()->turn.isDestroying);
}

TEST(Elf, ForgetsABubbleThatSurvivedIt) {
  LevelBench level(SmallLevel("42 42 42 42 42 42 42 42 42 42 42\n"));
  Elf::SetFree({}, LevelEditorBase::THIS()->FindItem(ItemColor::RED, ItemTypes::Elf));
  Ref<Elf> elf = World::Get().FindFirst<Elf>();
  ASSERT_TRUE(level.StepUntil([&] { return !elf->object->Active(); }, 5));
  EXPECT_EQ(level.BallCount(), 11);
  EXPECT_FALSE(elf->target);  // the next one from the pool chooses for itself
}

TEST(Rune, LetsGoOfABubbleThatTookAnotherColour) {
  LevelBench level(SmallLevel("1 4 1 4 3 4 3 4 3 4 3\n"));
  ASSERT_TRUE(level.Started());
  mainscript& play = *mainscript::Instance();
  play.PowefulRuneFly(ItemColor::RED, {});
  EXPECT_EQ(play.turn.flyingSubObjects.Count(), 2);
  level.At(0, 0)->SetItemKind(LevelEditorBase::THIS()->FindItem(ItemColor::GREEN));
  ASSERT_TRUE(level.StepUntil([&] { return play.turn.flyingSubObjects.Empty(); }, 5));
  EXPECT_EQ(level.Board(), "GB.BGBGBGBG\n");
}

TEST(Spider, HoldsOnToEachNeighbour) {
  LevelBench level(SmallLevel("1 4 1 4 1 4 1 4 1 4 1\n3/5 0 0 0 0 0 0 0 0 3\n0 0 0 0 0 0 0 0 0 0 3/5\n"));
  ASSERT_TRUE(level.Started());
  auto threads = [&](int row, int column) {
    std::string held;
    for (const char* name : {"up_left", "up_right", "left", "right", "down_left", "down_right"}) {
      if (level.At(row, column)->object->Find("Spyder")->Find(name)->Active()) held += std::string(name) + " ";
    }
    return held;
  };
  EXPECT_EQ(threads(1, 0), "up_left up_right ");
  EXPECT_EQ(threads(2, 10), "up_left ");  // at the wall
  level.At(0, 0)->destroy();
  level.Step();
  EXPECT_EQ(threads(1, 0), "up_right ");
}

}  // namespace
