#include "features/cards/CardLooks.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/ui/Image.h"
#include "features/cards/CardCollection.h"
#include "foundation/data/TimeNumArrayUtil.h"

namespace {

constexpr int kLastLevelOfThreeStars = 90, kLastLevelOfFourStars = 100;

Static<Asset<DataAsset<CardSystemUIData>>> loaded;

// Rows of a list are used again: a picture that comes late may no longer be the one.
struct WantedSprite : Component {
  std::string name;
};

}  // namespace

std::vector<int> CardPackData::GetNormalProbabilityCards() const {
  int level = CardCollection::Level();
  int most = level <= kLastLevelOfThreeStars ? 3 : level <= kLastLevelOfFourStars ? 4 : Card::kMostStars;
  std::vector<int> stars(cardNum);
  for (int& star : stars) star = std::min(TimeNumArrayUtil::RandomChance(probability) + 1, most);
  return stars;
}

const CardPackData* CardSystemUIData::Pack(TotalItemType type) const {
  auto found = std::ranges::find(cardPacks, type, &CardPackData::Type);
  return found == cardPacks.end() ? nullptr : &*found;
}

const CardSystemUIData* CardLooks::Data() {
  if (!*loaded)
    *loaded = AssetBundleManager::Instance().LoadAsset<DataAsset<CardSystemUIData>>(kCardBundle, "CardSystemUIData");
  return *loaded ? &(*loaded)->value : nullptr;
}

int CardLooks::GetColorFlag(NormalColor color) {
  using enum NormalColor;
  return color == BLUE ? 1 : color == GREEN ? 2 : color == VIOLET ? 3 : color == PINK ? 4 : 0;
}

Color CardLooks::TextColor(const CardSet& set) { return Data()->textOutlineColors.at(GetColorFlag(set.backColor)); }

Asset<Sprite> CardLooks::GetTargetCardBackGround(const Card& card) {
  const CardSet* set = CardCollection::GetCardSet(card.cardId);
  return set ? Data()->cardFront.at(2 * GetColorFlag(set->backColor) + card.IsGolden()) : nullptr;
}

Color CardLooks::GetTargetCardTextColor(const Card& card) {
  const CardSet* set = CardCollection::GetCardSet(card.cardId);
  return set ? TextColor(*set) : Color(0, 0, 0, 0);
}

void CardLooks::LoadSpriteToImage(const std::string& bundle, const std::string& atlas, const std::string& sprite,
                                  Image& image) {
  Ref wanted(&image.object->GetOrAdd<WantedSprite>());
  wanted->name = sprite;
  image.SetEnabled(image.sprite && image.sprite->name == sprite);
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (image.Enabled() || !bundles.CheckAssetPackAvailable(bundle)) return;
  bundles.GetABAtlasSpriteAsync(bundle, atlas, sprite, [wanted, sprite, image = Ref(&image)](Asset<Sprite> picture) {
    if (!image || wanted->name != sprite) return;
    image->SetEnabled(true);
    image->sprite = picture;
    image->SetNativeSize();
  });
}

void CardLooks::GetTargetCardSprite(int cardId, const std::string& sprite, Image& image) {
  if (const CardSet* set = CardCollection::GetCardSet(cardId))
    LoadSpriteToImage(set->abSetName(), set->abSetName(), sprite, image);
}
