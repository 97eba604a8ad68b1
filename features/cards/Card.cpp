#include "features/cards/Card.h"

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "features/cards/CardLooks.h"

int Card::cardCoinConvert() const {
  constexpr int kFragments[kMostStars] = {2, 3, 5, 8, 10};
  return cardRareLevel >= 1 && cardRareLevel <= kMostStars ? kFragments[cardRareLevel - 1] : cardRareLevel;
}

std::string Card::NameTerm() const { return Str("Card_", cardId); }
std::string Card::CountKey(int cardId) { return Str("Card_", cardId, "_Num"); }
int Card::GetLocalNum() const { return Preferences::GetInt(CountKey(cardId)); }
void Card::SetLocalNum(int value) const { Preferences::SetInt(CountKey(cardId), value); }

void Card::SetABPictureToImage(Image& image) const { CardLooks::GetTargetCardSprite(cardId, pictureName, image); }
