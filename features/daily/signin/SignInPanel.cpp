#include "features/daily/signin/SignInPanel.h"

#include <algorithm>
#include <array>

#include "ads/AdsSDKManager.h"
#include "ads/RewardedVideo.h"
#include "economy/display/MenuShop.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/text/Text.h"
#include "engine/time/FastForward.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "features/daily/DailySounds.h"
#include "features/daily/signin/SignInDataManager.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/anim/StakePackage.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

// Seconds.
constexpr double kGleam = 0.8, kTrailAfter = 0.8, kShortTrail = 0.6, kLongTrail = 0.8, kTrailStays = 0.5;
constexpr double kBarFills = 0.5, kShake = 0.7, kQuickGet = 0.5, kGuideAfter = 0.5;

constexpr int kDaysInARow = 3, kMonthDays = SignInDataManager::kMonthDays;
constexpr std::array kChestColors{5, 0, 2, 3};  // as on the bar: green, blue, red, yellow

SignInDataManager& Model() { return SignInDataManager::Get(); }
int TodaysIndex() {
  return std::clamp(Model().ClaimedDays() - (Model().IsReceived() ? 1 : 0), 0, SignInDataManager::kWeekDays - 1);
}
double MonthPart() { return static_cast<double>(Model().SignMonthDays()) / kMonthDays; }

}  // namespace

void SignInDay::Show(Look look) {
  object->Get<Image>()->sprite = look == Look::Today     ? todaySprite
                                 : look == Look::Claimed ? claimedSprite
                                                         : comingSprite;
  tick->SetActive(look == Look::Claimed);
  gleam->SetActive(look == Look::Today);
  CallAfter("gleam", kGleam, [this] { gleam->SetActive(false); });
}

void SignInPanel::OnStart() {
  if (Model().IsNeedShowMonthGuide()) StartRoutine(ShowMonthGuide());
}

void SignInPanel::ShowPanel() {
  RootObj->SetActive(true);
  ShowWeek();
  ShowMonth();
  if (month.IsOver()) month = StartRoutine(PlayMonth());
}

void SignInPanel::Frame() {
  if (showsClaimed && !Model().IsReceived()) ShowWeek();  // midnight
  m_videoClaimBtn->object->SetActive(AdsSDKManager::IsRewardedVideoLoaded(RewardType::GetFreeflip));
}

// ----- the week

void SignInPanel::ShowWeek() {
  using enum SignInDay::Look;
  showsClaimed = Model().IsReceived();
  int claimed = Model().ClaimedDays();
  for (int day = 0; day < std::ssize(WeekRewardSlot); ++day) {
    WeekRewardSlot[day]->items->InitItemSlotPanel(Model().m_SignInDatas().weekReewards.at(day).Package());
    WeekRewardSlot[day]->Show(day < claimed ? Claimed : day == claimed && !showsClaimed ? Today : Coming);
  }
  claimButtons->SetActive(!showsClaimed);
  TimerObj->SetActive(showsClaimed);
  if (!showsClaimed) return;
  countDownTimer->CountTo(Model().NextClaimTime());
}

void SignInPanel::OnClickWeekReward(bool isDouble) {
  if (!month.IsOver()) {
    SoundBase::Instance()->PlaySound(AudioKind::Present_Get);  // else the reward's panel does
    if (hurry.IsOver()) hurry = StartRoutine(ClaimAfterMonth());
    return;
  }
  auto close = [self = Ref(this)] {
    if (self) self->CloseObj();
  };
  if (!Model().ClaimWeekReward(isDouble, {.quickGet = kQuickGet, .done = close})) return Close();
  ShowWeek();
  RootObj->SetActive(false);
}

// Unless the month has a chest for him first.
Routine SignInPanel::ClaimAfterMonth() {
  co_await FastForward::Until([this] { return month.IsOver() || isChestOpen; });
  if (month.IsOver()) OnClickWeekReward(false);
}

// Not while the claim would have to wait: the advert could have been for nothing.
void SignInPanel::OnVideoClick() {
  if (month.IsOver()) m_videoClaimBtn->ShowRewardedAdsForFreeHammer();
}

