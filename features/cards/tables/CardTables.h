// The cards of the collection and the sets they make up.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "features/cards/Card.h"
#include "features/cards/CardSet.h"

namespace Orbis::Config {

// Saved collections count cards by their places: new ones go to the end.
struct CardTemplate : IGeneratorObject<CardTemplate> {
  int ID = 0;
  int CardID = 0;  // what sets, saved counts and texts call it
  std::string CardPicture;
  int CardStar = 0;
  double CardWeight = 0;
  int UnlockLevel = 0;
  FIELDS(CardTemplate, ID, CardID, CardPicture, CardStar, CardWeight, UnlockLevel)
};

class CardTemplateManager : public ConfigSingleExtend<CardTemplateManager, CardTemplate, &CardTemplate::ID> {
 public:
  static Card TransferData(const CardTemplate& row);
  std::vector<Card> GetData() const { return Each(TransferData); }
};

struct CardSetTemplate : IGeneratorObject<CardSetTemplate> {
  using Reward = ItemEntry;
  int ID = 0;
  std::string CardSetName, CardSetPicture, CardColor;
  int UnlockLevel = 0;
  std::vector<int> Cardss;
  std::vector<Reward> Rewards;
  FIELDS(CardSetTemplate, ID, CardSetName, CardSetPicture, CardColor, UnlockLevel, Cardss, Rewards)
};

class CardSetTemplateManager
    : public ConfigSingleExtend<CardSetTemplateManager, CardSetTemplate, &CardSetTemplate::ID> {
 public:
  static CardSet TransferData(const CardSetTemplate& row);
  std::vector<CardSet> GetData() const { return Each(TransferData); }
};

}  // namespace Orbis::Config
