// The collection's data file, with the kinds of packs and the pictures for each colour, and the ways to its pictures.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/draw/Sprite.h"
#include "features/cards/CardSet.h"
#include "foundation/plain/TotalItemType.h"

inline const std::string kCardBundle = "cardsystem";
inline const std::string kCoverBundle = "cardentrance";  // the covers of the sets after the twelfth

struct CardPackData {
  int cardPackId = 0;  // its item's number
  int packLevel = 0;
  int cardNum = 0;
  Asset<Sprite> packIcon;
  float weight = 0;                // among the packs that levels drop
  std::vector<float> probability;  // the weights of one star, of two...
  FIELDS(CardPackData, cardPackId, packLevel, cardNum, packIcon, weight, probability)

  TotalItemType Type() const { return static_cast<TotalItemType>(cardPackId); }
  std::vector<int> GetNormalProbabilityCards() const;  // draws the stars of each card, as far as the level allows
};

// Lists go by the colour flag.
struct CardSystemUIData {
  std::vector<Asset<Sprite>> cardSetTitleSprites, cardSetBack;
  std::vector<Asset<Sprite>> cardFront;  // two for each flag; the second is golden
  std::vector<Asset<Sprite>> cardBack;   // the plain one, the rare one
  std::vector<Color> textOutlineColors;
  Asset<Sprite> cardSetCompleteBack, cardSetCompleteBar, cardSetUncompleteBar, wildCardSprite, wildCardCoinSprite;
  std::vector<CardPackData> cardPacks;
  FIELDS(CardSystemUIData, cardSetTitleSprites, cardSetBack, cardFront, cardBack, textOutlineColors,
         cardSetCompleteBack, cardSetCompleteBar, cardSetUncompleteBar, wildCardSprite, wildCardCoinSprite, cardPacks)

  const CardPackData* Pack(TotalItemType type) const;  // null when there is none
};

namespace CardLooks {

const CardSystemUIData* Data();  // null while the bundle is missing

int GetColorFlag(NormalColor color);
Color TextColor(const CardSet& set);
// None and clear for a card of no set.
Asset<Sprite> GetTargetCardBackGround(const Card& card);
Color GetTargetCardTextColor(const Card& card);

// The image is off until its picture has come, and stays so without the bundle.
void LoadSpriteToImage(const std::string& bundle, const std::string& atlas, const std::string& sprite, Image& image);
void GetTargetCardSprite(int cardId, const std::string& sprite, Image& image);

}  // namespace CardLooks
