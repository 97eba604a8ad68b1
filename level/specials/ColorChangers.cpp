// The colour changer and the octopus make plain bubbles of all within two cells, their own included: the changer all of
// one colour in play, the octopus each of any. An undo knows them by their kind alone.
#include <algorithm>
#include <cmath>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Tween.h"
#include "foundation/player/SystemInfoManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/plan/Chance.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

using BallList = BallManager::BallList;

// The colour changer, in seconds.
constexpr double kCharging = 0.6, kCovering = 0.32, kUncovering = 0.47, kWaveSeconds = 2;
constexpr double kSwell = 0.3;  // of its size
constexpr double kCoverSize = 0.5, kCoverGrowing = 0.3;
// The octopus.
constexpr double kWaking = 0.1, kSquirting = 0.4, kInkStep = 0.05, kInkSeconds = 1;

// A bomb whose blast is announced stays one.
bool CanChange(const Ref<Ball>& ball) {
  return Mechanics::Stands(ball) && !mainscript::Instance()->isContainsInTriggerBalls(*ball);
}

void LayBare(const Ref<Ball>& ball) {
  if (!CanChange(ball)) return;
  BallManager::instance()->RemoveBallRef(*ball);
  ball->DestroyPrefabs();
  ball->isUnbreakable = false;
}

// The bubbles that change, the changer's own included. One that was about to fly off falls instead.
BallList Gather(Ball& changer, int radius) {
  BallList balls = BallManager::instance()->GetRadiusChangeAbleBalls(changer, radius);
  if (changer.IfCanFly() && changer.isfall && !changer.destroyed) {
    mainscript::Instance()->turn.flyBalls.Remove(changer);
    changer.StopAllRoutines();
    changer.StartFall();
  }
  return balls;
}

// It trembles, then swells. Not a tween of its size, which would go on when it falls.
Tween Charge(Ball& changer) {
  auto size = [&changer](double part) {
    double swell = part < 0.5 ? std::sin(part * 6 * kPi) * (1 - 2 * part) : 2 * part - 1;
    if (!changer.falling) changer.object->SetLocalScale(part < 1 ? 1 + kSwell * swell : 1);
  };
  return ValueTo(&changer, 0, 1, kCharging, size).SetEase(Ease::Linear);
}

Object* Cover(const Ball& ball) {
  Object* cover = Instantiate(mainscript::Instance()->changeColorInsideEffect);
  cover->SetPosition(ball.object->Position());
  cover->SetLocalScale(kCoverSize);
  ScaleTo(cover, 1, kCoverGrowing);
  return cover;
}

// It is blown off, away from where the wave began.
void Uncover(Object& cover, Vec3 origin) {
  Mechanics::PointUpAlong(cover, cover.Position() - origin);
  cover.GetBelow<ClipPlayer>()->Play();
  Destroy(&cover, kUncovering);
}

Routine ChangeToOneColor(Ref<Ball> changer, int radius) {
  while (mainscript::Instance()->turn.ischange) co_await NextFrame();
  if (!changer) co_return;
  BallList balls = Gather(*changer, radius);
  if (balls.empty()) co_return;
  ItemColor color = BallManager::instance()->GetColorInGame();
  Vec3 origin = changer->object->Position();
  SoundBase::Instance()->PlaySound(AudioKind::ColorWave);
  Charge(*changer);
  co_await Seconds(kCharging);

  std::vector<Ref<Object>> covers;
  for (auto& ball : balls) {
    LayBare(ball);
    if (CanChange(ball)) covers.emplace_back(Cover(*ball));
  }
  Mechanics::ShowEffect(mainscript::Instance()->changeColorBallEffect, origin, kWaveSeconds);
  co_await Seconds(kCovering);

  for (auto& ball : balls) {
    if (CanChange(ball)) Mechanics::Rebuild(*ball, color);
  }
  for (auto& cover : covers) Uncover(*cover, origin);
}

