// The real program with a player of its own for scripts: "win" plays the level that has begun to its win,
// "shoot" takes its best shot.
#include <stdexcept>

#include "gameplay/tests/support/LevelBench.h"
#include "gameplay/tests/support/SimplePlayer.h"
#include "program/Program.h"
#include "program/Script.h"

namespace {

void WaitForTurn(LevelBench& level) {
  Script::StepUntil([&] { return level.State() == GameState::Playing && level.ShotColor() != ItemColor::None; }, 30,
                    "a turn");
}

void Shoot(const std::string&) {
  LevelBench level(TestBench::Running{});
  WaitForTurn(level);
  if (!SimplePlayer(level).Shoot()) throw std::runtime_error("no aim leads anywhere");
}

void Win(const std::string&) {
  LevelBench level(TestBench::Running{});
  WaitForTurn(level);
  if (!SimplePlayer(level).Play()) throw std::runtime_error("the level was lost");
  Script::StepUntil([&] { return level.State() == GameState::WinMenu; }, 30, "the win's panel");
}

}  // namespace

int main(int count, char** words) {
  Script::AddOrder("shoot", Shoot);
  Script::AddOrder("win", Win);
  return RunProgram(count, words);
}
