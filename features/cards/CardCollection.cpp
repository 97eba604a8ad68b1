#include "features/cards/CardCollection.h"

#include <algorithm>
#include <climits>
#include <iterator>
#include <set>

#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "features/cards/tables/CardTables.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"

namespace {

constexpr const char* kFinishedSet = "FinishedCollectCardId";
constexpr const char* kChances = "Card_UngetCardChanceCount";
constexpr size_t kMostOfferedSets = 10;

Static<std::vector<Card>> allCards;
Static<std::vector<CardSet>> allSets;

template <class T, class Test>
std::vector<T> Those(const std::vector<T>& all, Test test) {
  std::vector<T> found;
  std::ranges::copy_if(all, std::back_inserter(found), test);
  return found;
}

std::string PacksKey(TotalItemType type) { return Str("CardSystem_Unopened_", ToName(type)); }
bool AreChancesOn() { return ConfigManager::Instance().GetValue<bool>(RemoteConfigType::IF_BUYER_GIFT_CARD); }

}  // namespace

namespace CardCollection {

const std::vector<Card>& cardData() {
  if (allCards->empty()) *allCards = Orbis::Config::CardTemplateManager::Instance().GetData();
  return *allCards;
}

const std::vector<CardSet>& cardSetData() {
  if (allSets->empty()) *allSets = Orbis::Config::CardSetTemplateManager::Instance().GetData();
  return *allSets;
}

const CardSet* GetCardSet(int cardId) {
  auto found = std::ranges::find_if(cardSetData(), [=](const CardSet& set) { return set.ContainsCard({cardId}); });
  return found == cardSetData().end() ? nullptr : &*found;
}

std::vector<Card> GetCardsSet(std::span<const int> ids) {
  std::vector<Card> cards;
  for (int id : ids) {
    if (auto card = std::ranges::find(cardData(), id, &Card::cardId); card != cardData().end()) cards.push_back(*card);
  }
  return cards;
}

// ----- what is open

int Level() { return Preferences::GetInt("NowLevel"); }

int unLocklevel() {
  return cardSetData().empty() ? INT_MAX : std::ranges::min(cardSetData(), {}, &CardSet::unlockLevel).unlockLevel;
}

int CardSetDataNum() { return static_cast<int>(std::ranges::count_if(cardSetData(), &CardSet::IsUnlock)); }
std::vector<CardSet> GetNowAvaliableCardSets() { return Those(cardSetData(), &CardSet::CanUse); }
bool IsNeedDownload() { return !std::ranges::all_of(cardSetData(), &CardSet::HaveLocalSetData); }

// ----- sets

int GetCardSetCompleteNum() {
  return static_cast<int>(std::ranges::count_if(GetNowAvaliableCardSets(), &CardSet::isComplete));
}

std::vector<CardSet> GetUnCompleteCardStor() {
  auto missing = [](const CardSet& set) { return set.GetCollectProgress().Missing(); };
  std::vector<CardSet> ranked;
  for (const CardSet& set : GetNowAvaliableCardSets()) {
    if (set.isComplete()) continue;
    auto place = std::ranges::upper_bound(ranked, missing(set), {}, missing);
    // The tenth place is only for a set that pushes another down.
    if (place != ranked.end() || ranked.size() < kMostOfferedSets - 1) ranked.insert(place, set);
    if (ranked.size() > kMostOfferedSets) ranked.pop_back();
  }
  return ranked;
}

int GetMinCardReward() {
  auto found = std::ranges::find_if(cardSetData(), &CardSet::CanClaim);
  return found == cardSetData().end() ? -1 : found->id;
}

int FinishedCardId() { return Preferences::GetInt(kFinishedSet); }
void SetFinishedCardId(int id) { Preferences::SetInt(kFinishedSet, id); }

void IsFinishedCollectCard(const Card& card) {
  const CardSet* set = GetCardSet(card.cardId);
  if (!set || !set->isComplete()) return;
  if (FinishedCardId() == 0 || FinishedCardId() > set->id) SetFinishedCardId(set->id);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::CARDSET_COLLECT});
}

// ----- packs

int UnopenedPacks(TotalItemType type) {
  constexpr int kMost = 99;  // each waits in the popup queue
  return std::clamp(Preferences::GetInt(PacksKey(type)), 0, kMost);
}

void ChangeUnopenedPacks(TotalItemType type, int delta) {
  Preferences::SetInt(PacksKey(type), Balance::Sum(UnopenedPacks(type), delta));
}

// ----- chances

bool CanGetUnGetCard() { return AreChancesOn() && Preferences::GetInt(kChances) > 0; }
void ChangeGetUnGetCard(int delta) { Preferences::SetInt(kChances, Preferences::GetInt(kChances) + delta); }
void ClearGetUnGetCard() { Preferences::Delete(kChances); }

void CheckGetAdditionalGetCardChance() {
  if (!AreChancesOn() || std::ranges::all_of(GetNowAvaliableCardSets(), &CardSet::isComplete)) return;
  Preferences::Together save;
  ChangeGetUnGetCard(1);
}

// ----- wild cards

int WildCards() { return InitScript::GetItemTypeNum(TotalItemType::WildCard); }
int Fragments() { return InitScript::GetItemTypeNum(TotalItemType::WildCardCoin); }

bool SpendWildCards(std::span<const int> cardIds) {
  int count = static_cast<int>(cardIds.size());
  std::set<int> missing;
  std::ranges::copy_if(cardIds, std::inserter(missing, missing.end()),
                       [](int id) { return GetCardSet(id) && CardSet::GetLocalNum(id) <= 0; });
  if (count == 0 || count > WildCards() || std::ssize(missing) != count) return false;

  Preferences::Together save;
  for (const Card& card : GetCardsSet(cardIds)) {
    card.SetLocalNum(1);
    if (!GetCardSet(card.cardId)->isComplete()) continue;
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::CARDSET_COLLECT});
    ClientNotifier::Instance().NotifyAll(NotifyType::CardTask_GetReward);
  }
  InitScript::ChangeItemTypeNum(TotalItemType::WildCard, -count);
  return true;
}

// ----- surplus

std::vector<Card> GetExchangeCardList() {
  return Those(cardData(), [](const Card& card) { return card.GetLocalNum() > 1; });
}

int GetExchangeAvailableStars() {
  int stars = 0;
  for (const Card& card : GetExchangeCardList()) stars += card.cardRareLevel * (card.GetLocalNum() - 1);
  return stars;
}

void ArrayCardChange(const std::map<int, int>& copiesById, bool isMinus) {
  for (auto [id, copies] : copiesById) Card{id}.ChangeLocalNum(isMinus ? -copies : copies);
}

// ----- for the console

void ConsoleInit() {
  for (const Card& card : cardData()) card.SetLocalNum(0);
}

void TestLessOneCards() {
  constexpr int kSeven[] = {1, 1, 1, 1, 1, 1, 1};
  for (int i = 0; i < CardSetDataNum(); ++i) {
    cardSetData()[i].SetIsGetReward(false);
    cardSetData()[i].InitAllCard(kSeven);
  }
}

}  // namespace CardCollection
