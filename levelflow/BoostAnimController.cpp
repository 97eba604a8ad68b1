#include "levelflow/BoostAnimController.h"

#include "board/LevelData.h"
#include "levelflow/EnergySupple.h"

Routine BoostAnimController::ShowBoost() { co_return; }

Routine BoostAnimController::ShowMoreMove(int moves) {
  LevelData::SetLimitAmount(LevelData::LimitAmount() + static_cast<float>(moves));
  co_return;
}

Routine BoostAnimController::ShowEnergy() {
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->AddEnergy(100);
  co_return;
}
