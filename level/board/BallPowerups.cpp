// What a bubble's power does when the bubble is destroyed or a shot lands beside it.
#include "content/remote/ConfigManager.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/GameComboManager.h"
#include "level/around/GameScoreSystem.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/BombWaves.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ShakeController.h"

namespace {

constexpr double kPowerStep = 0.001;  // seconds between two of a line
constexpr int kRecolorRadius = 2;
constexpr double kShakeDelay = 0.1, kLineEffectSeconds = 1;
constexpr double kPumpkinQuiet = 0.1;  // seconds in which no second one is heard

void Play(AudioKind sound) { SoundBase::Instance()->PlaySound(sound); }

void ShowLineEffect(Vec3 place) {
  Asset<Template> line = GameSceneFactory::Instance()->LineEffect;
  if (!line) return;
  Object* effect = Instantiate(line);
  effect->SetPosition(place);
  Destroy(effect, kLineEffectSeconds);
}

void DestroyLastShot() {
  if (Ball* shot = mainscript::Instance()->shot.latestLaunchedBall.Get()) shot->destroy();
}

}  // namespace

void Ball::ExecutePowerup(Done done, Ball* touchBall) {
  if (executed) return done();
  executed = true;
  mainscript& level = *mainscript::Instance();
  BallManager& specials = *BallManager::instance();
  if (IsType(ItemTypes::Enermy)) destroy();
  if (BallExpend::IsBallExpodeAble(*this)) return ExplodeBomb(std::move(done));

  // Where the bubble is being destroyed already, another call does nothing.
  auto end = [&] {
    done();
    destroy();
  };
  // What an aim has marked is for the prop that was aimed, not for one that stands on the board.
  bool isShot = newBall || level.shot.latestLaunchedBall.Get() == this;
  switch (powerUp) {
    case Powerups::ENERGY:
      return ExplodeEnergy(std::move(done));
    case Powerups::PROP_STRAIGHT_SHOCK:
      if (!isShot) level.aim.flashballs.clear();
      level.aim.flashballs.push_back(this);
      level.destroyBallsArray(level.aim.flashballs, kPowerStep, true, nullptr, std::move(done));
      return;
    case Powerups::WATER:
      return PourWater(std::move(done), touchBall);
    case Powerups::PROP_LINE:
      return ClearLine(std::move(done));
    case Powerups::PROP_COLOR:
      if (!isShot) level.aim.propColorBalls.clear();
      level.aim.propColorBalls.push_back(this);
      level.destroyBallsArray(level.aim.propColorBalls, kPowerStep, false, nullptr, std::move(done));
      return destroy();
    case Powerups::POWERFUL_RUNE:
      Play(AudioKind::PowerfulRune);
      DestroyLastShot();
      level.PowefulRuneFly(touchBall && touchBall->ItemKind ? touchBall->ItemKind->color : ItemColor{},
                           object->Position());
      end();
      return GameScoreSystem::Instance()->FadePopupTexts();
    case Powerups::ADD_FIVE_STEP:
    case Powerups::ADD_ONE_STEP:
    case Powerups::DEC_ONE_STEP:
      specials.GiveMoves(*this);
      end();
      return GameScoreSystem::Instance()->FadePopupTexts();
    case Powerups::CHANGE_COLOR:
      return specials.ChangeBallsColorAround(this, kRecolorRadius, touchBall, std::move(done));
    case Powerups::OCTOPUS:
      return specials.ChangeBallsColorRnd(this, kRecolorRadius, touchBall, std::move(done));
    case Powerups::SNAIL_LEFT:
    case Powerups::SNAIL_RIGHT:
      Play(AudioKind::SnowBabyHit);
      end();
      return GameScoreSystem::Instance()->FadePopupTexts();
    case Powerups::PUMPKIN:
      done();
      Play(AudioKind::PUMPKIN_EXPLODE);
      SoundBase::Instance()->ForbidSound(AudioKind::PUMPKIN_EXPLODE, kPumpkinQuiet);
      return specials.PumpkinTrigger(*this);
    case Powerups::FIREWORK:
      DestroyPrefabs();
      specials.ActiveFireworkBallMissle(*this);
      destroy();
      return done();
    case Powerups::SQUIRREL_NEST:
      destroy();
      return done();
    case Powerups::APPLE:
      Play(AudioKind::Eden_AppleBall);
      done();
      if (!LevelRules::Now().IsEndless()) OpenApple();
      return destroy();
    default:
      return IfArrowBall() ? ShootArrow(std::move(done)) : done();
  }
}

