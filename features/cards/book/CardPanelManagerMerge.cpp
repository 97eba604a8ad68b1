// The bar of fragments: it catches up with what packs have brought, and each time it is full there is a wild card.
#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "engine/store/Preferences.h"
#include "engine/time/Awaited.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardSounds.h"
#include "features/cards/book/CardPanelManager.h"
#include "features/cards/panels/CardRewards.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BaseFillBar.h"

using CardCollection::Fragments;

namespace {

constexpr int kFull = CardCollection::kFragmentsPerWildCard;
constexpr const char* kSettledAt = "OldWIldCardCoinNum";
constexpr double kBeforeFilling = 0.1, kBurst = 0.2, kBeforeGrant = 0.3;  // seconds

int OldWildCardCoinNum() { return std::clamp(Preferences::GetInt(kSettledAt), 0, kFull - 1); }

}  // namespace

void CardPanelManager::FillBarUpdate() {
  if (!merging.IsOver()) return;
  fillBar->SetFillBarShow(IsFragmentGuideOver() && IsIntroOver() ? OldWildCardCoinNum() : 0, kFull);
  if (Fragments() != fillBar->nowNum) merging = StartRoutine(PlayAnimation());
}

Routine CardPanelManager::PlayAnimation() {
  co_await Until([this] { return IsFragmentGuideOver() && IsAtRest(); });
  SetBusy(true);
  int coinNum = Fragments(), getNum = coinNum / kFull, start = std::min(OldWildCardCoinNum(), coinNum);
  for (int i = 0; i < getNum; ++i) {
    co_await PlayFillBarAnim(std::exchange(start, 0), kFull);
    rewardEffect->SetActive(false);
    rewardEffect->SetActive(true);
    SoundBase::Instance()->PlaySound(CardSounds::kBarFull);
    co_await Seconds(kBurst);
  }
  co_await PlayFillBarAnim(start, coinNum % kFull);
  if (getNum > 0) {
    co_await Seconds(kBeforeGrant);
    GrantWildCards(getNum);
  } else {
    Preferences::SetInt(kSettledAt, coinNum);
  }
  SetBusy(false);
}

Routine CardPanelManager::PlayFillBarAnim(int oldProgress, int nowProgress) {
  fillBar->SetFillBarShow(oldProgress, kFull);
  co_await Seconds(kBeforeFilling);
  Awaited arrived;
  fillBar->PlayBarFillAnim(nullptr, oldProgress, nowProgress, kFull, arrived.Call());
  co_await Until(arrived);
}

void CardPanelManager::GrantWildCards(int getNum) {
  auto takeFragments = [getNum] {
    InitScript::ChangeItemTypeNum(TotalItemType::WildCardCoin, -getNum * kFull);
    Preferences::SetInt(kSettledAt, Fragments());
  };
  Grant grant = Rewards::Credit({{TotalItemType::WildCard, getNum}}, takeFragments, "Card");
  for (int i = 0; i < getNum; ++i)
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Tokens_Merge_To_WildCard);
  CardRewards::ShowWildCards(grant, Later([this] {
                               ShowWildCards(CardCollection::WildCards());
                               wildCardFilpEffect->SetActive(false);
                               wildCardFilpEffect->SetActive(true);
                               StartRoutine(WildCardTutorial());
                             }));
}
