#include "level/around/BoostAnimController.h"

#include <array>

#include "economy/InitScript.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "level/around/EnergySupple.h"
#include "level/plan/LevelNotes.h"

namespace {

constexpr std::array kSlots{0.0, -218.0, 218.0, -280.0, 0.0, 280.0};  // for one alone, for two, for three
constexpr double kGroupSeconds = 3;

void TellTasks(RecordType first, RecordType second) {
  for (RecordType record : {first, second}) ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {record});
}

}  // namespace

Routine BoostAnimController::ShowBoost() {
  runeBoost->runeNum = RuneBoost::kRunes;
  if (StartTogether(TakeChosen())) co_await Seconds(kGroupSeconds);
  if (std::exchange(*InitScript::bExtraMoveBeforeGame, false)) co_await moreMoveBoost->ShowBoost({});
  if (std::exchange(*InitScript::bUseRandomBoost, false)) co_await randomBoost->ShowBoost({});
  if (Boost* streak = streakBoost(*runeBoost)) co_await streak->ShowBoost({});
  if (StartTogether(TakeStreak())) co_await Seconds(kGroupSeconds);
}

std::vector<Boost*> BoostAnimController::TakeChosen() {
  const auto& chosen = *InitScript::bUseBoost;
  std::vector<Boost*> group;
  if (chosen[InitScript::kRuneBoost]) {
    group.push_back(runeBoost.Get());
    TellTasks(RecordType::ACTIVE_BOOST, RecordType::USE_BOOST_RUNE);
  }
  if (chosen[InitScript::kMovesBoost]) {
    group.push_back(moreMoveBoost.Get());
    TellTasks(RecordType::USE_BOOST_MOREMOVE, RecordType::ACTIVE_BOOST);
  }
  if (chosen[InitScript::kEnergyBoost] && EnergySupple::IsInOpenedLevel()) {
    group.push_back(energyBoost.Get());
    TellTasks(RecordType::USE_BOOST_ENERGY, RecordType::ACTIVE_BOOST);
  }
  return group;
}

std::vector<Boost*> BoostAnimController::TakeStreak() {
  moreMoveBoost_Ball->bonusNum = LevelNotes::streakMoves.Take();
  runeBoost->runeNum = LevelNotes::streakElves.Take();
  std::vector<Boost*> group;
  if (runeBoost->runeNum > 0) group.push_back(runeBoost.Get());
  if (moreMoveBoost_Ball->bonusNum > 0) group.push_back(moreMoveBoost_Ball.Get());
  return group;
}

bool BoostAnimController::StartTogether(const std::vector<Boost*>& group) {
  size_t slot = group.size() * (group.size() - 1) / 2;
  for (Boost* boost : group) StartRoutine(boost->ShowBoost({kSlots.at(slot++), 0, 0}));
  return !group.empty();
}

Routine BoostAnimController::ParallelShowBoost() {
  runeBoost->runeNum = RuneBoost::kRunes;  // the streak has left its own count there
  auto chosen = std::exchange(*InitScript::bUseBoost, {});
  std::array<Boost*, InitScript::kBoosts> all{runeBoost.Get(), moreMoveBoost.Get(), energyBoost.Get(),
                                              moreMoveBoost_5.Get()};
  std::vector<Boost*> group;
  for (size_t i = 0; i < all.size(); ++i) {
    if (chosen[i]) group.push_back(all[i]);
  }
  StartTogether(group);
  co_return;
}

Routine BoostAnimController::ShowMoreMove(int moves) {
  if (moves == moreMoveBoost->bonusNum) co_await moreMoveBoost->ShowBoost({});
  if (moves == moreMoveBoost_5->bonusNum) co_await moreMoveBoost_5->ShowBoost({});
}
