// A firework that bursts sends a rocket at each of its neighbours, which takes that one's whole group along. The turn
// waits for them. An undo knows it by its kind alone.
#include "level/specials/Fireworks.h"

#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ShakeController.h"

namespace {

constexpr int kPictures = 6;
constexpr double kLaunchStep = 0.03, kFlight = 0.7;  // seconds
constexpr int kSpareMissiles = 30;

double Between(double one, double other) { return one + (other - one) * Random::Value(); }

// Where a rocket heads first: away from its start, by so many times its way sideways.
Vec3 Heading(Vec3 start, Vec3 end, double swing) {
  return {(start.x + end.x) / 2 - swing * (start.x - end.x), (start.y + end.y) / 2 + 0.3, 0};
}

void Hit(Ball& target) {
  target.checkNearestColor(target.ItemKind, true, true, Mechanics::SettleBoard);
  mainscript::Instance()->DestroyAround(target, 0);
}

Routine FlyMissile(Ref<Ball> target, Vec3 start, int place, int picture) {
  Vec3 end = target->object->Position();
  if (place > 0) co_await Seconds(place * kLaunchStep);
  if (!target) co_return;
  Asset<Template> source = GameSceneFactory::Instance()->fireworkMissile;
  Ref<Object> missile = GamePrefabPool::Instance()->SpawnObject("game", source);
  missile->SetPosition(start);
  missile->Get<SmallFirework>()->Init(picture);
  Mechanics::PointUpAlong(*missile, Heading(start, end, 1.8) - start);
  co_await MoveAlong(missile.Get(), BallManager::RandomFireworkFly(start, end), kFlight).SetEase(Ease::Linear);

  GamePrefabPool::Instance()->DespawnObject("game", source, missile.Get(), kSpareMissiles);
  Mechanics::ShowEffect(GameSceneFactory::Instance()->fireworkBlowEffect, end);
  if (Mechanics::Stands(target)) Hit(*target);
  Mechanics::SettleBoard();
}

void Launch(BallManager& manager, Square& center, Ball* firework, Vec3 start) {
  SoundBase::Instance()->PlaySound(AudioKind::FireworkBall);
  std::vector<Ref<Square>> ring = creatorBall::Instance()->GetSquaresAround(center, 1);
  ring = Square::SortAroundSquareList(ring, center);
  int firstPicture = Random::Int(0, kPictures);
  bool isAnyLaunched = false;
  for (int place = 0; place < std::ssize(ring); ++place) {
    Ball* target = ring[place]->Busy();
    if (!target || target == firework) continue;
    Mechanics::HoldTurn(FlyMissile(target, start, place, (place + firstPicture) % kPictures));
    isAnyLaunched = true;
  }
  if (isAnyLaunched) manager.CallAfter("FireworkShake", kFlight, ShakeController::ShakeMainCamera);
}

}  // namespace

void BallManager::ActiveFireworkBallMissle(Ball& self) {
  if (self.square()) Launch(*this, *self.square(), &self, self.object->Position());
}

void BallManager::ActiveFireworkBallMissle(Square& square) {
  Launch(*this, square, square.Busy(), square.object->Position());
}

// Up and outwards, a loop over the top, and down on the target.
std::vector<Vec3> BallManager::RandomFireworkFly(Vec3 startPoint, Vec3 endPoint) {
  double aside = startPoint.x - endPoint.x;
  Vec3 rise = Heading(startPoint, endPoint, 1.4);
  double height = rise.y + (rise.y - startPoint.y) / 2;
  auto loopEnd = [&](double side) {
    return Vec3{rise.x + side * Between(0.4 * aside, 3.3 * aside), height + Between(-0.1, 0.1), 0};
  };
  Vec3 loopOut = loopEnd(1), loopIn = loopEnd(-1);
  Vec3 top = (loopIn + loopOut) / 2 + Vec3{0, Between(0.1, 0.2), 0};
  Vec3 dive{Between(loopOut.x, endPoint.x), Between(loopOut.y, endPoint.y), 0};
  Vec3 swerve = (endPoint + dive) / 2 + Vec3{Between(-0.2, 0.2), 0, 0};
  return {rise, loopIn, top, loopOut, dive, swerve, endPoint};
}

std::vector<Vec3> BallManager::RandomFireworkFly(int num, Vec3 startPoint, Vec3 lastPoint) {
  std::vector<Vec3> path{startPoint};
  for (int i = 0; i < num; ++i) path.emplace_back(Camera::Main()->FromViewport({Random::Value(), Random::Value()}));
  path.push_back(lastPoint);
  return path;
}

// ----- how a rocket looks

void SmallFirework::Init(int num) {
  if (num < std::ssize(canUseSprites)) renderer->sprite = canUseSprites[num];
  lastPosition = object->Position();
}

void SmallFirework::LateFrame() {
  Mechanics::PointUpAlong(*object, object->Position() - lastPosition);
  lastPosition = object->Position();
}
