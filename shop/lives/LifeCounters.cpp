#include "shop/lives/LifeCounters.h"

#include <cmath>

#include "economy/InitScript.h"
#include "economy/TopLife.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "foundation/data/DateTimeHelper.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr double kLookEvery = 0.2;  // real seconds

void Copy(const Text& from, Text& to) {
  to.content = from.content;
  to.font = from.font;
}

}  // namespace

void TopLife::BuyLifeShop() {
  if (canActive) MenuManager::Instance()->OnLifeShopClick();
}

void LIFESAddCounter::Wake() {
  InitScript::Instance()->changeUnlimitedLifeTimeAction.Add(this, [this] { ShowText(); });
}

void LIFESAddCounter::Frame() {
  if (Time::RealNow() - shownAt >= kLookEvery) ShowText();
}

void LIFESAddCounter::ShowText() {
  shownAt = Time::RealNow();
  UnLimitedLifeTimer = InitScript::GetUnlimitedLifeTime();
  if (UnLimitedLifeTimer > 0) {
    IsFull(false);
    countText->content = DateTimeHelper::TimeFormatHourMinuteSecond(static_cast<int>(std::ceil(UnLimitedLifeTimer)));
  } else if (InitScript::allowLifeTextRenew || countText->content.empty()) {
    TimeCount();
    isFull = InitScript::Lifes() >= InitScript::CapOfLife();
    IsFull(isFull);
    TimeSpan left = TimeSpan::FromSeconds(RestLifeTimer);
    countText->content = left.TotalHours() < 1 ? DateTimeHelper::TimeFormatMinuteSecond(left)
                                               : DateTimeHelper::TimeFormatHourMinuteSecond(left);
  }
}

// Lives that are short without a running clock, as after a restore, get one at once, and the clock with it.
void LIFESAddCounter::TimeCount() {
  RestLifeTimer = InitScript::GetRestLifeTime();
  if (RestLifeTimer > 0 || InitScript::Lifes() >= InitScript::CapOfLife()) return;
  Preferences::Together together;
  InitScript::AddLife(1);
  InitScript::ResetLifeTime();
  RestLifeTimer = InitScript::TotalTimeForRestLife;
}

void LIFESAddCounter::IsFull(bool value) {
  fullText->SetActive(value);
  countText->object->SetActive(!value);
}

void LifeChanger::OnEnable() {
  if (int lives = before.Take()) lifeLabel->content = Str(lives);
}

void LifeChanger::Frame() {
  if (!lifesAddCounter) return;
  bool isUnlimited = lifesAddCounter->UnLimitedLifeTimer > 0;
  InfinityImage->SetActive(isUnlimited);
  NormalImage->SetActive(!isUnlimited);
  if (!isFouceSet) SetActive(AddLifeButton, !isUnlimited && TopLife::canActive);
  if (isUnlimited) {
    lifeLabel->content.clear();
  } else if (InitScript::allowLifeTextRenew) {
    lifeLabel->content = Str(InitScript::Lifes());
  }
  if (copyLifeTimerText) Copy(*lifesAddCounter->countText, *copyLifeTimerText);
}

void LifeInfoSynchronizer::LateFrame() {
  if (Text* own = object->Get<Text>(); own && lifeLabel) Copy(*lifeLabel, *own);
}
