#include "ui/kit/SkeletonPlayers.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"

void SkeletonAnimationSerial::Wake() {
  object->Get<Skeleton>()->completed.Add(this, [this](TrackEntry& entry) {
    if (entry.loops || flag >= needActiveSerial.size()) return;
    if (++flag == needActiveSerial.size() && needLoop) flag = 0;
    Next();
  });
}

void SkeletonAnimationSerial::OnEnable() { Next(); }

void SkeletonAnimationSerial::Next() {
  if (flag >= needActiveSerial.size()) return;
  bool isLast = flag + 1 == needActiveSerial.size();
  object->Get<Skeleton>()->Play(needActiveSerial[flag], isLast && lastLoop);
}

void SpineAnimControler::PlayMoveAnim() {
  Skeleton& figure = *object->Get<Skeleton>();
  figure.Play(moveAnimName);
  figure.Queue(idleAnimName, true);
}

void SpineAnimationAttach::OnStart() {
  CallAfter("Begin", Random::Float(0, static_cast<float>(maxWait)),
            [this] { object->Get<Skeleton>()->Play(animationName, true); });
}
