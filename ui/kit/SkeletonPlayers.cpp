#include "ui/kit/SkeletonPlayers.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"

namespace {
// Without one it throws, and the call that needed it ends.
Skeleton& Figure(const Component& component) { return *Ref<Skeleton>(component.object->Get<Skeleton>()); }
}  // namespace

void SkeletonAnimationSerial::Wake() {
  Figure(*this).completed.Add(this, [this](TrackEntry& entry) {
    if (entry.loops || flag >= needActiveSerial.size()) return;
    if (++flag == needActiveSerial.size() && needLoop) flag = 0;
    Next();
  });
}

void SkeletonAnimationSerial::OnEnable() { Next(); }

void SkeletonAnimationSerial::Next() {
  if (flag >= needActiveSerial.size()) return;
  bool isLast = flag + 1 == needActiveSerial.size();
  Figure(*this).Play(needActiveSerial[flag], isLast && lastLoop);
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
