/*
 * Keeps things beside a bar in step with it. PopOutFillBar runs one routine that slides, fills and
 * slides again, while VerLocateFillBar turns a marker's height into a fill and reports changes of
 * step. The followers turn a picture's fill into an angle or a place, and the feeders hand over a
 * saved number or play a gain.
 */
#include "ui/kit/bars/BarParts.h"

#include <cmath>

#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/time/Awaited.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ItemFlights.h"

void PopOutFillBar::StateReset() {
  // The routine stops before its tweens are killed, so it cannot start another one after the
  // reset.
  self.Stop();
  if (!moveObject) return;
  KillTweens(moveObject.Get());
  moveObject->SetLocalPosition(startPos);
}

Routine PopOutFillBar::Show(int from, int to) {
  fillBar->SetFillBarShow(from, max);
  co_await MoveLocalTo(moveObject.Get(), startPos + Vec3(moveDelta), moveTime).SetEase(moveOutEase);
  co_await Seconds(showWaitTime);
  Awaited filled;
  fillBar->PlayBarFillAnim(nullptr, from, to, max, filled.Call());
  // The bar reports its end through filled.Call(), and the routine goes on only after that.
  co_await Until(filled);
  co_await Seconds(showAfterTime);
  // Not awaited, so the routine ends while this slide still runs; StateReset kills the tween as
  // well.
  MoveLocalTo(moveObject.Get(), moveObject->LocalPosition() - Vec3(moveDelta), moveTime).SetEase(moveBackEase);
}

// ----- upright, with steps

Vec3 VerLocateFillBar::GetTargetPosition(double fillAmount) const {
  return bottomPoint->Position() + (upPoint->Position() - bottomPoint->Position()) * fillAmount;
}

void VerLocateFillBar::UpdatePosition() {
  double bottom = bottomPoint->Position().y, height = upPoint->Position().y - bottom;
  // Points without a height between them give an empty bar instead of a division by zero.
  fillBar->fillAmount = height > 0 ? static_cast<float>(Clamp01((focusTarget->Position().y - bottom) / height)) : 0;
}

void VerLocateFillBar::Init(int deltaLevel) {
  // No fill is within the least change of -1, so the first comparison in LateFrame always passes.
  lastFillChange = -1;
  delta = std::max(deltaLevel, 0);
  UpdatePosition();
  lastFlag = 0;
  // Marks are reused: going from five steps to three destroys two, and going back makes two.
  for (; std::ssize(marks) > delta; marks.pop_back()) Destroy(marks.back());
  while (std::ssize(marks) < delta)
    marks.emplace_back(Instantiate(markOrigin.Get(), markParent.Get()))->SetActive(true);
  // Four steps put marks at 0.25, 0.5, 0.75 and 1.
  for (int k = 0; k < delta; ++k) marks[k]->SetPosition(GetTargetPosition((k + 1.0) / delta));
}

void VerLocateFillBar::LateFrame() {
  constexpr float kLeastChange = 0.025f;
  UpdatePosition();
  float fill = fillBar->fillAmount;
  // Compares with the fill at the last step change, which steadies a marker near an edge: with
  // four steps, 0.51 reports step 2, and a slip to 0.49 is ignored.
  if (std::abs(fill - lastFillChange) < kLeastChange) return;
  int step = static_cast<int>(std::floor(fill * static_cast<float>(delta)));
  if (step == std::exchange(lastFlag, step)) return;
  lastFillChange = fill;
  if (deltaChange) deltaChange(step);
}

// ----- followers

void RoundCircleCombine::SetTargetValue(double targetNum) {
  // NaN, as from 0 divided by 0, counts as empty.
  if (std::isnan(targetNum)) targetNum = 0;
  if (fillBar) fillBar->fillAmount = static_cast<float>(Clamp01(targetNum));
  // The angle is not clamped as the fill is: 0.25 with a delta of 10 gives -100 degrees, and 1.25
  // goes past a full turn.
  if (head) head->SetLocalAngles({0, 0, -(targetNum * 360 + delta)});
}

void RoundCircleCombine::Frame() {
  if (!isLockFollow || !fillBar || fillBar->fillAmount == last) return;
  last = fillBar->fillAmount;
  SetTargetValue(last);
}

void FillBarFollowEffect::StartSynPosition() {
  effect->SetActive(true);
  isSyn = true;
  // Places the effect at once, not a frame later.
  Frame();
}

void FillBarFollowEffect::StopSynPosition() {
  isSyn = false;
  effect->SetActive(false);
}

void FillBarFollowEffect::Frame() {
  if (isSyn) effect->SetPosition(Blend(left->Position(), right->Position(), targetImage->fillAmount));
}

// ----- feeders

void FillBar_Pref_Set::OnEnable() {
  if (isAutoInit) Init();
}

void FillBar_Pref_Set::Init() {
  // The bar found is kept, so the search runs only while there is none.
  if (!fillBar) fillBar = object->GetBelow<BaseFillBar>(Inactive::Include);
  fillBar->SetFillBarShow(Preferences::GetInt(prefName), max);
}

Routine BarPrepareAnim::PrepareAnim(Asset<Sprite> icon, int num, std::function<void()> callBack) {
  flyObject->sprite = icon;
  co_await ItemFlights::PlayPrePareAnim(addNumText, flyObject, num, callBack);
}

// ----- nothing in the game calls these

void VerLocateFillBar::RelocateTarget(double fillAmount) {
  focusTarget->SetPosition({focusTarget->Position().x, GetTargetPosition(fillAmount).y, 0});
}

void PopOutFillBar::ActiveFillAnim(int from, int to) {
  // A call during a running show stops it and starts over from startPos, so two routines never
  // move the object together.
  StateReset();
  self = StartRoutine(Show(from, to));
}