void SignInPanel::OnWeekendPackageBtnClick(int day) {
  int daysAhead = day - Model().ClaimedDays();
  if (daysAhead < 0) return;
  if (Model().IsReceived()) ++daysAhead;
  if (daysAhead == 0) return OnClickWeekReward(false);
  StakePackage(WeekRewardSlot.at(day)->items->object);
  AnnotationController::Instance()->CreateAnnotationToLevel("LoginGetReward", "NUMBER", Str(daysAhead));
}

// ----- the month

void SignInPanel::ShowMonth() {
  bool isFull = Model().SignMonthDays() == kMonthDays && !Model().CurrendMonthReward();
  bool beginsAgain = isFull && Model().MonthProcessUp();
  ShowMonthPart(beginsAgain ? 0 : MonthPart());
  NowMonthDayText->content = Str("(", Model().SignMonthDays(), " / ", kMonthDays, ")");
  for (int level = 0; level < std::ssize(MonthPackageBtns); ++level) {
    bool isClaimed = (isFull && !beginsAgain) || level <= Model().ClaimedMonthLevel();
    MonthPackageBtns[level]->Child(0)->SetActive(!isClaimed);
    MonthPackageBtns[level]->Child(1)->SetActive(isClaimed);
  }
}

void SignInPanel::ShowMonthPart(double part) {
  MonthProgress->fillAmount = part;
  UIRect::Of(handle.Get())->SetAnchoredX(part * UIRect::Of(MonthProgress->object)->Size().x);
}

Routine SignInPanel::PlayMonth() {
  if (Model().MonthProcessUp()) {
    Grant missed = Model().MonthSignIn();  // saved before it is played: he may close the panel
    if (missed.items.GetItemCount() > 0) co_await OpenMonthChest(SignInDataManager::kLastPackage, missed);
    co_await FlyTrail();
    double from = MonthProgress->fillAmount;
    ShowMonth();
    ShowMonthPart(from);
    ValueTo(this, from, MonthPart(), kBarFills, [this](double part) { ShowMonthPart(part); });
  }
  co_await ClaimMonthReward();  // perhaps one of an earlier day
}

Routine SignInPanel::FlyTrail() {
  co_await Seconds(kTrailAfter);
  int today = TodaysIndex();
  Trail->SetPosition(WeekRewardSlot.at(today)->object->Position());
  Trail->SetActive(true);
  SoundBase::Instance()->PlaySound(DailySounds::kSpark);
  co_await MoveTo(Trail.Get(), handle->Position(), today < kDaysInARow ? kShortTrail : kLongTrail);
  SoundBase::Instance()->PlaySound(AudioKind::NumberIncrease);
  TrailLight->object->SetActive(true);
  TrailLight->Play();
  CallAfter("trail", kTrailStays, [this] { Trail->SetActive(false); });
}

Routine SignInPanel::ClaimMonthReward() {
  if (!Model().CurrendMonthReward()) co_return;
  int level = Model().ClaimedMonthLevel() + 1;
  MonthLightObj->SetLocalPosition(MonthPackageBtns.at(level)->LocalPosition());
  MonthLightObj->SetActive(true);
  StakePackage(MonthPackageBtns[level].Get());
  co_await Seconds(kShake);
  MonthLightObj->SetActive(false);
  co_await OpenMonthChest(level, Model().ClaimMonthReward());
}

Routine SignInPanel::OpenMonthChest(int level, Grant grant) {
  RootObj->SetActive(false);
  isChestOpen = true;
  SignInSpineChest::color.Set(kChestColors.at(level));
  MenuShop::Instance()->ShowInChest(grant, {.chestPath = "SignIn_Chest"}, [self = Ref(this)] {
    if (self) self->isChestOpen = false;
  });
  co_await Until([this] { return !isChestOpen; });
  ShowPanel();
}

void SignInPanel::OnMonthPackageBtnClick(int level) {
  UIRect::Of(monthRewardShowPanel->object)->SetAnchoredPosition(rewardPanelPos.at(level));
  monthRewardShowPanel->ShowForAWhile(Model().GetMonthRewardForLevel(level));
}

Routine SignInPanel::ShowMonthGuide() {
  co_await Seconds(kGuideAfter);
  if (!RootObj->Active()) co_return;
  Guide* guide = MenuHub::PointAt(monthWell.Get(), "The more often you play, the better rewards you'll earn!",
                                  {.okButton = true, .isRect = true});
  if (guide) guide->useSecondaryTip = true;  // above, its button would lie on the panel's title
  Model().RecordSignInGuide(SignInDataManager::kGuideDue);
}
