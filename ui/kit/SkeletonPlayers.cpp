#include "ui/kit/SkeletonPlayers.h"

#include <utility>

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/player/SystemInfoManager.h"

namespace {
// Null when there is none; using that throws, and the call that needed it ends.
Ref<Skeleton> Figure(const Component& player, const Ref<Skeleton>& given = nullptr) {
  return given ? given : Ref<Skeleton>(player.object->Get<Skeleton>());
}
}  // namespace

void SkeletonAnimationSerial::OnEnable() {
  if (!needEnableRestart || !Figure(*this, skeAnimation)) return;
  if (!std::exchange(listens, true)) {
    Figure(*this, skeAnimation)->completed.Add(this, [this](TrackEntry&) {
      if (flag >= needActiveSerial.size()) return;
      if (++flag == needActiveSerial.size() && needLoop) flag = 0;
      Next();
    });
  }
  Next();
}

void SkeletonAnimationSerial::Next() {
  if (flag < needActiveSerial.size()) Figure(*this, skeAnimation)->Play(needActiveSerial[flag]);
}

void SpineAnimationSerial::Play(size_t index) {
  if (index >= animSerial.size()) return;
  bool isLast = index + 1 == animSerial.size();
  TrackRef entry = Figure(*this, skeleton)->Play(animSerial[index], isLast && lastLoop);
  if (!isLast) entry->completed.Add(this, [this, index](TrackEntry&) { Play(index + 1); });
}

void SpineAnimControler::PlayMoveAnim() {
  Skeleton& figure = *Figure(*this);
  figure.Play(moveAnimName);
  figure.Queue(idleAnimName, true);
}

void SpineAnimationAttach::OnStart() {
  CallAfter("Begin", Random::Float(0, static_cast<float>(maxWait)),
            [this] { Figure(*this, target)->Play(animationName, true); });
}

void SkeletonGraphicPrefSet::OnStart() {
  Ref<Skeleton> figure = Figure(*this, localGraphic);
  if (!figure) return;
  std::string noted = GameInfoManager::Instance().GetGameTempData(tempInfoName, true, "");
  figure->StartAfresh();
  figure->Play(noted.empty() ? defaultAnimName : noted);
}

void SkeletonGraphicRenew::OnEnable() { Figure(*this)->StartAfresh(); }

void ManualUpdateSkeletonGraphic::OnStart() {
  if (lowDeviceFreeze && SystemInfoManager::IsLowPerformanceMachine()) Figure(*this, skeletonGraphic)->speed = 0;
}
