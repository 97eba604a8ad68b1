// What comes out of one pack: stars for each place, a card of those stars, a buyer's card that he lacks; and what that
// does to the collection.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "features/cards/CardLooks.h"

class CardDraw {
 public:
  struct Drawn {
    Card card;
    bool isNew = false;  // else it has become fragments
  };

  explicit CardDraw(std::vector<CardSet> availableSets) : cardSets(std::move(availableSets)) {}

  // All of it. The pack is used up and its cards are the player's in one save.
  std::vector<Drawn> Open(const CardPackData& pack);

  // ----- its steps
  std::vector<Card> CreatCards(std::span<const int> cardsLevels);
  std::vector<Card> GetCardSetCards(int cardsLevel) const;  // with fewer stars where there is none with so many
  std::optional<Card> GetUnGetHighestLevelCard() const;
  static std::vector<Drawn> CardAchieveDataApply(std::span<const Card> cards);

 private:
  Card GetCard(const std::vector<Card>& cards) const;  // by weight; the next one for one that has come already

  std::vector<CardSet> cardSets;
  std::vector<Card> nowCards;  // drawn so far
};
