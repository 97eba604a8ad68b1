#include "features/cards/CardSet.h"

#include <algorithm>
#include <iterator>

#include "content/bundles/AssetBundleManager.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardLooks.h"

namespace {

constexpr int kCoversInFront = 12;  // so many lie in the collection's own bundle

std::string RewardKey(const CardSet& set) { return Str("CardSet_", set.setName, "_FullRewardGet"); }

}  // namespace

NormalColor CardSet::GetColor(std::string_view name) {
  auto color = FromName<NormalColor>(Uppered(name)).value_or(NormalColor::DEFAULT);
  return color == NormalColor::YELLOW ? NormalColor::DEFAULT : color;  // no set is yellow
}

const std::vector<Card>& CardSet::cards() const {
  if (cardData.empty()) cardData = CardCollection::GetCardsSet(cardIds);
  return cardData;
}

bool CardSet::ContainsCard(const Card& card) const { return std::ranges::count(cardIds, card.cardId) > 0; }

int CardSet::GetLocalNum(int cardId) { return Preferences::GetInt(Card::CountKey(cardId)); }

CardSet::Progress CardSet::GetCollectProgress() const {
  auto owned = std::ranges::count_if(cardIds, [](int card) { return GetLocalNum(card) > 0; });
  return {static_cast<int>(owned), static_cast<int>(cardIds.size())};
}

bool CardSet::IsGetReward() const { return Preferences::GetInt(RewardKey(*this)) == 1; }
void CardSet::SetIsGetReward(bool isPaid) const { Preferences::SetInt(RewardKey(*this), isPaid); }

std::optional<Card> CardSet::GetHighestUnGetCard() const {
  std::vector<Card> missing = GetUnGetCards();
  if (missing.empty()) return {};
  return *std::ranges::max_element(missing, {}, &Card::cardRareLevel);
}

std::vector<Card> CardSet::GetUnGetCards() const {
  std::vector<Card> missing(cards().rbegin(), cards().rend());
  std::erase_if(missing, [](const Card& card) { return card.GetLocalNum() > 0; });
  return missing;
}

void CardSet::InitAllCard(std::span<const int> serial) const {
  for (size_t i = 0; i < cards().size(); ++i) cards()[i].SetLocalNum(i < serial.size() ? serial[i] : 0);
}

std::string CardSet::abSetName() const { return Str("cardsetdata_", id - 1); }
bool CardSet::HaveLocalSetData() const { return AssetBundleManager::Instance().CheckAssetPackAvailable(abSetName()); }
bool CardSet::IsUnlock() const { return CardCollection::Level() >= unlockLevel; }

std::vector<Card> CardSet::GetCardsInLevel(int star) const {
  std::vector<Card> found;
  std::ranges::copy_if(cards(), std::back_inserter(found), [star, level = CardCollection::Level()](const Card& card) {
    return card.cardRareLevel == star && card.cardUnlockLevel < level;
  });
  return found;
}

bool CardSet::SetUnlockState(Object& lock) const {
  if (IsUnlock()) return true;
  if (auto* parameters = lock.GetBelow<TextParameters>(Inactive::Include))
    parameters->Set("BEAT_LEVELS", Str(unlockLevel));
  return false;
}

void CardSet::SetEnterIcon(Image& image) const {
  if (id > kCoversInFront) return CardLooks::LoadSpriteToImage(kCoverBundle, kCoverBundle, abSetName(), image);
  CardLooks::LoadSpriteToImage(kCardBundle, "cardentrance_front", abSetName(), image);
}
