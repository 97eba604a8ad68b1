// The passes' words of the debug console.
#include "features/passes/christmas/GoldenPass_ChristmasSystem.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "foundation/player/ConsoleWords.h"

namespace {

bool Reset(ConsoleCall& call) {
  if (GoldenPassSystem* pass = GoldenPassSystem::Running()) {
    pass->ActivityReset();
    pass->CheckRefreshButtonRemind();
    call.print("GoldenPass Init");
  }
  return true;
}

bool Buy(ConsoleCall& call) {
  bool buys = !SeasonLedger::HasBuyGoldenPass();
  Preferences::SetInt("GoldenPassBuyed", buys);
  call.print(Str("GoldenPass Buyed ", buys ? "On" : "Off"));
  return true;
}

bool SetLevel(ConsoleCall& call) {
  GoldenPassSystem* pass = GoldenPassSystem::Running();
  std::optional<int> level = call.Number(1);
  if (!pass || !level) return false;
  pass->SetStateClearLevel(*level);
  call.print(Str("GoldenPass LevelSetTo ", *level));
  pass->CheckRefreshButtonRemind();
  return true;
}

bool AddPoints(ConsoleCall& call) {
  GoldenPassSystem* pass = GoldenPassSystem::Running();
  std::optional<int> points = call.Number(1);
  if (points && *points < 1) call.print(Str("Illegal GoldenPass Progress ", *points));
  if (!pass || !points || *points < 1) return false;
  pass->AddProgress(*points);
  call.print(Str("GoldenPass ProgressSetTo ", *points));
  pass->CheckRefreshButtonRemind();
  return true;
}

bool AddChristmasPoints(ConsoleCall& call) {
  auto* pass = GoldenPass_ChristmasSystem::instance();
  std::optional<int> points = call.Number(1);
  if (!pass || !points || *points < 0) return false;
  pass->AddProgress(*points);
  pass->CheckRefreshButtonRemind();
  return true;
}

}  // namespace

void AddPassWords() {
  ConsoleWords::Add("-gpi", Reset);
  ConsoleWords::Add("-gpb", Buy);
  ConsoleWords::Add("-gpl", SetLevel);
  ConsoleWords::Add("-gpp", AddPoints);
  ConsoleWords::Add("-gpca", AddChristmasPoints);
}
