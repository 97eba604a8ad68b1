#include "features/rogue/run/RogueBoss.h"

#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "features/rogue/run/RogueSystem.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/GameComboManager.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/plan/Chance.h"
#include "level/specials/BallManager.h"

namespace {

constexpr int kHurt = 10;
constexpr double kFlight = 0.5, kEntry = 1;  // seconds
constexpr int kMiddleColumn = 6;             // from there on he comes from the right

bool IsOff(const Ref<Ball>& ball) { return !ball || !ball->Stands(); }

}  // namespace

void RogueBoss::Init(int bossId) {
  surroundEffect->SetActive(false);
  anim->object->SetActive(false);  // until he has a seat
  if (!skins.empty()) anim->skin = skins[std::clamp<int>(bossId - 1, 0, std::ssize(skins) - 1)];
  auto* row = Orbis::Config::RogueBossTemplateManager::Instance().GetRogueBossTemplate(bossId);
  RogueBossState& state = RogueSystem::Instance()->run.boss;
  state.hasCome = true;
  state.hp = state.maxHp = row ? row->Hp : kHurt;

  BallManager& bubbles = *BallManager::instance();
  bubbles.ballDestoryCheck.Add(this, [this](Ball& ball) { BossGetHitCheck(ball); });
  bubbles.ballBeginsToFall.Add(this, [this](Ball& ball) { BossGetHitCheck(ball); });
  GameComboManager::Instance()->missCombo.Add(this, [this] { Play("idle2"); });
}

void RogueBoss::Play(const char* once) {
  anim->Play(once);
  anim->Queue("idle", true);
}

// ----- his seat

bool RogueBoss::MustMove() const { return hasBeenHurt || IsOff(nowBelong); }

void RogueBoss::SitOn(Ball& ball) {
  nowBelong = &ball;
  canHitBalls = {&ball};
  canHitBalls.insert(canHitBalls.end(), ball.nearBalls.begin(), ball.nearBalls.end());
}

Routine RogueBoss::MoveToAbleBall() {
  auto seats = BallManager::instance()->GetSurroundedBalls(1, true);
  if (seats.empty()) {
    RogueSystem::Instance()->run.ActiveLineFillNeed();
    co_return;
  }
  surroundEffect->SetActive(false);
  SitOn(*chance.Pick(seats));
  Vec3 seat = nowBelong->object->Position();
  if (std::exchange(hasMoveIn, true)) {
    anim->Play("fly")->speed = 2;
    co_await MoveTo(object, seat, kFlight);
    anim->Play("idle", true);
  } else {
    anim->object->SetActive(true);
    object->SetPosition(seat);
    Play(nowBelong->Col < kMiddleColumn ? "fly_R" : "fly_L");
    co_await Seconds(kEntry);
  }
  hasBeenHurt = false;
  surroundEffect->SetActive(true);
}

// ----- blows

void RogueBoss::BossGetHitCheck(const Ball& ball) {
  // Each counts once, though it is destroyed again in its pot.
  if (std::erase(canHitBalls, Ref<Ball>(const_cast<Ball&>(ball))) == 0) return;
  RogueSystem& system = *RogueSystem::Instance();
  system.run.boss.hp -= kHurt;
  SoundBase::Instance()->PlaySound(AudioKind::RogueBossHurt);
  if (!std::exchange(hasBeenHurt, true)) Play("idle3");
  system.bossChanged.Raise();
}

// ----- the undo

void RogueBoss::PositionBelongSave() {
  rowTarget = nowBelong ? nowBelong->Row : -1;
  colTarget = nowBelong ? nowBelong->Col : -1;
}

void RogueBoss::PositionBelongReset() {
  canHitBalls.clear();
  nowBelong = {};
  hasBeenHurt = false;
  Square* cell = rowTarget < 0 ? nullptr : creatorBall::Instance()->GetSquare(rowTarget, colTarget);
  if (!cell || !cell->Busy()) return;
  SitOn(*cell->Busy());
  object->SetPosition(cell->object->Position());
}
