// A squirrel leaves its nest, when that is destroyed, for the nearest tree hollow in view. The hollow breaks, and all
// leaves that hang together with it; nothing else breaks them. An undo knows nest, hollow and leaves by their kind
// alone.
#include <algorithm>

#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "foundation/data/EMath.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/GameSceneFactory.h"
#include "level/specials/AutoLockFlyItem.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"

namespace {

constexpr double kWakingSpeed = 0.5;
constexpr double kFlight = 0.6, kArc = 0.05;
constexpr double kSide = 2, kDip = 0.2, kRise = 0.5;  // of its way off the screen
constexpr double kHollowSize = 1.2, kHollowGrowing = 0.3, kHollowFading = 0.4, kUntilLeaves = 0.1;

// It is drawn looking left.
void RunTowards(Object& squirrel, double x) {
  squirrel.SetLocalAngles({0, x > squirrel.Position().x ? 180.0 : 0.0, 0});
  squirrel.GetBelow<Skeleton>()->Play("03", true);
}

Tween RunAway(Object& squirrel) {
  Vec3 from = squirrel.Position();
  double side = from.x > 0 ? kSide : -kSide;
  RunTowards(squirrel, side);
  return MoveAlong(&squirrel, {{(side + from.x) / 2, from.y - kDip, 0}, {side, from.y + kRise, 0}}, kFlight)
      .SetEase(Ease::InQuad);
}

Tween LeapAt(Object& squirrel, Ref<Ball> hollow) {
  RunTowards(squirrel, hollow->object->Position().x);
  auto place = [&squirrel, hollow, from = squirrel.Position()](double part) {
    if (Mechanics::Stands(hollow)) squirrel.SetPosition(EMath::Parabola(from, hollow->object->Position(), kArc, part));
  };
  return ValueTo(&squirrel, 0, 1, kFlight, place).SetEase(Ease::InQuad);
}

Routine WakeAndLeave(Ref<Object> squirrel, Ref<Ball> hollow) {
  Mechanics::PlayOnce(AudioKind::SquirrelChatter);
  TrackRef waking = squirrel->GetBelow<Skeleton>()->Play("02");
  waking->speed = kWakingSpeed;
  co_await waking;
  co_await BallManager::instance()->ActiveFindNextToFly(squirrel, hollow);
  Destroy(squirrel);
}

bool HasLeaf(Ball& ball) { return ball.IsAttach(AttachmentTypes::Leaf); }

}  // namespace

void BallManager::TriggerSquirrel(Ball& nest) {
  if (nest.falling) return;  // with all the rest, after the win
  Vec3 place = nest.object->Position();
  Object* squirrel =
      Instantiate(GameSceneFactory::Instance()->prefabs.at(0), BallsParent());  // it scrolls with the board
  squirrel->SetPosition(place);
  Mechanics::HoldTurn(WakeAndLeave(squirrel, GetNextAbleTreeHole(place)));
}

Ball* BallManager::GetNextAbleTreeHole(Vec3 position) {
  BallList hollows = GetInLookBalls([](Ball& ball) { return ball.powerUp == Powerups::TREE_HOLLOW; });
  if (hollows.empty()) return nullptr;
  auto distance = [&](const Ref<Ball>& hollow) { return Distance(hollow->object->Position(), position); };
  Ball* nearest = std::ranges::min_element(hollows, {}, distance)->Get();
  nearest->isMarkedTarget = true;
  return nearest;
}

Routine BallManager::ActiveFindNextToFly(Ref<Object> squirrel, Ref<Ball> target) {
  do {
    if (!Mechanics::Stands(target)) target = GetNextAbleTreeHole(squirrel->Position());
    if (!target || Mechanics::IsLevelOver()) {
      co_await RunAway(*squirrel);
      co_return;
    }
    co_await LeapAt(*squirrel, target);
  } while (!Mechanics::Stands(target));
  Mechanics::ShowEffect(squirrel->Get<AutoLockFlyItem>()->destroyPrefab, target->object->Position());
  squirrel->SetActive(false);
  co_await TreeHoleBroken(target);
}

Routine BallManager::TreeHoleBroken(Ref<Ball> hollow) {
  SoundBase::Instance()->PlaySound(AudioKind::Feather_Fly);
  hollow->BreakLeafAnimation(hollow->object, kHollowSize, kHollowGrowing, 0, kHollowFading, [] {});
  co_await Seconds(kUntilLeaves);
  if (!hollow) co_return;
  for (auto& ball : GetConectedBalls(*hollow, false, HasLeaf, HasLeaf)) ball->BreakLeafAttachment();
  co_await Seconds(kHollowGrowing + kHollowFading - kUntilLeaves);
  if (Mechanics::Stands(hollow)) hollow->destroy();
}
