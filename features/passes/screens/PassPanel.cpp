#include "features/passes/screens/PassPanel.h"

#include <algorithm>
#include <optional>

#include "engine/core/WhileThere.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Input.h"
#include "features/passes/screens/PassReplay.h"
#include "features/passes/screens/PassSlot.h"
#include "features/passes/track/TierTask.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr Vec2 kPreviewFromRow{200, 185}, kBelowTheMiddle{0, -500};  // design pixels
constexpr double kTailAside = 80;
constexpr double kBetweenGuides = 0.5, kCelebration = 1.5;  // seconds
constexpr double kPunchSize = 100;

}  // namespace

void PassPanel::OpenByItself(PanelRequest page, std::function<bool()> isDue) {
  if (!isDue() || ProcessManager::Instance().GetProcessForType(page.process)) return;
  page.priority = PopupOrder::kPage;
  page.wanted = [isDue, wanted = page.wanted] { return wanted() && isDue(); };
  page.opened = [opened = page.opened](Object& panel) {
    SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
    opened(panel);
  };
  Panels::Open(std::move(page));
}

void PassPanel::InitPanel(DateTime end, bool isNoBarFillAnim) {
  PassTrack& track = Track();
  SetTopBarToState(track.GetState());
  auto [left, right] = TierTask::GetNowSeasonTaskProgress(track);
  fillBar->SetFillBarShow(std::min(left, right), right);
  SetBuyObjects();
  countDownBar->attachAction = [this] {
    countDownBar->showText->object->GetOrAdd<LocalizedText>().SetTerm("Finished");
  };
  countDownBar->CountTo(end);
  LocateSeasonNowState(track.GetState());
  if (!isNoBarFillAnim) StartRoutine(StateCompleteAnim());
  CoroutineManager::StartFrameDelayedCoroutine(this, [this] { PlayTutorial(); });
}

Routine PassPanel::StateCompleteAnim() {
  Unseen from = TakeUnseen();
  int now = Track().GetState();
  if (from.state >= now) co_return;
  std::optional<TouchHold> hold(std::in_place);
  tempOldState = from.state;
  co_await object->GetOrAdd<PassReplay>().UnlockAnimPlay(from.state, from.progress);
  tempOldState.reset();
  OnReplayed();
  hold.reset();
  if (PassSlot* row = TryGetTargetGoldenPassSlot(now)) row->StartRoutine(row->UnlockAnim());
  if (now == 1 || now == Track().RewardTiers()) BuyTutorial();
}

void PassPanel::Observe(Observers& on) { on(NotifyType::GoldPassUnlockAnim, this, &PassPanel::GreetTier); }
void PassPanel::OnEnable() { ClientNotifier::Instance().Bind(this); }

void PassPanel::GreetTier() { EffectManager::Instance().PunchAnimPlayInTarget(targetLevelIcon->Parent(), kPunchSize); }

// The back key closes it also during a replay.
void PassPanel::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  tempOldState.reset();
}

void PassPanel::SetTopBarToState(int state) {
  targetLevelText->content = Str(NumberOf(std::min(state, Track().TierCount() - 1)));
  SpriteManager::GetSpriteFormTaskTypeAsync(Track().Tier(state).target, [icon = fillBar->targetIcon](auto sprite) {
    if (icon) icon->sprite = sprite;
  });
}

double PassPanel::ScrollRange() const {
  return std::max(outputPanel->Height() - UIRect::Of(outputPanel->object->Parent())->Height(), 0.0);
}

// ----- chests

Asset<Sprite> PassPanel::GetChestBoxSprite(int tier, bool isNormal) {
  int last = static_cast<int>(setSprites.size()) - 1;
  return setSprites.at(std::clamp(Track().GetUseChestId(tier, isNormal) - firstChestId, 0, last));
}

void PassPanel::ShowChestReward(bool isGolden, int rowNumber, Vec3 rowPosition) {
  Object& preview = *rewardShowPanel->object;
  if (preview.Active()) return;
  ItemPackage items = Track().ShownReward(rowNumber - 1, !isGolden);
  double side = isGolden ? 1 : -1;
  preview.SetActive(true);
  rewardShowPanel->InitItemSlotPanel(items);
  preview.SetLocalPosition(preview.Parent()->ToLocal(rowPosition) + Vec2{side * kPreviewFromRow.x, kPreviewFromRow.y});
  rewardShowTail->SetLocalPosition({side * kTailAside, rewardShowTail->LocalPosition().y});
  StartRoutine(HidePreview());
}

Routine PassPanel::HidePreview() {
  co_await Until(&Input::PointerPressed);
  rewardShowPanel->object->SetActive(false);
}

// ----- the golden track

void PassPanel::SetBuyObjects() {
  buyButton->SetActive(!Track().IsBought());
  buyCompleteButton->SetActive(Track().IsBought());
}

Routine PassPanel::Celebrate() {
  SetBuyObjects();
  co_await NextFrame();
  SoundBase::Instance()->PlaySound(AudioKind::GOLDENPASS_UNLOCK);
  buyUnlockPanel->SetActive(true);
  co_await Seconds(kCelebration);
  buyUnlockPanel->SetActive(false);
  for (int tier = 0; tier < Track().RewardTiers(); ++tier) {
    if (PassSlot* row = TryGetTargetGoldenPassSlot(tier)) row->StartRoutine(row->PlaySlotUnlock());
  }
  OnLocksOpen();
}

// ----- guides

void PassPanel::OnTutorialButtonClick() {
  if (!isShowTutorial) ShowHelp();
}

void PassPanel::PlayTutorial() {
  if (Preferences::GetInt(guideKey) != 0) return;
  Preferences::SetInt(guideKey, 1);
  isShowTutorial = true;
  auto pointAtTrack = [this] {
    PointAt(*guideImageAreaSec, goldenTip, kBelowTheMiddle, [this] { isShowTutorial = false; }).okOnlyGoesOn = true;
  };
  PointAt(*fillBar->object->Parent(), "GoldenPass_BuyTip2", std::nullopt, [this, pointAtTrack] {
    // Under a hold: a gift that he claims meanwhile would fly below the next guide.
    CallAfter("guide", kBetweenGuides, [pointAtTrack, hold = std::make_shared<TouchHold>()] { pointAtTrack(); });
  }).okOnlyGoesOn = true;
}

void PassPanel::BuyTutorial() {
  CoroutineManager::StartWaitUntil(
      this, [this] { return !isShowTutorial; },
      [this] {
        if (!Track().IsBought()) PointAt(*buyButton, goldenTip, std::nullopt, [this] { OnBuybuttonClick(); });
      });
}

Guide& PassPanel::PointAt(Object& target, const std::string& term, std::optional<Vec2> tipsPos, Action then) {
  Guide& guide = *MenuHub::SharedGuide();
  guide.Show();
  guide.target = target;
  guide.bRect = guide.showOKBtn = true;
  guide.showTipHand = guide.finalClickIsValid = false;
  guide.tipsPos = tipsPos;
  guide.SetTipsText(term);
  guide.SetCallback(WhileThere(this, std::move(then)));
  return guide;
}
