#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "specials/BallManager.h"
#include "specials/CubAni.h"
#include "specials/CubBallFly.h"
#include "specials/Elf.h"
#include "specials/SpyderManager.h"

void RegisterSpecials(TypeRegistry& types) {
  types.Add<CubAni>();
  types.Add<SpyderManager>();
  types.Add<BallManager>();
  types.Add<CubBallFly>();
  types.Add<Elf>();
}
