#include "features/wheel/skins/TurntableUIPart_Normal.h"

#include <algorithm>

#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/WheelRules.h"
#include "features/wheel/skins/TitleCurve.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

constexpr int kFull = TurntableModel::kSpinsOfTheBar;
constexpr float kFillEachFrame = 0.01f;
constexpr double kTipGrows = 0.3, kTipStays = 3;  // seconds
constexpr double kHeadDrawnIn = 120;              // design pixels

int NowProgress() { return TurntableModel::Get().nowProgress.GetValue(); }

}  // namespace

void TurntableUIPart_Normal::InitFillBar(int num) {
  bool isComplete = NowProgress() >= kFull;
  spinCount = std::min(num, kFull);
  amount = static_cast<float>(spinCount) / kFull;
  bar->SetActive(true);
  ShowProgress(std::min(NowProgress(), kFull));
  chest->SetActive(!isComplete);
  complete->SetActive(isComplete);
  ani = NowProgress() < spinCount;
}

void TurntableUIPart_Normal::ShowProgress(int spins) {
  progress->content = Str(spins, "/", kFull);
  fillBar->fillAmount = static_cast<float>(spins) / kFull;
}

void TurntableUIPart_Normal::Frame() {
  if (!ani) return;
  fillBar->fillAmount += kFillEachFrame;
  if (fillBar->fillAmount < amount) return;
  ani = false;
  TurntableModel::Get().nowProgress.SetValue(spinCount);
  ShowProgress(spinCount);
  if (spinCount == kFull) PopCompleteMark();
}

void TurntableUIPart_Normal::PopCompleteMark() {
  complete->SetActive(true);
  complete->SetLocalScale(0);
  Sequence(this)
      .Append(ScaleTo(chest.Get(), 1.1, 0.05))
      .Append(ScaleTo(chest.Get(), 0, 0.1))
      .Append(ScaleTo(complete.Get(), 1, 0.1).SetEase(Ease::OutBack))
      .Call([this] {
        chest->SetActive(false);
        chest->SetLocalScale(1);
      });
}

void TurntableUIPart_Normal::ShowReward() {
  if (NowProgress() >= kFull || !rewardTip) return;
  if (rewardTip->Active()) return rewardTip->SetActive(false);
  rewardTip->SetActive(true);
  ItemPackage prize = WheelRules::GetProgressReward();
  int index = 0;
  for (ItemSlot* slot : rewardTip->GetAllBelow<ItemSlot>()) slot->QuickSet(prize.GetItem(index++));
  rewardTip->SetLocalScale(0);
  ScaleTo(rewardTip.Get(), 1, kTipGrows);
  CallAfter("hideReward", kTipStays, [this] { rewardTip->SetActive(false); });
}

void TurntableUIPart_Normal::TitleTextFollow(Skeleton& sync) {
  StartRoutine(FollowTitle(TitleCurve::Swing, sync, followTitleTextAnchore, titleText));
}

void TurntableUIPart_Normal::PrepareTransform() {
  pointer->SetEnabled(false);
  ShutDownRunningHorseLight();
  CallAfter("lamps", 0.1, [this] {
    isReadyToChange = false;
    pointer->TurnHome(0.4);
    MoveLocalYTo(pointer->object->Child(0), kHeadDrawnIn, 1.2).SetEase(Ease::OutCubic);
  });
  CallAfter("prizes", 0.4, [this] {
    FadeAreas(0.4);
    titleText->SetActive(true);
    CallAfter("title", 1, [this] { FadeTitle(*titleText, 0, 0.5); });
  });
}
