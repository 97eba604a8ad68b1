#include "features/passes/screens/PassHeader.h"

#include <algorithm>
#include <numeric>

#include "activities/frame/ActivityManager.h"
#include "engine/core/WhileThere.h"
#include "engine/ui/Image.h"
#include "features/passes/track/PassTrack.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/PlayMode.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemFlights.h"

namespace {

constexpr double kPerPoint = 0.2, kBeforeFilling = 0.8, kBeforePunch = 0.1, kBetweenRounds = 0.5;  // seconds
constexpr double kNumbersStay = 1.5;
constexpr double kPunchSize = 150;
constexpr Vec3 kPunchPlace{0, -24.8, 0};

// Not on the header itself: its routines would end whenever the map's columns are hidden.
void Run(Routine routine) { CoroutineManager::GetInstance()->StartRoutine(std::move(routine)); }

}  // namespace

void PassHeader::Show(const PassTrack& track, int state, int progress) {
  int target = track.Tier(state).targetNum;
  SetFillBarShow(state >= track.TierCount() ? target : progress, target);
}

void PassHeader::ActiveAnimBarReach(const PassTrack& track, int oldState, int oldProgress, const std::string& event) {
  oldState = std::max(oldState, 0);
  int state = track.GetState(), progress = track.GetProgress();
  bool hasMoved = oldState < state || (oldState == state && oldProgress < progress);
  if (!hasMoved || oldState >= track.TierCount() || PlayMode::IsInDungeon()) return Show(track, state, progress);
  Show(track, oldState, oldProgress);
  isWait = (*ActivityManager::ActivityItemsSynDic)[event] > 0;
  fillAnim = true;
  plate->SetActive(true);
  int nowCount = state >= track.TierCount() ? track.NowTier().targetNum : progress;
  FillBarAnim(oldProgress, oldState, track.GetAbleNowState(), nowCount, track, [this] {
    fillAnim = false;
    CallAfter("plate", kNumbersStay, [this] { plate->SetActive(false); });
    CheckRefreshButtonRemind();
  });
}

void PassHeader::FillBarAnim(int oldCount, int priState, int nowState, int nowCount, const PassTrack& track,
                             Action callBack) {
  rounds.clear();
  for (int tier = priState; tier <= nowState; ++tier) rounds.push_back(track.Tier(tier).targetNum);
  count = std::accumulate(rounds.begin(), rounds.end() - 1, nowCount - oldCount);
  completeNowBar = [this] { Run(FillRoundComplete()); };
  Run(WaitUntilCanPlay(oldCount, nowCount, std::move(callBack)));
}

void PassHeader::FlyTicketsIn(int num) {
  ActivityManager::blockToWaitList->push_back([self = Ref(this)] { return !self || !self->fillAnim; });
  ItemFlights::PlayMapIconItemJumpIn(object, keyItem->sprite, num, WhileThere(this, [this] { isWait = false; }), false);
}

Routine PassHeader::WaitUntilCanPlay(int oldCount, int nowCount, Action callBack) {
  while (isWait) co_await NextFrame();
  PlayBarFillAnim(nullptr, oldCount, nowCount, rounds.front(), callBack);
}

Routine PassHeader::PrepareAnim() { co_await Seconds(kPerPoint * std::max(count, 1) + kBeforeFilling); }

Routine PassHeader::FillRoundComplete() {
  co_await Seconds(kBeforePunch);
  SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_CHESTOPEN);
  EffectManager::Instance().PunchAnimPlayFullEffect(object, kPunchSize, kPunchPlace);
  UpdateButtonRemind();
  co_await Seconds(kBetweenRounds);
  FillNextBar();
}
