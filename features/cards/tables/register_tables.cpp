/*
 * Registers the two card tables and a check that compares them with each other: sets need nine
 * cards, a known colour and cards that exist.
 */
#include <set>

#include "content/tables/TableCheck.h"
#include "features/cards/tables/CardTables.h"

using namespace Orbis::Config;

namespace {

void CheckCards(TableCheck& check) {
  check.ExpectNumbered<CardSetTemplateManager>(1);
  // Gathered first, so that the cards of a set can be looked up by id below.
  std::set<int> cards;
  for (const Card& card : CardTemplateManager::Instance().GetData()) cards.insert(card.cardId);
  for (const CardSet& set : CardSetTemplateManager::Instance().GetData()) {
    check.Expect<CardSetTemplate>(set.cardIds.size() == 9, set.id, "Cardss", set.cardIds.size(), "nine");
    // DEFAULT stands for a colour text that wasn't recognised.
    check.Expect<CardSetTemplate>(set.backColor != NormalColor::DEFAULT, set.id, "CardColor", "no known colour", "one");
    for (int card : set.cardIds)
      check.Expect<CardSetTemplate>(cards.contains(card), set.id, "Cardss", card, "a card of the table");
  }
}

}  // namespace

void RegisterCardsTables() {
  Tables::Add<CardTemplateManager, CardSetTemplateManager>();
  Tables::AddCheck("cards", CheckCards);
}