void SquirtInk(const Ball& octopus, const BallList& balls, int radius) {
  if (SystemInfoManager::DeviceType() <= DeviceType::Low || !octopus.square()) return;
  Vec3 origin = octopus.object->Position();
  int squirts = 0;
  for (auto& ball : balls) {
    if (!Mechanics::Stands(ball) || !ball->square()) continue;
    if (creatorBall::Instance()->IsSquareNearByTarget(*ball->square(), *octopus.square(), radius - 1)) continue;
    CoroutineManager::StartDelayedCoroutine(squirts++ * kInkStep, [origin, way = ball->object->Position() - origin] {
      Object* ink = Mechanics::ShowEffect(GameSceneFactory::Instance()->octopusInside, origin, kInkSeconds);
      if (ink) Mechanics::PointUpAlong(*ink, way);
    });
  }
}

Routine ChangeToAnyColors(Ref<Ball> octopus, int radius) {
  while (mainscript::Instance()->turn.ischange) co_await NextFrame();
  if (!octopus) co_return;
  BallList balls = Gather(*octopus, radius);
  if (balls.empty()) co_return;
  co_await Seconds(kWaking);
  SoundBase::Instance()->PlaySound(AudioKind::OctopusInk);
  if (octopus) {
    if (Object* figure = octopus->object->Find("Octopus")) figure->Get<Skeleton>()->Play("active");
    SquirtInk(*octopus, balls, radius);
  }
  co_await Seconds(kSquirting);

  for (auto& ball : balls) {
    if (!CanChange(ball)) continue;
    Mechanics::Rebuild(*ball, BallManager::instance()->GetColorInGame());
    Mechanics::ShowEffect(GameSceneFactory::Instance()->octopusOutside, ball->object->Position(), kInkSeconds);
  }
}

std::vector<ItemColor> ColorsInPlay() {
  mainscript::Instance()->GetColorsInGame();
  std::vector<ItemColor> colors;
  for (auto& [place, color] : *mainscript::colorsDict) colors.push_back(color);
  return colors;
}

}  // namespace

void BallManager::ChangeBallsColorAround(Ball* ball, int radius, Ball*, Done done) {
  if (!ball || ball->falling) return done();
  StartRoutine(ChangeColors(ChangeToOneColor(ball, radius), std::move(done)));
}

void BallManager::ChangeBallsColorRnd(Ball* ball, int radius, Ball*, Done done) {
  if (!ball || ball->falling) return done();
  StartRoutine(ChangeColors(ChangeToAnyColors(ball, radius), std::move(done)));
}

// However a change ends, its caller hears of it and the turn goes on.
Routine BallManager::ChangeColors(Routine change, Done done) {
  ++colorChanges;
  mainscript::Instance()->turn.isChangeBallChanging = true;
  co_await std::move(change);
  Mechanics::SettleBoard();  // webs have gone with the rest
  mainscript::Instance()->turn.isChangeBallChanging = --colorChanges > 0;
  done();
}

BallList BallManager::GetRadiusChangeAbleBalls(Ball& centerBall, int radius) {
  if (!centerBall.square()) return {};
  auto cells = creatorBall::Instance()->GetSquaresAround(*centerBall.square(), radius);
  BallList balls = mainscript::Instance()->GetBallsFromSquare(cells);
  std::erase_if(balls, [](const Ref<Ball>& ball) {
    return ball->IsCueBall() || ball->isfall || BallExpend::IsBallCanNotChangeAble(*ball);
  });
  for (auto& ball : balls) {
    ball->OpenCloud();
    ball->SetAttachmentKind(nullptr);
    ball->isUnbreakable = false;
    ball->beSilenced = true;
  }
  return balls;
}

ItemColor BallManager::GetColorInGame() {
  std::vector<ItemColor> colors = ColorsInPlay();
  return colors.empty() ? ItemColor::BLUE : chance.Pick(colors);
}

ItemColor BallManager::GetDiffrentColorInGame(ItemColor defaultColor) {
  std::vector<ItemColor> colors = ColorsInPlay();
  std::erase(colors, defaultColor);
  return colors.empty() ? defaultColor : chance.Pick(colors);
}
