/*
 * Collects energy in temp until Apply moves it into the lamp.
 */
#include "levelflow/EnergySupple.h"

#include "gameplay/GameEvent.h"

void EnergySupple::AddEnergy(float percent) {
  if (GameEvent::State() == GameState::WinProccess || !IsShown()) return;
  temp += percent;
  totalAddEnergyPercent += percent;
  // With 70 in the lamp and 20 waiting, 15 more makes 105: the lamp is set to 100 and the surplus
  // dropped.
  if (energyPercent + temp < 100) return;
  energyPercent = 100;
  temp = totalAddEnergyPercent = 0;
}

void EnergySupple::Apply(bool outside, float count) {
  GameState state = GameEvent::State();
  if (state == GameState::WinProccess || state == GameState::Loading || !IsShown()) return;
  if (!outside) count = std::exchange(temp, 0.f);
  energyPercent += count;
  totalAddEnergyPercent = std::max(0.f, totalAddEnergyPercent - count);
}
