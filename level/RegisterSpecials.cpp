#include "engine/objects/TypeRegistry.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/around/undo/TurnbackEffectManager.h"
#include "level/around/undo/TurnbackTips.h"
#include "level/specials/AutoLockFlyItem.h"
#include "level/specials/BallManager.h"
#include "level/specials/BlackHoles.h"
#include "level/specials/CountDownBombs.h"
#include "level/specials/Creatures.h"
#include "level/specials/Crows.h"
#include "level/specials/CubAni.h"
#include "level/specials/Elves.h"
#include "level/specials/Fireworks.h"
#include "level/specials/Helmets.h"
#include "level/specials/Irons.h"
#include "level/specials/Mirrors.h"
#include "level/specials/MoveBubbles.h"
#include "level/specials/Rings.h"
#include "level/specials/Snails.h"
#include "level/specials/SnowMen.h"
#include "level/specials/Spiders.h"
#include "ui/kit/PriceLabel.h"

void RegisterSpecials(TypeRegistry& types) {
  types.Add<AutoLockFlyItem>();
  types.Add<BallManager>();
  types.Add<BallStepCounter>();
  types.Add<BlackHoleBall>();
  types.Add<CountDownBombBall>();
  types.Add<CrowBallControler>();
  types.Add<CubAni>();
  types.Add<CubBallFly>();
  types.Add<Elf>();
  types.Add<HelmetAnim>();
  types.Add<IronAnim>();
  types.Add<MirrorAnim>();
  types.Add<MirrorBallControl>();
  types.Add<OneStepBallChanger>();
  types.Add<SmallFirework>();
  types.Add<SnowMan>();
  types.Add<SpyderManager>();
  types.Add<TurnbackClockManager>();
  PriceLabel::Add("Undo", TurnbackClockManager::kPrice);
  types.Add<TurnbackEffectManager>();
  types.Add<TurnbackTips>();
  types.Add<WormAnim>();
}
