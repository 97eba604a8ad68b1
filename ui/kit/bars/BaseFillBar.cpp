#include "ui/kit/bars/BaseFillBar.h"

#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/plain/CoinText.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/kit/items/IconTrail.h"

namespace {

constexpr int kFractionSteps = 1000;
constexpr double kCallbackDelay = 0.1;

float Part(int now, int max) { return max > 0 ? static_cast<float>(now) / static_cast<float>(max) : 0; }

}  // namespace

void BaseFillBar::ShowText(int now) {
  if (targetFillText) targetFillText->content = Str(CoinText(now), " / ", CoinText(maxNum));
}

void BaseFillBar::SetFillBarShow(int now, int max) {
  nowNum = now;
  maxNum = max;
  ShowText(now);
  targetFillImage->fillAmount = std::clamp(Part(now, max), 0.f, 1.f);
}

void BaseFillBar::InitFillBar(int old, int now, int max) {
  SetFillBarShow(old, max);
  targetNum = now;
}

void BaseFillBar::InitFillBar(double old, double now) {
  targetFillImage->fillAmount = static_cast<float>(Clamp01(old));
  nowNum = static_cast<int>(old * kFractionSteps);
  targetNum = static_cast<int>(now * kFractionSteps);
  maxNum = kFractionSteps;
}

// ----- in motion

void BaseFillBar::PlayBarFillAnim(Asset<Sprite> icon, int oldProgress, int nowProgress, int maxProgress, Action then) {
  if (targetIcon) {
    if (!icon) icon = targetIcon->sprite;
    targetIcon->sprite = icon;
  }
  callback = std::move(then);
  InitFillBar(oldProgress, nowProgress, maxProgress);
  StartProcess(icon, nullptr);
}

void BaseFillBar::PlayBarFillAnim(double oldProgress, double nowProgress, Action then) {
  callback = std::move(then);
  InitFillBar(oldProgress, nowProgress);
  StartProcess(nullptr, nullptr);
}

void BaseFillBar::PlayBarQuickFill(int nowProgress, Action then, Action finishCallback) {
  callback = then;
  if (nowNum >= maxNum) {
    if (then) then();
    return;
  }
  targetNum = std::min(nowProgress, maxNum);
  if (nowProgress >= maxNum) finishCallback = nullptr;
  Ref bar(this);
  CoroutineManager::StartWaitUntil([bar] { return !bar || bar->object->Active(); },
                                   [bar, finishCallback] {
                                     if (bar) bar->StartProcess(nullptr, finishCallback);
                                   });
}

void BaseFillBar::PlayContinousFillAnim(int target) {
  targetNum = target;
  SetPlaying(0);
}

void BaseFillBar::OnAnimComplete() {
  playing = false;
  // Taken first: the callback may begin the next fill, with a callback of its own.
  CallAfter("callback", kCallbackDelay, [this] {
    if (Action waiting = std::exchange(callback, nullptr)) waiting();
  });
}

void BaseFillBar::StartProcess(Asset<Sprite> icon, Action then) {
  CoroutineManager::GetInstance()->StartRoutine(UpdateProcess(targetIcon, icon, std::move(then)));
}

float BaseFillBar::GetTargetFill() const { return Part(targetNum, maxNum); }

int BaseFillBar::GetDeltaNum() const { return IconTrail::IconsFor(targetNum - nowNum); }

Routine BaseFillBar::UpdateProcess(Ref<Image> taskIcon, Asset<Sprite> icon, Action then) {
  if (flyObject && taskIcon && GetDeltaNum() > 1) co_await FlyIcons(taskIcon, icon);
  co_await BeginFilling(then);
}

Routine BaseFillBar::FlyIcons(Ref<Image> taskIcon, Asset<Sprite> icon) {
  int count = GetDeltaNum();
  flyObject->sprite = icon ? icon : taskIcon->sprite;
  Ref<Object> large = Instantiate(flyObject->object, flyObject->object->Parent());
  co_await IconTrail::Swell(large);
  auto make = [source = flyObject](int) {
    Object* copy = source ? IconTrail::CopyBehind(*source->object) : nullptr;
    return IconTrail::Copy{copy, copy};
  };
  co_await IconTrail::FlySmall(count, make, taskIcon->object->Position());
  co_await IconTrail::FlyLast(large.Get(), taskIcon->object->Position());
  Destroy(large);
}

Routine BaseFillBar::BeginFilling(Action then) {
  co_await PrepareAnim();
  SetPlaying(0);
  if (then) then();
}

void BaseFillBar::Frame() {
  if (!playing) return;
  float target = std::clamp(GetTargetFill(), 0.f, 1.f);
  float& fill = targetFillImage->fillAmount;
  if (!NearlyEqual(fill, target)) {
    fill += fillSpeed * static_cast<float>(Time::Delta());
    if (fillSpeed > 0 ? target < fill : target > fill) fill = target;
    ShowText(static_cast<int>(fill * static_cast<float>(maxNum)));
  }
  if (!NearlyEqual(fill, target)) return;
  ShowText(targetNum);
  fill = target;
  FillComplete();
}

// ----- several stages

void MultiFillBar::FillComplete() {
  if (rounds.size() < 2) return OnAnimComplete();
  rounds.erase(rounds.begin());
  playing = false;
  ShowText(maxNum);
  if (Action tell = completeNowBar) tell();
}

void MultiFillBar::FillNextBar() {
  SetFillBarShow(0, rounds.at(0));
  playing = true;
}
