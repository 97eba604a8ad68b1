/*
 * Makes the types of the specials known to the type registry in a single call, and names two saved
 * keys to SavedKeys::KeepForGuest. It holds no state and builds none of the objects itself.
 */
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/SavedKeys.h"
#include "program/Subsystems.h"
#include "specials/AutoLockFlyItem.h"
#include "specials/BallManager.h"
#include "specials/BallStepCounter.h"
#include "specials/BlackHoleBall.h"
#include "specials/CountDownBombBall.h"
#include "specials/CrowBallControler.h"
#include "specials/CubAni.h"
#include "specials/CubBallFly.h"
#include "specials/Elf.h"
#include "specials/HelmetAnim.h"
#include "specials/IronAnim.h"
#include "specials/MirrorAnim.h"
#include "specials/MirrorBallControl.h"
#include "specials/OneStepBallChanger.h"
#include "specials/SmallFirework.h"
#include "specials/SnowMan.h"
#include "specials/SpyderManager.h"
#include "specials/WormAnim.h"
#include "specials/undo/TurnbackClockManager.h"
#include "specials/undo/TurnbackEffectManager.h"
#include "specials/undo/TurnbackTips.h"

// Add takes the type as a template argument, so a new special needs both its header above and a
// line here. Both steps belong together, since a header alone registers nothing. CrowBallControler
// is abstract, so Add must also compile for a class that can't be built.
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
  types.Add<TurnbackEffectManager>();
  types.Add<TurnbackTips>();
  types.Add<WormAnim>();
  SavedKeys::KeepForGuest({"HasGuideTurnback", "TodayPumpkinUsed"});
}
