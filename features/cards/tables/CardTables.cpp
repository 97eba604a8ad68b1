/*
 * Turns table rows into the cards and sets the game works with. Values are matched by position, so
 * their order must follow Card and CardSet.
 */
#include "features/cards/tables/CardTables.h"

using namespace Orbis::Config;

Card CardTemplateManager::TransferData(const CardTemplate& row) {
  // CardID goes in, not the row's own ID, because sets refer to cards by it.
  return {row.CardID, row.CardPicture, row.CardStar, static_cast<float>(row.CardWeight), row.UnlockLevel};
}

CardSet CardSetTemplateManager::TransferData(const CardSetTemplate& row) {
  return {row.ID,     ToItems(row.Rewards), CardSet::GetColor(row.CardColor), row.CardSetName, row.CardSetPicture,
          row.Cardss, row.UnlockLevel};
}
