// The rules of the collection: what the player has, and what follows from it. They read the tables and the saved
// values, and need neither a map nor a panel.
#pragma once

#include <map>
#include <span>
#include <vector>

#include "features/cards/CardSet.h"
#include "foundation/plain/TotalItemType.h"

namespace CardCollection {

constexpr int kFragmentsPerWildCard = 200;

// ----- the tables, in their order
const std::vector<Card>& cardData();
const std::vector<CardSet>& cardSetData();
const CardSet* GetCardSet(int cardId);                    // null when no set holds it
std::vector<Card> GetCardsSet(std::span<const int> ids);  // an unknown id is left out

// ----- what is open
int Level();
int unLocklevel();
inline bool CheckLevelActive() { return Level() < unLocklevel(); }  // true while the collection is still locked
int CardSetDataNum();                                               // sets whose level was reached
std::vector<CardSet> GetNowAvaliableCardSets();
bool IsNeedDownload();

// ----- sets
int GetCardSetCompleteNum();
std::vector<CardSet> GetUnCompleteCardStor();  // ten at most, the fullest first
int GetMinCardReward();                        // the id of the first whose reward waits; -1 when there is none
// The lowest id among those that packs have completed since the book last looked; 0: none.
int FinishedCardId();
void SetFinishedCardId(int id);
void IsFinishedCollectCard(const Card& card);

// ----- packs that were given and haven't been opened
int UnopenedPacks(TotalItemType type);
void ChangeUnopenedPacks(TotalItemType type, int delta);

// ----- a buyer's chances of a card that he lacks
bool CanGetUnGetCard();
void ChangeGetUnGetCard(int delta);
void ClearGetUnGetCard();
void CheckGetAdditionalGetCardChance();

// ----- wild cards
int WildCards();
int Fragments();
// One save. False, and nothing changes, unless all are missing and there is a wild card for each.
bool SpendWildCards(std::span<const int> cardIds);

// ----- surplus: copies beyond the first, which only a restored record or the console brings
std::vector<Card> GetExchangeCardList();
int GetExchangeAvailableStars();
void ArrayCardChange(const std::map<int, int>& copiesById, bool isMinus);

// ----- for the console
void ConsoleInit();
void TestLessOneCards();  // every open set lacks its last two

}  // namespace CardCollection
