#include "engine/objects/TypeRegistry.h"
#include "level/around/boosts/RandomBoost.h"

void RegisterBoosts(TypeRegistry& types) {
  types.Add<BombBoost>();
  types.Add<EnergyBoost>();
  types.Add<MoreMoveBoost>();
  types.Add<MoreMoveFiveBoost>();
  types.Add<PowerRuneAnim>();
  types.Add<RandomBoost>();
  types.Add<RetryRandomBoostAnim>();
  types.Add<RuneBoost>();
}
