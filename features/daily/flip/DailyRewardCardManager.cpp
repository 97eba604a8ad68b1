#include "features/daily/flip/DailyRewardCardManager.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/core/Log.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "features/daily/DailyGifts.h"
#include "features/daily/flip/DailyRewardCard.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

// One card of each lies on the table, by their places in the template.
const std::vector<std::vector<int>> kPools{{2, 8}, {1, 5, 6, 7}, {0, 3, 4}};
constexpr int kJournalId = 3, kBoughtFlips = 2;

// Seconds.
constexpr double kDarkFor = 1.5, kPayoutAfter = 2, kFirstBoughtFlip = 0.9, kBetweenBoughtFlips = 1.2;
constexpr double kBetweenReveals = 0.1, kRests = 0.6, kRevealsStay = 1.4, kFades = 0.4, kFliesAfter = 0.1;
constexpr double kBoughtFlipSpeed = 1.4;

}  // namespace

void DailyRewardCardManager::Show() {
  if (state != State::New) return;
  std::vector<Vec3> places, angles;
  for (const auto& card : cards) {
    places.push_back(card->object->LocalPosition());
    angles.push_back(card->object->LocalAngles());
  }
  Draw();
  Guarded("DailyRewardCardManager.InitStartAndFly", [&] { InitStartAndFly(places, angles); });
  state = State::Dealt;
  AlterflipNum(0);
}

void DailyRewardCardManager::Draw() {
  std::vector<Ref<DailyRewardCard>> drawn;
  for (const std::vector<int>& pool : kPools) drawn.push_back(cards.at(Random::Pick(pool)));
  Random::Shuffle(drawn);
  for (const auto& card : std::exchange(cards, drawn)) {
    if (!std::ranges::count(drawn, card)) DestroyNow(card->object);
  }
}

bool DailyRewardCardManager::IsCanflip() {
  if (flipNum < 1) return false;
  AlterflipNum(-1);
  return true;
}

void DailyRewardCardManager::AlterflipNum(int num) {
  flipNum += num;
  tips->SetParameter("Num", Str(flipNum));
  tips->object->SetActive(flipNum > 0);
  for (const auto& card : cards) card->object->Get<Button>()->interactive = flipNum > 0 && !hasPayed;
  if (num > 0) StartRoutine(PulseNumber());
  if (flipNum > 0) {
    CloseBtn->SetActive(false);
    claimText->SetActive(false);
  } else if (state == State::Dealt) {
    state = State::Offered;
    StartRoutine(FirstFlipOver());
  } else {
    CallAfter("payout", kPayoutAfter, [this] { OnCloseBtnClick(); });
  }
}

void DailyRewardCardManager::PutOff() {
  MenuHub::SetBlurOff(0);
  Destroy(object);
}

void DailyRewardCardManager::TakeReward(DailyRewardCard& card) {
  laterButton->SetActive(false);
  KeepWon();
  frontBlack->object->SetAsLastSibling();
  card.object->SetAsLastSibling();
  usingBlackImg = !hasPayed;
  CallAfter("dark", kDarkFor, [this] { usingBlackImg = false; });
}

void DailyRewardCardManager::KeepWon() {
  Preferences::Together together;
  RetrieveManager& journal = RetrieveManager::Instance();
  if (tempData.packageId == kJournalId) {
    journal.ComfirmItems(tempData);
  } else {
    DailyGifts::ClaimLoginPrize();  // with the first card only: a later one may fall on the next day
  }
  tempData = {};
  tempData.packageId = kJournalId;
  int unused = hasPayed ? kBoughtFlips : flipNum;
  for (const auto& card : cards) {
    if (card->IsWon() || unused-- > 0) tempData.AddItem(card->rewardType, card->rewardNum);
  }
  journal.RecordItems(tempData);
}

// ----- more flips

void DailyRewardCardManager::AdsflipSuccess() {
  AlterflipNum(1);
  KeepWon();
  ButtonOut();
}

void DailyRewardCardManager::OnBuyMoreflipClick() {
  auto isThere = [self = Ref(this)] { return static_cast<bool>(self); };
  auto comeBack = [content = content] {
    if (content) content->object->SetActive(true);
  };
  if (InitScript::Gems() < kPrice) content->object->SetActive(false);  // the shop opens
  InitScript::Instance()->TrySpendGems(
      kPrice, [this] { ForceBuyActive(); }, isThere, comeBack);
}

void DailyRewardCardManager::ForceBuyActive() {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Spend,
                                           {"Num", kPrice, "Source", "DailyMoreFlip"});
  FirebaseInit::RecordEventSpendVirtualCurrency("BuyMoreDailyflip", kPrice, "COIN");
  hold.emplace();
  hasPayed = true;
  KeepWon();
  AlterflipNum(kBoughtFlips);
  ButtonOut();
  StartRoutine(FlipTheRest());
}

Routine DailyRewardCardManager::FlipTheRest() {
  double wait = kFirstBoughtFlip;
  for (Ref<DailyRewardCard> card : cards) {
    if (card->Hasflip()) continue;
    co_await Seconds(std::exchange(wait, kBetweenBoughtFlips));
    card->card->speed = kBoughtFlipSpeed;
    card->OnClick();
  }
}

// ----- the payout

void DailyRewardCardManager::OnCloseBtnClick() {
  if (std::exchange(state, State::Paying) == State::Paying) return;
  hold.emplace();
  CloseBtn->SetActive(false);
  ButtonOut();
  StartRoutine(AllCardFlipAndGetReward());
}

Routine DailyRewardCardManager::RevealTheRest() {
  for (Ref<DailyRewardCard> card : cards) {
    if (card->Hasflip()) continue;
    co_await Seconds(kBetweenReveals);
    if (!card->Hasflip()) card->FlipToShow();
  }
}

Routine DailyRewardCardManager::AllCardFlipAndGetReward() {
  co_await RevealTheRest();
  co_await Seconds(kRests + (hasPayed ? 0 : kRevealsStay));
  MenuHub::SetBlurOff(0);
  ItemObjects flying = GatherRewards();
  backBlack->receivesTouches = false;  // it stays until all has arrived, and PLAY can be seen and tapped by then
  FadeTo(backBlack.Get(), 0, kFades);
  co_await FadeTo(content.Get(), 0, kFades);
  content->object->SetActive(false);
  co_await Seconds(kFliesAfter);

  auto finish = [self = Ref(this)] {
    if (self) Destroy(self->object);
  };
  MenuShop::Instance()->RewardPanel().RewardItemsHandle(Rewards::Credit(tempData).items, flying, 0, finish);
}

void DailyRewardCardManager::Frame() {
  if (tryGetAds) PlaceOffers();
  if (state != State::Paying) Darken();
}
