#include "level/board/BallExpend.h"

#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "foundation/sound/SoundBase.h"
#include "level/board/Ball.h"
#include "level/plan/BoardRules.h"

namespace {

constexpr const char* kVine = "Vine_Attach";
constexpr double kVineSpeed = 3, kVineSeconds = 0.4;
constexpr Powerups kWorthyPowers[] = {
    Powerups::WATER,         Powerups::POWERFUL_RUNE, Powerups::BOMB,
    Powerups::ADD_FIVE_STEP, Powerups::ADD_ONE_STEP,  Powerups::CHANGE_COLOR,
    Powerups::SNAIL_LEFT,    Powerups::SNAIL_RIGHT,   Powerups::FIREWORK,
};

bool IsVine(const Ref<Object>& one) { return one && one->name == kVine; }

// Taken out of the bubble's list.
Object* TakeVine(Ball& ball) {
  auto vine = std::find_if(ball.prefabList.begin(), ball.prefabList.end(), IsVine);
  if (vine == ball.prefabList.end()) return nullptr;
  Object* taken = vine->Get();
  ball.prefabList.erase(vine);
  return taken;
}

}  // namespace

bool BallExpend::IsBallObstacle(const Ball& ball) { return BoardRules::IsObstacle(ball.KindPower()); }

bool BallExpend::IsBallStrongObstacle(const Ball& ball) { return ball.KindPower() == Powerups::GEAR; }

bool BallExpend::IsBallCanNotChangeAble(const Ball& ball) {
  return IsBallObstacle(ball) || ball.KindPower() == Powerups::SQUIRREL_NEST;
}

bool BallExpend::IsBallCanNotSpawnCloud(const Ball& ball) {
  return IsBallCanNotChangeAble(ball) || ball.IsAttach(AttachmentTypes::Leaf);
}

bool BallExpend::IsBreakableClear(const Ball* ball) {
  return ball && ball->IsType(ItemTypes::Clear) && !ball->isUnbreakable;
}

bool BallExpend::IsBallExpodeAble(const Ball& ball) {
  return ball.KindPower() == Powerups::BOMB || IsBallContinueExpodeAble(ball);
}

bool BallExpend::IsBallContinueExpodeAble(const Ball& ball) {
  Powerups power = ball.KindPower();
  return power == Powerups::BLAST || power == Powerups::COUNTDOWN_BOMB || power == Powerups::SPLIT_BOMB;
}

// A count-down bomb keeps what it shows in its bubble's state.
int BallExpend::GetBallExpodeRange(const Ball& ball) {
  constexpr int usual = BoardRules::BlastRadius(Powerups::BOMB);
  return ball.KindPower() == Powerups::COUNTDOWN_BOMB ? std::max(usual, ball.ballState) : usual;
}

double BallExpend::GetDestoryEffectSize(const Ball& ball) {
  return ball.KindPower() == Powerups::COUNTDOWN_BOMB ? ball.ballState : -1;
}

bool BallExpend::IsWorthAnElf(const Ball& ball) {
  return std::ranges::count(kWorthyPowers, ball.PowerUp()) || ball.IsType(ItemTypes::Elf) ||
         ball.IsAttach(AttachmentTypes::Web);
}

bool BallExpend::IsShunnedByElves(const Ball& ball) { return ball.PowerUp() == Powerups::DEC_ONE_STEP; }

bool BallExpend::SwallowsShots(const Ball& ball) { return ball.powerUp == Powerups::BLACK_HOLE && !ball.isUnbreakable; }

bool BallExpend::IsHaveVine(const Ball& ball) {
  return ball.IsAttach(AttachmentTypes::Vine) && std::any_of(ball.prefabList.begin(), ball.prefabList.end(), IsVine);
}

bool BallExpend::IsBallAbsoluteUnBreakAble(Ball& ball, bool isDestroy) {
  if (!ball.IsAttach(AttachmentTypes::Vine)) return IsBallObstacle(ball);
  ball.SetAttachmentKind(nullptr);
  if (isDestroy) Destroy(TakeVine(ball));
  return true;
}

void BallExpend::PlayVineAttachmentKind(Ball& ball) {
  if (Object* vine = TakeVine(ball)) PlayVineAttachmentKind(ball, vine);
}

void BallExpend::PlayVineAttachmentKind(Ball& ball, Object* vine) {
  if (ball.isfall || !vine) return;
  SoundBase::Instance()->PlaySound(AudioKind::VineBallHit);
  SoundBase::Instance()->ForbidSound(AudioKind::VineBallHit, 1);
  if (auto* tendrils = vine->GetBelow<Skeleton>(Inactive::Include)) {
    tendrils->StartAfresh();
    tendrils->speed = kVineSpeed;
    tendrils->Play("active1");
  }
  if (Object* leaves = vine->Child(1)) leaves->SetActive(true);
  Destroy(vine, kVineSeconds);
}
