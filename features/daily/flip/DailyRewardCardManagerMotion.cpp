#include <algorithm>

#include "ads/AdsSDKManager.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "features/daily/DailySounds.h"
#include "features/daily/flip/DailyRewardCard.h"
#include "features/daily/flip/DailyRewardCardManager.h"
#include "foundation/sound/SoundBase.h"
#include "map/LevelsMap.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

// Design pixels.
constexpr double kTitleDrop = 300, kBelowScreen = -1600, kBesideScreen = 1200;
constexpr double kCardOvershoot = 40, kCardRebound = 60, kTipsOvershoot = 18, kTipsRebound = 27;

// Seconds.
constexpr double kTitleAfter = 0.3, kTitleFalls = 0.3, kCardsAfter = 0.5, kBetweenCards = 0.063, kCardFlies = 0.4;
constexpr double kTipsAfter = 1.3, kTipsFly = 0.16, kBounce = 0.1, kNumberRests = 0.1;
constexpr double kRevealAfter = 1.6;
constexpr double kOfferAfter = 0.3, kOfferGrows = 0.4, kButtonsLeaveAfter = 0.1, kButtonsLeave = 0.3;

constexpr double kShade = 0.8;                        // how dark each of the two layers can be
constexpr double kDarkensBy = 10, kBrightensBy = 12;  // a second
constexpr double kRewardScale = 1.1;

// Of the number of flips, frame by frame.
constexpr int kSwelling[] = {52, 68, 84, 90, 95, 99, 102, 104}, kLargest[] = {105, 106};
constexpr int kShrinking[] = {98, 90, 84, 78, 72, 66, 60, 52};

void FlyIn(Object* object, Vec3 place, double after, double seconds, double overshoot, double rebound) {
  Vec3 start{0, kBelowScreen, 0};
  Vec3 way = (place - start) / std::hypot(place.x, place.y - start.y);
  object->SetLocalPosition(start);
  Sequence(object)
      .Wait(after)
      .Append(MoveLocalTo(object, place + way * overshoot, seconds).SetEase(Ease::OutSine))
      .Append(MoveLocalTo(object, place - way * rebound, kBounce))
      .Append(MoveLocalTo(object, place, kBounce));
}

void Grow(Object& button) {
  button.SetActive(true);
  button.SetLocalScale(0);
  ScaleTo(&button, 1, kOfferGrows).SetEase(Ease::OutBack);
}

void Leave(Object* button, Vec3 by) {
  button->Get<Button>()->interactive = false;
  MoveLocalTo(button, button->LocalPosition() + by, kButtonsLeave)
      .SetEase(Ease::InBack)
      .SetDelay(kButtonsLeaveAfter)
      .OnDone(button, [button] { button->SetActive(false); });
}

}  // namespace

void DailyRewardCardManager::InitStartAndFly(const std::vector<Vec3>& places, const std::vector<Vec3>& angles) {
  Vec3 home = title->LocalPosition();
  title->SetLocalPosition(home + Vec3(0, kTitleDrop, 0));
  MoveLocalTo(title.Get(), home, kTitleFalls).SetEase(Ease::OutBack).SetDelay(kTitleAfter);
  CallAfter("deal", kCardsAfter, [] { SoundBase::Instance()->PlaySound(DailySounds::kDeal); });
  for (size_t i = 0; i < cards.size(); ++i) {
    cards[i]->object->SetActive(true);
    cards[i]->object->SetLocalAngles(angles[i]);
    FlyIn(cards[i]->object, places[i], kCardsAfter + kBetweenCards * i, kCardFlies, kCardOvershoot, kCardRebound);
  }
  FlyIn(tips->object, tips->object->LocalPosition(), kTipsAfter, kTipsFly, kTipsOvershoot, kTipsRebound);
}

Routine DailyRewardCardManager::PulseNumber() {
  for (int size : kSwelling) {
    tips->SetParameter("Size", Str(size));
    co_await NextFrame();
  }
  for (int size : kLargest) {
    tips->SetParameter("Size", Str(size));
    co_await Seconds(kNumberRests);
  }
  for (int size : kShrinking) {
    co_await NextFrame();
    tips->SetParameter("Size", Str(size));
  }
}

Routine DailyRewardCardManager::FirstFlipOver() {
  CloseBtn->SetActive(true);
  co_await Seconds(kOfferAfter);
  claimText->SetActive(true);
  if (state != State::Offered) co_return;
  if (LevelsMap::Instance()->openChapterNum == 1) {  // nothing is sold, so nothing stays hidden
    co_await Seconds(kRevealAfter);
    co_await RevealTheRest();
    co_return;
  }
  buyButtonX = buyButton->LocalPosition().x;
  Grow(*buyButton);
  PlaceOffers();
}

// The coins' button stands in the middle until there is an advert.
void DailyRewardCardManager::PlaceOffers() {
  tryGetAds = !AdsSDKManager::IsRewardedVideoLoaded(RewardType::GetFreeflip);
  buyButton->SetLocalPosition({tryGetAds ? 0 : buyButtonX, buyButton->LocalPosition().y, 0});
  if (!tryGetAds) Grow(*adsButton);
}

void DailyRewardCardManager::ButtonOut() {
  tryGetAds = false;
  Leave(buyButton.Get(), adsButton->Active() ? Vec3(-kBesideScreen, 0, 0) : Vec3(0, kBelowScreen, 0));
  Leave(adsButton.Get(), {kBesideScreen, 0, 0});
}

// What the front layer takes on, the back one gives up, so that the map behind both stays as dark as it was.
void DailyRewardCardManager::Darken() {
  double rate = usingBlackImg ? kDarkensBy : kBrightensBy;
  upblack = std::lerp(upblack, usingBlackImg ? 1.0 : 0.0, std::min(1.0, Time::Delta() * rate));
  backBlack->alpha = (1 - upblack) / (1 - upblack * kShade);
  frontBlack->alpha = upblack;
}

ItemObjects DailyRewardCardManager::GatherRewards() {
  ItemObjects gathered;
  int count = tempData.GetItemCount();
  size_t place = count == 1 ? 3 : count == 2 ? 0 : 2;
  for (const auto& card : cards) {
    if (!card->IsWon() || gathered.contains(card->rewardType)) continue;
    Object* copy = Instantiate(card->followPanel->iconImage->object, formerPanel.Get(), Place::KeepWorld);
    copy->SetLocalScale(kRewardScale);
    copy->SetLocalAngles({});
    Instantiate(ballEffect.Get(), copy)->SetActive(true);
    Vec2 target = linePositions.at(place++);
    MoveLocalTo(copy, {target.x, target.y, 0}, kOfferGrows);
    gathered[card->rewardType] = copy;
  }
  return gathered;
}
