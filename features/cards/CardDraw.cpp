#include "features/cards/CardDraw.h"

#include <algorithm>

#include "economy/InitScript.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"
#include "features/cards/CardCollection.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"

namespace {

std::vector<Card> CardsOf(std::span<const CardSet> sets, int star) {
  std::vector<Card> cards;
  for (const CardSet& set : sets) {
    for (const Card& card : set.GetCardsInLevel(star)) cards.push_back(card);
  }
  return cards;
}

}  // namespace

std::vector<CardDraw::Drawn> CardDraw::Open(const CardPackData& pack) {
  Preferences::Together save;
  CardCollection::ChangeUnopenedPacks(pack.Type(), -1);
  return CardAchieveDataApply(CreatCards(pack.GetNormalProbabilityCards()));
}

std::vector<Card> CardDraw::CreatCards(std::span<const int> cardsLevels) {
  nowCards.clear();
  for (int star : cardsLevels) nowCards.push_back(GetCard(GetCardSetCards(star)));
  if (nowCards.empty() || !CardCollection::CanGetUnGetCard()) return nowCards;

  if (std::optional<Card> lacking = GetUnGetHighestLevelCard()) {
    Random::Pick(nowCards) = *lacking;
    CardCollection::ChangeGetUnGetCard(-1);
  } else {
    CardCollection::ClearGetUnGetCard();
  }
  return nowCards;
}

std::vector<Card> CardDraw::GetCardSetCards(int cardsLevel) const {
  std::span all(cardSets);
  if (auto cards = CardsOf(all, cardsLevel); !cards.empty()) return cards;
  // The newest set stands in first.
  for (auto sets : {all.last(1), all}) {
    for (int star = cardsLevel - 1; star >= 1; --star) {
      if (auto cards = CardsOf(sets, star); !cards.empty()) return cards;
    }
  }
  for (int star = cardsLevel + 1; star <= Card::kMostStars; ++star) {
    if (auto cards = CardsOf(all, star); !cards.empty()) return cards;
  }
  return cardSets.front().cards();  // no place stays empty
}

Card CardDraw::GetCard(const std::vector<Card>& cards) const {
  std::vector<float> weights;
  for (const Card& card : cards) weights.push_back(card.cardWeight);
  size_t picked = TimeNumArrayUtil::RandomChance(weights);
  if (std::ranges::count(nowCards, cards.at(picked)) > 0) picked = (picked + 1) % cards.size();
  return cards[picked];
}

std::optional<Card> CardDraw::GetUnGetHighestLevelCard() const {
  std::optional<Card> best;
  for (const CardSet& set : cardSets) {
    std::optional<Card> card = set.GetHighestUnGetCard();
    if (!card) continue;
    if (set.GetCollectProgress().Missing() == 1) return card;
    if (!best || card->cardRareLevel > best->cardRareLevel) best = card;
  }
  return best;
}

std::vector<CardDraw::Drawn> CardDraw::CardAchieveDataApply(std::span<const Card> cards) {
  std::vector<Drawn> drawn;
  for (const Card& card : cards) {
    drawn.push_back({card, card.GetLocalNum() <= 0});
    if (drawn.back().isNew) {
      card.SetLocalNum(1);
      CardCollection::IsFinishedCollectCard(card);
    } else {
      InitScript::ChangeItemTypeNum(TotalItemType::WildCardCoin, card.cardCoinConvert());
    }
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::CARD_GET});
  }
  return drawn;
}