void Ball::ExecutPowerupsAround(Done done) {
  ExecutePowerup([self = Ref<Ball>(this), done = std::move(done)] {
    if (!self || !self->IsType(ItemTypes::Simple)) return done();
    std::vector<Ref<Ball>> touched;
    for (auto& near : self->nearBalls) {
      if (!near || near == self || !near->Stands() || near->isUnbreakable) continue;
      if (near->ItemKind && BoardRules::GoesOffAtATouch(*near->ItemKind)) touched.push_back(near);
    }
    if (touched.empty()) return done();
    for (auto& near : touched) {
      bool closed = !near || (near->m_attachmentKind && near->isUnbreakable);  // by one before it
      if (closed) {
        done();
      } else {
        near->ExecutePowerup(done, self.Get());
      }
    }
  });
}

// ----- blasts

void Ball::ExplodeEnergy(Done done) {
  if (square()) GameComboManager::Instance()->TryCombo(square()->object->Position(), false);
  DestroyPrefabs();
  SoundBase::Instance()->PlayBlast(AudioKind::EnergyExplosion);
  if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_Use_Bloom_EnergyEffect)) {
    if (auto* bloom = Camera::Main()->object->GetBelow<CameraBloom>()) bloom->TargetTrigger(object->Position());
  }
  mainscript::Instance()->DestroyAround(*this, BoardRules::BlastRadius(powerUp), std::move(done));
}

void Ball::ExplodeBomb(Done done) {
  mainscript& level = *mainscript::Instance();
  DestroyPrefabs();
  CoroutineManager::StartDelayedCoroutine(kShakeDelay, [] { ShakeController::ShakeMainCamera(); });
  // One that was shot blows up around the bubble it hit.
  Ball* hit = level.aim.BallOnLine.Get();
  bool isShot = powerUp == Powerups::BOMB && level.shot.latestLaunchedBall.Get() == this;
  Ball& center = isShot && hit ? *hit : *this;
  if (powerUp == Powerups::SPLIT_BOMB && square()) {
    isMarkedTarget = true;
    BallManager::instance()->ActiveSpiltBomb(*square());
  }
  SoundBase::Instance()->PlayBlast(AudioKind::BombExplosion);
  level.DestroyAround(center, BallExpend::GetBallExpodeRange(*this), std::move(done));
  creatorBall::Instance()->RecycleBall(*this);
}

// ----- lines

void Ball::PourWater(Done done, Ball* touchBall) {
  Vec3 place = square() ? square()->object->Position() : object->Position();
  mainscript::Instance()->DestroyLine(*this, false, [place, done = std::move(done), touched = Ref<Ball>(touchBall)] {
    mainscript& level = *mainscript::Instance();
    if (!level.hadActiviteEffect) {
      ShowLineEffect(place);
      level.hadActiviteEffect = true;
    }
    done();
    if (level.finishEffect) level.finishEffect();  // clears the flag a second later
    if (touched) touched->destroy();
  });
}

void Ball::ClearLine(Done done) {
  mainscript& level = *mainscript::Instance();
  Ball* hit = level.aim.BallOnLine.Get();
  Square* cell = hit && hit->square() ? hit->square() : creatorBall::Instance()->GetSquare(Row - 1, Col);
  if (!cell->Busy()) cell->SetBusy(this);
  Vec3 place = cell->object->Position();
  level.DestroyLine(*cell->Busy(), false, [self = Ref<Ball>(this), place, done = std::move(done)] {
    ShowLineEffect(place);
    done();
    if (self) self->destroy();
  });
}
