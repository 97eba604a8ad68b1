// No turn hangs, whatever stands on the board: random boards of all kinds, random shots. And an undo brings any of
// them back as it was.
//
//   BOARDS=1-300 build/play/bin/bubbles_tests --gtest_filter='RandomBoards.*'
#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>

#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/time/Random.h"
#include "level/around/EnergySupple.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelEditorBase.h"
#include "level/road/pause/MenuPause.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/tests/support/Undo.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr int kLevel = 61;  // one without a lesson
constexpr int kShots = 14;
constexpr int kGhost = 38;
constexpr int kClear = 0, kRescue = 2, kFlee = 4;  // a level's modes

bool BelongsOnBoard(const ItemKind& kind) {
  bool isProp = kind.powerUp == Powerups::PROP_STRAIGHT_SHOCK || kind.powerUp == Powerups::PROP_LINE ||
                kind.powerUp == Powerups::PROP_COLOR;
  return !isProp && kind.itemType != ItemTypes::ghost;
}

// Half of the boards hold all kinds, the others much of a few, so that these meet each other.
std::string RandomRows(RandomSource& dice, int mode) {
  TestBench withCatalogue;
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  std::vector<int> items, attachments;
  for (int i = 6; i < catalogue.ItemCount(); ++i) {
    if (BelongsOnBoard(*catalogue.Item(i))) items.push_back(i);
  }
  for (int i = 1; i < catalogue.AttachmentCount(); ++i) attachments.push_back(i);
  if (dice.Int(0, 2)) {
    dice.Shuffle(items);
    dice.Shuffle(attachments);
    items.resize(8);
    attachments.resize(3);
  }
  int rows = dice.Int(6, 20);
  std::string text;
  std::vector<bool> above(11, true);
  for (int row = 0; row < rows; ++row) {
    std::vector<bool> filled(11);
    for (int column = 0; column < BoardRules::Width(row); ++column) {
      auto holds = [&](Direction way) {
        int over = BoardRules::Next({row, column}, way).column;
        return over >= 0 && above[over];
      };
      bool hangs = holds(Direction::TOP_LEFT) || holds(Direction::TOP_RIGHT);
      filled[column] = hangs && (row == 0 || dice.Value() < 0.85);
      if (!filled[column]) {
        text += "0 ";
      } else if (row == 0 && column == 5 && mode == kRescue) {
        text += "11 ";
      } else {
        text += Str(dice.Value() < 0.4 ? dice.Pick(items) : dice.Int(1, 5));
        text += dice.Value() < 0.15 ? Str("/", dice.Pick(attachments), " ") : " ";
      }
    }
    text += "\n";
    above = filled;
  }
  return mode == kFlee ? Str(text, "0 0 0 0 0 ", kGhost, "\n") : text;
}

// False when no direction leads anywhere.
bool ShootAnywhere(LevelBench& level, RandomSource& dice) {
  mainscript& play = *mainscript::Instance();
  if (dice.Int(0, 8) == 0 && EnergySupple::Instance()->IsShown()) EnergySupple::Instance()->OnClick();
  if (level.State() == GameState::BlockedGame) return true;  // it went into the lamp
  if (dice.Int(0, 8) == 0 && !play.launcher->IsPropActive()) play.SetPower(static_cast<PropType>(dice.Int(0, 4)));
  for (int attempt = 0; attempt < 20 && level.State() == GameState::Playing; ++attempt) {
    double angle = dice.Float(20, 160) * kPi / 180;
    Vec2 launcher = Camera::Main()->ToScreen(play.launcher->GetLaunchStartPosition());
    level.Press(launcher + Vec2(std::cos(angle), std::sin(angle)) * 500);
    level.Step(dice.Int(2, 20));
    level.Release();
  }
  return level.State() != GameState::Playing;
}

// Now and then the device stutters, or the player pauses in the middle of a turn.
void Disturb(LevelBench& level, RandomSource& dice) {
  int trouble = dice.Int(0, 6);
  if (trouble == 0) level.StepUntil([&] { return level.State() == GameState::Playing; }, 4, 0.1);
  if (trouble != 1) return;
  level.StepUntil([&] { return level.State() == GameState::Playing; }, dice.Float(0.5, 2.5));
  if (level.State() != GameState::BlockedGame) return;
  GameEvent::Instance()->SetGameStatus(GameState::Pause);
  level.Step(dice.Int(40, 120));
  MenuManager::Instance()->MenuPause->Get<MenuPause>()->OnContinueClick();
  level.StepUntil([&] { return level.State() != GameState::Pause; }, 2);
}

// Empty when every bubble in play has a cell of its own and is seen there.
std::string Misplaced() {
  std::string found;
  for (auto& ball : BallInfoManager::BoardBalls()) {
    if (ball->isfall) continue;
    Square* cell = ball->square();
    bool isThere = cell && cell->Busy() == ball.Get() && !ball->destroyed &&
                   Distance(Vec2(ball->object->Position()), Vec2(cell->object->Position())) < 0.05;
    if (!isThere) found += Str("item ", int{ball->ItemKind->editorBaseId}, " of ", ball->Row, ",", ball->Col, "; ");
  }
  return found;
}

// When it is offered; what stood before the last shot must then be back in the moment that the undo ends.
void UndoAndCompare(LevelBench& level, const std::string& beforeShot) {
  TurnbackClockManager& undo = *TurnbackClockManager::Instance();
  if (!level.StepUntil([&] { return !undo.isHide && level.CanTap("Undo"); }, 1)) return;
  level.Tap("Undo");
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Loading; }, 1));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() != GameState::Loading; }, 1));
  EXPECT_EQ(LevelAsSeen(), beforeShot);
  level.Step(45);
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(Misplaced(), "");
}

void PlayBoard(int seed) {
  RandomSource dice(seed);
  int mode = seed % 5 == 0 ? kFlee : seed % 5 == 1 ? kRescue : kClear;
  std::string rows = RandomRows(dice, mode);
  SCOPED_TRACE(Str("board ", seed, "\n", rows));
  LevelBench level(SmallLevel(rows, {mode, 60, 4, "1000/2000/3000", "1/1/1/1/0", "", seed % 2 == 0}), kLevel);
  ASSERT_TRUE(level.Started());
  ASSERT_GT(level.BallCount(), 30);
  SeedGame(seed);
  UnlockUndo(kShots);
  std::string beforeShot;
  TurnbackClockManager::Instance()->dataSaveEvent.Add(mainscript::Instance(), [&] { beforeShot = LevelAsSeen(); });
  for (int shot = 0; shot < kShots && level.State() == GameState::Playing && ShootAnywhere(level, dice); ++shot) {
    Disturb(level, dice);
    ASSERT_TRUE(level.WaitForTurn(mainscript::LongestTurn()))
        << "shot " << shot << ": " << ToName(level.State()) << " " << mainscript::Instance()->GetAbnormalLog();
    ASSERT_EQ(level.TakeErrors(), "") << "shot " << shot;
    if (level.State() == GameState::Playing) ASSERT_EQ(Misplaced(), "") << "shot " << shot;
    if (dice.Int(0, 4) == 0) ASSERT_NO_FATAL_FAILURE(UndoAndCompare(level, beforeShot)) << "shot " << shot;
  }
  level.Step(120);
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(RandomBoards, EndEveryTurnWithoutHelp) {
  const char* asked = std::getenv("BOARDS");
  std::vector<std::string_view> range = Split(asked ? asked : "1-5", "-");
  for (int seed = *ToNumber<int>(range.front()); seed <= *ToNumber<int>(range.back()); ++seed) PlayBoard(seed);
}

}  // namespace
