#include "level/specials/CubAni.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "foundation/player/SystemInfoManager.h"
#include "level/board/Ball.h"

namespace {

constexpr const char *kSit = "sit", *kGlow = "glow", *kFlyUp = "flyup";
constexpr float kShortestRest = 8, kLongestRest = 16;  // of a bat
constexpr int kIdleDraws = 10, kSitsFrom = 8;          // a dragon glows four times out of five
constexpr Vec3 kDragonSeat{-0.0055, -0.0032, 0};       // in its bubble
constexpr double kSitSeconds = 3.5, kGlowSeconds = 2;

}  // namespace

void CubAni::OnStart() {
  ani = object->Get<Skeleton>();
  manualControl = object->Get<ManualUpdateSkeletonAnimation>();
  ball = object->GetAbove<Ball>(Inactive::Include);
  if (cubType == CubType::dragon) return object->SetLocalPosition(kDragonSeat);
  if (!ani) return;
  ani->Play(ani->CurrentAnimation())->end = 0;
  ActiveManualControl(true);
}

void CubAni::ActiveManualControl(bool active) {
  if (manualControl) manualControl->ActiveSkeletonAnimation(active);
}

void CubAni::Play(std::string_view animation, bool loops) {
  if (ani) ani->Play(animation, loops);
}

bool CubAni::LeaveShell() {
  if (cubType != CubType::dragon) return false;
  for (Drawable* part : object->Parent()->GetAllBelow<Drawable>()) {
    if (part->object != object) part->SetEnabled(false);
  }
  return true;
}

void CubAni::Settle() {
  if (!ani) return;
  ani->Play(kSit)->completed.Add(this, [this](TrackEntry&) {
    if (ball && !ball->IsCueBall()) ActiveManualControl(false);
  });
}

void CubAni::OnStartSkeletonAnim(bool start) {
  StopAllRoutines();
  if (!start) return;
  if (cubType == CubType::dragon) {
    StartRoutine(Cub_idle_new());
  } else if (!SystemInfoManager::IsLowPerformanceMachine()) {
    StartRoutine(Cub_idle());
  }
}

Routine CubAni::Cub_idle() {
  while (true) {
    co_await Seconds(Random::Float(kShortestRest, kLongestRest));
    if (!ball || ball->destroyed || ani->CurrentAnimation() != kSit) co_return;
    ani->Play(kSit);
  }
}

Routine CubAni::Cub_idle_new() {
  while (ball && !ball->destroyed && !isAttached) {
    while (ani->CurrentAnimation() == kFlyUp) co_await NextFrame();
    if (ani->CurrentAnimation() != kSit && ani->CurrentAnimation() != kGlow) co_return;
    bool sits = Random::Int(0, kIdleDraws) >= kSitsFrom;
    ani->Play(sits ? kSit : kGlow);
    co_await Seconds(sits ? kSitSeconds : kGlowSeconds);
  }
}
