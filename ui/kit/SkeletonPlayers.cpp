#include "ui/kit/SkeletonPlayers.h"

#include <utility>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/player/SystemInfoManager.h"

namespace {
// Without one it throws, and the call that needed it ends.
Skeleton& Figure(const Component& component) { return *Ref<Skeleton>(component.object->Get<Skeleton>()); }
}  // namespace

void SkeletonAnimationSerial::OnEnable() {
  if (!needEnableRestart) return;
  if (!std::exchange(listens, true)) {
    Figure(*this).completed.Add(this, [this](TrackEntry&) {
      if (flag >= needActiveSerial.size()) return;
      if (++flag == needActiveSerial.size() && needLoop) flag = 0;
      Next();
    });
  }
  Next();
}

void SkeletonAnimationSerial::Next() {
  if (flag < needActiveSerial.size()) Figure(*this).Play(needActiveSerial[flag]);
}

void SpineAnimationSerial::Play(size_t index) {
  if (index >= animSerial.size()) return;
  bool isLast = index + 1 == animSerial.size();
  TrackRef entry = Figure(*this).Play(animSerial[index], isLast && lastLoop);
  if (!isLast) entry->completed.Add(this, [this, index](TrackEntry&) { Play(index + 1); });
}

void SpineAnimControler::PlayMoveAnim() {
  Skeleton& figure = Figure(*this);
  figure.Play(moveAnimName);
  figure.Queue(idleAnimName, true);
}

void SpineAnimationAttach::OnStart() {
  CallAfter("Begin", Random::Float(0, static_cast<float>(maxWait)),
            [this] { Figure(*this).Play(animationName, true); });
}

void SkeletonGraphicPrefSet::OnStart() {
  std::string noted = GameInfoManager::Instance().GetGameTempData(tempInfoName, true, "");
  Skeleton& figure = Figure(*this);
  figure.StartAfresh();
  figure.Play(noted.empty() ? defaultAnimName : noted);
}

void SkeletonGraphicRenew::OnEnable() { Figure(*this).StartAfresh(); }

void ManualUpdateSkeletonGraphic::OnStart() {
  if (lowDeviceFreeze && SystemInfoManager::IsLowPerformanceMachine()) Figure(*this).speed = 0;
}
