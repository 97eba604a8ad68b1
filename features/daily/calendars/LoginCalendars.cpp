#include "features/daily/calendars/LoginCalendars.h"

#include "ads/RewardedVideo.h"
#include "economy/Rewards.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/ui/Image.h"
#include "features/daily/DailyGifts.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MenuHub.h"

using enum TotalItemType;

namespace {

constexpr double kShines = 0.5;  // seconds

int LoginDayNow() { return LoginJson::Instance().ContinuousLoginDay(); }
bool IsClaimed() { return LoginJson::Instance().isPrizeClaimed(); }

}  // namespace

void LoginCalendar::Show(Action closed) {
  SetCallback(std::move(closed));
  object->SetActive(true);
}

void LoginCalendar::OnEnable() {
  LoginJson::Instance().Init();
  claim->SetActive(!IsClaimed());
  ShowDay(IsClaimed());
}

void LoginCalendar::GetReward() {
  if (IsClaimed()) return;
  PanelMotion::Close(*object);
  ItemPackage prize = PrizeOf(LoginDayNow());
  auto close = [self = Ref(this)] {
    if (self) self->OnClose();
  };
  Rewards::Give(prize, DailyGifts::ClaimLoginPrize, {.source = "Daily", .quickGet = QuickGet(), .done = close});
  if (MainMenu* menu = MainMenu::Instance()) menu->HideDailyRewardRemindImg();
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
}

// ----- seven days

void DailyReward::SetLook(const Asset<Sprite>& look) {
  object->Get<Image>()->sprite = look;
  dayImage->SetActive(&look != &collectedSprite);
  dayImageCollected->SetActive(&look == &collectedSprite);
  tick->SetActive(&look == &todaySprite);
}

void DailyRewardManagerNew::OnStart() {
  int today = LoginDayNow() - 1;
  for (int day = 0; day < today; ++day) dailyRewards.at(day)->SetAlreadyLoginUI();
  if (IsClaimed()) return;
  dailyRewards.at(today)->SetTodayLoginUI();
  ShineMark->SetPosition(dailyRewards[today]->object->Position());
}

void DailyRewardManagerNew::ShowDay(bool isClaimed) {
  if (isClaimed) dailyRewards.at(LoginDayNow() - 1)->SetAlreadyLoginUI();
}

void DailyRewardManagerNew::GetRewardOnClick() {
  ShineMark->SetActive(true);
  CallAfter("reward", kShines, [this] { GetReward(); });
}

void DailyRewardManagerNew::OnClose() {
  MenuHub::ShowColumns();
  LoginCalendar::OnClose();
}

ItemPackage DailyRewardManagerNew::PrizeOf(int day) const {
  if (day == 1) return ItemPackage{{Life, 1}};
  if (day == 2) return ItemPackage{{InfiniteLife, 30}};
  if (day == 3) return ItemPackage{{ElfBoost, 1}, {Life, 2}};
  if (day == 4) return ItemPackage{{InfiniteLife, 60}};
  if (day == 5) return ItemPackage{{MoreMovesBoost, 1}, {Life, 3}};
  if (day == 6) return ItemPackage{{InfiniteLife, 120}};
  return ItemPackage{{Random::Pick(ItemPackage::PropTypes), 1}, {Coin, 100}};
}

// ----- five days

void DailyRewardManager::OnStart() {
  ShowNumber();
  for (int day = 1; day <= std::ssize(DayTextUI); ++day) {
    DayTextUI[day - 1]->SetActive(day == LoginDayNow());
    AlreadyUI.at(day - 1)->SetActive(day < LoginDayNow());
    Rewards.at(day - 1)->SetActive(day == LoginDayNow());
  }
}

// An advert is offered only where it doubles something.
void DailyRewardManager::ShowDay(bool isClaimed) {
  video->SetActive(!isClaimed && PrizeOf(LoginDayNow()).Contains(InfiniteLife));
}

void DailyRewardManager::ShowNumber() {
  DayText->SetParameter("DAY_NUMBER", Str(LoginDayNow()));
  if (isDouble) SoundBase::Instance()->PlaySound(AudioKind::NumberIncrease);
}

void DailyRewardManager::UpdateDoublePrize() {
  isDouble = true;
  ShowNumber();
}

void DailyRewardManager::GetPrizeByLogin(RewardedVideo* button) {
  if (*Instance) (*Instance)->UpdateDoublePrize();
  if (button) button->object->SetActive(false);
}

void DailyRewardManager::GetPrizebydaily() {
  isDouble = true;
  video->SetActive(false);
}

ItemPackage DailyRewardManager::PrizeOf(int day) const {
  int times = isDouble ? 2 : 1;
  if (day == 2) return ItemPackage{{InfiniteLife, 600 * times}};
  if (day == 3) return ItemPackage{{ElfBoost, 1}};
  if (day == 4) return ItemPackage{{InfiniteLife, 1200 * times}};
  if (day == 5) return ItemPackage{{InfiniteLife, 1800 * times}, {BombBallBoost, 1}, {MoreMovesBoost, 1}};
  return {};
}
