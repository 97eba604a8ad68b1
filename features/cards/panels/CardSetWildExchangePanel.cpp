#include "features/cards/panels/CardSetWildExchangePanel.h"

#include "economy/Rewards.h"
#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "features/cards/CardCollection.h"
#include "features/cards/panels/CardView.h"
#include "foundation/plain/CoinText.h"
#include "ui/kit/fx/CyclePool.h"

namespace {

constexpr double kShownSeconds = 0.8;

}  // namespace

void CardSetWildExchangePanel::Init() {
  nowExchangeCardList = CardCollection::GetExchangeCardList();
  slotPool->instanceProcessAct = [this](Object& slot, int order) { InitCycleSlot(slot, order); };
  for (const Card& card : nowExchangeCardList) {
    coinTotalNum += card.cardCoinConvert() * (card.GetLocalNum() - 1);
    slotPool->FillTargetContentWithSlot(outputContent.Get());
  }
  showNumText->content = CoinText(coinTotalNum);
}

void CardSetWildExchangePanel::InitCycleSlot(Object& slot, int order) {
  const Card& card = nowExchangeCardList.at(order);
  slot.SetActive(true);
  slot.Get<CardView>()->Show(card);
  if (int surplus = card.GetLocalNum() - 1; surplus > 1) slot.Get<CardView>()->ShowCount(Str(surplus));
}

void CardSetWildExchangePanel::OnClaimClick() {
  auto takeSurplus = [this] {
    for (const Card& card : nowExchangeCardList) card.SetLocalNum(1);
  };
  if (int fragments = std::exchange(coinTotalNum, 0); fragments > 0)
    Rewards::Give({{TotalItemType::WildCardCoin, fragments}}, takeSurplus, {.quickGet = kShownSeconds});
  CloseObj();
}
