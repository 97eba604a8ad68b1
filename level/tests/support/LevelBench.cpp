#include "level/tests/support/LevelBench.h"

#include "content/remote/ConfigManager.h"
#include "engine/app/Sight.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/player/CommonModel.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/road/start/LevelEntry.h"
#include "level/turn/mainscript.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/guide/Guide.h"

namespace {

constexpr int kLampLesson = 0;  // none

}  // namespace

LevelBench::LevelBench(std::string_view text, int number) { Start(text, number); }

LevelBench::LevelBench(std::string_view text, int number, Options options) : frame_(options.frame) {
  // As in the shipped settings, with which no level borrows another's board.
  ConfigManager::Instance().BackupStorage<int>(GameStrings::REMOTE_CONFIG_TUTORIAL_LEVEL_ENERGY_SUPPLY, kLampLesson);
  SeedGame(options.seed * 1000 + number);
  Start(text, number);
}

void LevelBench::Load(std::string_view text, int number) {
  Assets::Put(Str("level:", number, ".txt"), std::string(text));
  LevelData::recordLevelDict->erase(std::to_string(number));
  if (PlayMode::Played().number != number) LevelEntry::Open({.number = number});  // a test may have opened a mode's
  Scenes::Load("game");
  Step(2);
}

bool LevelBench::Start(std::string_view text, int number) {
  Load(text, number);
  return started_ = ReadLessons();
}

bool LevelBench::ReadLessons() {
  constexpr int kMostLessons = 5;
  for (int read = 0; read <= kMostLessons; ++read) {
    auto isAsked = [this] { return State() == GameState::Tutorial && CanTap("OK"); };
    if (!StepUntil([&] { return IsTurn() || isAsked(); }, 30, frame_)) return false;
    if (IsTurn()) return true;
    StepUntil([] { return false; }, PanelMotion::kOpenSeconds, frame_);
    Tap("OK");
    StepUntil([] { return false; }, PanelMotion::kCloseSeconds, frame_);
  }
  return false;
}

GameState LevelBench::State() const {
  GameEvent* game = GameEvent::Instance();
  return game ? game->GameStatus() : GameState::Loading;
}

bool LevelBench::IsTurn() const { return State() == GameState::Playing && ShotColor() != ItemColor::None; }

double LevelBench::Moves() const { return LevelData::LimitAmount(); }

ItemColor LevelBench::ShotColor() const {
  Ball* ball = mainscript::Instance()->lauchingBall();
  return ball && ball->ItemKind ? ball->ItemKind->color : ItemColor::None;
}

void LevelBench::SetShotColor(ItemColor color) {
  Ball* ball = mainscript::Instance()->lauchingBall();
  creatorBall::Instance()->createBall(ball->object->Position(), color, true, nullptr, nullptr, ball->object);
}

Vec2 LevelBench::CellOnScreen(int row, int column) const {
  return Camera::Main()->ToScreen(creatorBall::Instance()->GetSquare(row, column)->object->Position());
}

void LevelBench::DismissLesson() {
  constexpr int kReading = 30;  // frames; a touch at its very beginning doesn't count
  ReflectionGuide* bounce = ReflectionGuide::Instance();
  Guide* guide = Guide::Instance();
  bool asks = guide && guide->object->Active() && guide->showOKBtn;
  bool takesTouches = std::ranges::any_of(
      Sight::Holes(), [](const Sight::Reach& hole) { return hole.object->Get<Graphic>()->receivesTouches; });
  if (!takesTouches && !asks && !(bounce && bounce->IsGuiding)) return;
  Step(kReading);
  bool hasButton = CanTap("OK");
  Tap(hasButton ? Sight::Find("OK").place : Vec2(1, Screen::Height() / 2));
  Step(2);
  if (hasButton) WaitForTurn();  // the lesson of the undo takes a shot back
}

bool LevelBench::AimsAt(Vec2 finger, int row, int column) {
  Move(finger);
  Step();
  Square* cell = mainscript::Instance()->aim.finalmesh();
  return cell && cell->row == row && cell->col == column;
}

bool LevelBench::Aim(int row, int column) {
  constexpr double kHold = 0.35;  // longer than an aimed cell is held
  DismissLesson();
  Vec2 launcher = Camera::Main()->ToScreen(mainscript::Instance()->launcher->GetLaunchStartPosition());
  Vec2 straight = CellOnScreen(row, column);
  Press(straight);
  auto holds = [&](Vec2 finger) {
    if (!AimsAt(finger, row, column)) return false;
    Step(static_cast<int>(kHold / kFrame));
    return AimsAt(finger, row, column);
  };
  if (holds(straight)) return true;
  for (double degrees = 18; degrees <= 162; degrees += 0.5) {
    double angle = degrees * kPi / 180;
    if (holds(launcher + Vec2(std::cos(angle), std::sin(angle)) * 500)) return true;
  }
  return false;
}

bool LevelBench::Shoot(int row, int column) {
  if (!Aim(row, column)) return false;
  Release();
  return true;
}

bool LevelBench::WaitForTurn(double limit) {
  return StepUntil(
      [this] {
        GameState state = State();
        if (state > GameState::Pause || state == GameState::PreFailed) return true;
        return IsTurn() && !Square::waitForAnim;
      },
      limit, frame_);
}

Ball* LevelBench::At(int row, int column) const {
  creatorBall* board = creatorBall::Instance();
  auto& cells = board->squares.at(row);
  Square* cell = column < static_cast<int>(cells.size()) ? cells[column].Get() : nullptr;
  return cell ? cell->Busy() : nullptr;
}

int LevelBench::BallCount() const {
  int count = 0;
  for (auto& row : creatorBall::Instance()->squares) {
    for (auto& cell : row) count += cell && cell->Busy();
  }
  return count;
}

std::string LevelBench::Board() const {
  std::string board, blank;
  for (auto& row : creatorBall::Instance()->squares) {
    std::string line;
    for (auto& cell : row) {
      if (!cell) continue;  // odd rows are shorter
      Ball* ball = cell->Busy();
      int color = ball && ball->ItemKind ? static_cast<int>(ball->ItemKind->color) : 0;
      line += !ball ? '.' : color >= 1 && color <= 5 ? "BGRVY"[color - 1] : '#';
    }
    blank += line + "\n";
    if (line.find_first_not_of('.') != std::string::npos) board += std::exchange(blank, {});
  }
  return board;
}
