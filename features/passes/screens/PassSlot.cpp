#include "features/passes/screens/PassSlot.h"

#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "features/passes/screens/PassPanel.h"
#include "features/passes/screens/PassRewardSlot.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/Lettering.h"
#include "ui/kit/Shine.h"
#include "ui/shell/common/AnnotationController.h"

using enum GoldenPassTaskState;

namespace {

constexpr double kBandsFrom = 1080, kBandsTo = 1404;                               // design pixels
constexpr double kBandsIn = 1, kBandsOut = 1.5, kLight = 1, kLinkFills = 1 / 1.5;  // seconds
constexpr double kOneSweep = 1;
constexpr double kBadgeSwells = 0.4, kBadgeRests = 1.5, kBadgeShrinks = 0.6, kUnlockedBadge = 1.55;

void SweepOnce(Object& picture) {
  Shine& shine = picture.GetOrAdd<Shine>();
  shine.every = kOneSweep;
  Destroy(&shine, kOneSweep);
}

}  // namespace

void PassSlot::InitSlot(PassPanel& owner, int tier) {
  panel = owner;
  selfNum = tier + 1;
  for (bool isNormal : {true, false}) {
    PassRewardSlot& side = Side(isNormal);
    side.ChangeRewardSlot(owner.Track().ShownReward(tier, isNormal).GetItems(),
                          owner.GetChestBoxSprite(tier, isNormal));
    side.claimButton->SetListener(this, [=, this] { GetReward(isNormal); });
    side.bg->SetListener(this, [=, this] { Press(isNormal); });
    ShowSide(side, SavedState(isNormal), false);
  }
  InitMiddleBar(SavedState(true));
}

PassRewardSlot& PassSlot::Side(bool isNormal) const { return isNormal ? *leftOriginSlot : *rightOriginSlot; }

GoldenPassTaskState PassSlot::SavedState(bool isNormal) const {
  return panel->Track().GetHasReachList(isNormal).at(Tier());
}

// ----- states

void PassSlot::ShowState(GoldenPassTaskState state, bool pops) {
  for (bool isNormal : {true, false})
    ShowSide(Side(isNormal), state == COMPLETE && SavedState(isNormal) == HAS_REACH ? HAS_REACH : state, pops);
  InitMiddleBar(state);
}

void PassSlot::ShowSide(PassRewardSlot& side, GoldenPassTaskState state, bool pops) {
  bool isLocked = &side == rightOriginSlot.Get() && !panel->Track().IsBought();
  side.SetSlotState(isLocked ? AFTER : state, isLocked, pops);
}

void PassSlot::InitMiddleBar(GoldenPassTaskState state) {
  bool isProgress = state == PROGRESS, isAhead = isProgress || state == AFTER;
  middleFill->fillAmount = isAhead ? 0 : 1;
  KillTweens(brightBg->object);
  brightBg->color.a = isProgress ? 1 : 0;
  for (Object* band : {subUpBar.Get(), subDownBar.Get()}) {
    KillTweens(band);
    band->SetLocalPosition({0, band->LocalPosition().y});
    band->SetActive(isProgress);
  }
  int number = panel->NumberOf(Tier());
  middleNumText->content = number > 0 ? Str(number) : "";
  SetActive(zeroStarIcon, number == 0);
  middleIcon->sprite = levelSprites.at(isAhead);
  KillTweens(middleIcon->object);
  middleIcon->object->SetLocalScale(1);
  Lettering& letters = *middleNumText->object->Get<Lettering>();
  letters.on = isAhead ? Palette::Dark : Palette::Cream;
  letters.Apply();
}

Routine PassSlot::StateChange(GoldenPassTaskState state, Change change) {
  if (change == Change::Left || change == Change::Entered) {
    SetBarSide(change == Change::Entered);
    co_await FadeTo(brightBg.Get(), change == Change::Entered ? 1 : 0, kLight);
  }
  if (change == Change::Left || change == Change::Passed) co_await BarFillAnim();
  ShowState(state, true);
  if (state == COMPLETE) ShowUIShiny();
}

Routine PassSlot::BarFillAnim() {
  co_await ValueTo(this, 0, 1, kLinkFills, [this](double part) {
    middleFill->fillAmount = static_cast<float>(part);
  }).SetEase(Ease::Linear);
}

Routine PassSlot::UnlockAnim() {
  Ref<Object> badge = middleIcon->object;
  SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_UNLOCK);
  co_await ScaleTo(badge.Get(), kUnlockedBadge, kBadgeSwells).SetEase(Ease::OutBack);
  ClientNotifier::Instance().NotifyAll(NotifyType::GoldPassUnlockAnim);
  co_await Seconds(kBadgeRests);
  SweepOnce(*badge);
  co_await ScaleTo(badge.Get(), 1, kBadgeShrinks).SetEase(Ease::OutSine);
}

void PassSlot::SetBarSide(bool comesIn) {
  for (auto [band, side] : {std::pair{subUpBar.Get(), -1}, {subDownBar.Get(), 1}}) {
    band->SetActive(true);
    if (comesIn) band->SetLocalPosition({side * kBandsFrom, band->LocalPosition().y});
    MoveLocalXTo(band, comesIn ? 0 : side * kBandsTo, comesIn ? kBandsIn : kBandsOut);
  }
}

Routine PassSlot::PlaySlotUnlock() {
  co_await rightOriginSlot->OpenLock();
  ShowSide(*rightOriginSlot, SavedState(false), true);
}

void PassSlot::ShowUIShiny() {
  for (bool isNormal : {true, false}) {
    if (!panel->Track().Tier(Tier()).Reward(isNormal).empty()) SweepOnce(*Side(isNormal).bg->object);
  }
}

// ----- taps

void PassSlot::GetReward(bool isNormal) {
  if (!panel->Track().CanClaim(Tier(), isNormal)) return;
  SoundBase::Instance()->PlaySound(AudioKind::Present_Get);
  Side(isNormal).PopOut(panel->Track().ReachSeasonStateReward(Tier(), isNormal), *panel->object);
  ShowSide(Side(isNormal), HAS_REACH, false);
  panel->OnClaimed();
}

void PassSlot::Press(bool isNormal) {
  PassTrack& track = panel->Track();
  if (track.CanClaim(Tier(), isNormal)) return GetReward(isNormal);
  if (!isNormal && !track.IsBought()) rightOriginSlot->ShakeLock();
  if (PressesOn(isNormal)) return;
  if (track.GetUseChestId(Tier(), isNormal) != 0) return panel->ShowChestReward(!isNormal, selfNum, object->Position());
  CallCreateAnnotation(isNormal);
}

void PassSlot::CallCreateAnnotation(bool isNormal) {
  PassTrack& track = panel->Track();
  const char* term = "GoldenPass_Ano_1";
  if (!isNormal && !track.IsBought()) {
    SoundBase::Instance()->PlaySound(AudioKind::Present_Locked);
    term = LockedNote(track.GetState() < selfNum);
  } else if (SavedState(isNormal) != HAS_REACH) {
    SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
    term = "GoldenPass_Ano_2";
  }
  AnnotationController::Instance()->CreateAnnotation(term);
}
