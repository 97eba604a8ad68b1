/*
 * Applies boosters directly to the move limit and the energy lamp; choosing both move boosters
 * adds 3 + 5 = 8 moves.
 */
#include "levelflow/BoostAnimController.h"

#include "board/LevelData.h"
#include "economy/InitScript.h"
#include "levelflow/EnergySupple.h"

Routine BoostAnimController::ShowBoost() { co_return; }

Routine BoostAnimController::ParallelShowBoost() {
  // Takes the choice and leaves an empty one behind, so a second call applies nothing twice.
  auto chosen = std::exchange(*InitScript::bUseBoost, {});
  if (chosen[InitScript::kMovesBoost]) co_await ShowMoreMove(3);
  if (chosen[InitScript::kFiveMovesBoost]) co_await ShowMoreMove(5);
  if (chosen[InitScript::kEnergyBoost]) co_await ShowEnergy();
}

Routine BoostAnimController::ShowMoreMove(int moves) {
  LevelData::SetLimitAmount(LevelData::LimitAmount() + static_cast<float>(moves));
  co_return;
}

Routine BoostAnimController::ShowEnergy() {
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->AddEnergy(100);
  co_return;
}
