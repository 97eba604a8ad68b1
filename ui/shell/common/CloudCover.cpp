#include "ui/shell/common/CloudCover.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Rehearsal.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/shell/MenuManager.h"

namespace {
constexpr double kClosedAtLeast = 0.2, kAfterParting = 0.2;  // seconds
}

void CloudCover::PlayCloudSpineAnim(Action finishAction, Check callBackR, bool showAnim) {
  if (!isShowCloud || callBackR) curCallBackR = std::move(callBackR);
  if (!std::exchange(isShowCloud, true)) StartRoutine(Cover(std::move(finishAction), showAnim));
}

Routine CloudCover::Cover(Action finishAction, bool showAnim) {
  co_await GetReady();
  Begin(showAnim ? 0 : kClosedAt, 1);
  if (showAnim) co_await Seconds(kClosedAt);
  SetSpeed(0);
  co_await Seconds(kClosedAtLeast);
  co_await Until([this] {
    bool isReady = true;  // also when the check throws
    if (Check check = curCallBackR) Guarded("the check of the clouds", [&] { isReady = check(); });
    return isReady;
  });
  isShowCloud = false;
  hold.reset();
  co_await Part(std::move(finishAction));
}

Routine CloudCover::GetReady() {
  hold.emplace();
  while (!Rehearsal::IsReady(*CloudSpine->object)) co_await NextFrame();
}

void CloudCover::Begin(double at, double speed) {
  hold.emplace();
  MenuManager::IsBlockSidePanelMove = false;
  CloudSpine->object->SetActive(true);
  CloudSpine->ClearTracks();
  CloudSpine->ToSetupPose();
  CloudSpine->Play("01")->time = at;
  SetSpeed(speed);
}

void CloudCover::SetSpeed(double speed) {
  CloudSpine->speed = speed;
  sky->SetActive(speed == 0);
}

void CloudCover::PartAndHide() {
  hold.reset();
  SetSpeed(kSlow);
  CloudSpine->Current()->completed.Add(this, [this](TrackEntry&) { CloudSpine->object->SetActive(false); });
}

Routine CloudCover::Part(Action finishAction) {
  SetSpeed(kSlow);
  TrackRef parting = CloudSpine->Current();
  co_await parting;
  co_await Seconds(kAfterParting);
  // Else they have begun to close again.
  if (parting == CloudSpine->Current()) {
    hold.reset();
    CloudSpine->object->SetActive(false);
  }
  DelegateX::InvokeSafely(finishAction);
}
