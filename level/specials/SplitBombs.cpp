// A split bomb blows up like any bomb, and two pieces of it hop onto bubbles in view (AutoLockFlyItem), where they blow
// up again. The turn waits for them. An undo knows it by its kind alone.
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/specials/AutoLockFlyItem.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kSplitPieces = 2;

void BlastAround(Ball& hit) {
  mainscript::Instance()->DestroyAround(hit, 1, Mechanics::SettleBoard);
  SoundBase::Instance()->PlaySound(AudioKind::BombExplosion);
}

}  // namespace

void BallManager::ActiveSpiltBomb(Square& square) {
  const Asset<Template>& source = GameSceneFactory::Instance()->GetSpiltBomb();
  for (int i = 0; i < kSplitPieces; ++i) {
    Ball* target = GetRandomInLookTarget([&](Ball& ball) { return isTargetAble(&ball, square); });
    if (!target) return;
    Object* piece = GamePrefabPool::Instance()->SpawnObject("game", source);
    piece->SetPosition(square.object->Position());
    piece->SetLocalScale(1);
    AutoLockFlyItem& flight = *piece->Get<AutoLockFlyItem>();
    flight.SetTarget(target);
    flight.Init(BlastAround, source);
  }
}
