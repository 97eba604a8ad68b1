// The real program with a player of its own for scripts: "win" plays the level that has begun to its win.
#include <stdexcept>

#include "gameplay/tests/support/LevelBench.h"
#include "gameplay/tests/support/SimplePlayer.h"
#include "program/Program.h"
#include "program/Script.h"

namespace {

void Win(const std::string&) {
  LevelBench level(TestBench::Running{});
  Script::StepUntil([&] { return level.State() == GameState::Playing && level.ShotColor() != ItemColor::None; }, 30,
                    "the first turn");
  if (!SimplePlayer(level).Play()) throw std::runtime_error("the level was lost");
  Script::StepUntil([&] { return level.State() == GameState::WinMenu; }, 30, "the win's panel");
}

}  // namespace

int main(int count, char** words) {
  Script::AddOrder("win", Win);
  return RunProgram(count, words);
}
