// A card of the collection. How many the player has is saved under its id.
#pragma once

#include <string>

class Image;

struct Card {
  static constexpr int kMostStars = 5;

  int cardId = 0;
  std::string pictureName{};
  int cardRareLevel = 0;    // its stars, 1 to 5
  float cardWeight = 1;     // among cards of as many stars
  int cardUnlockLevel = 0;  // drawn only above this level

  bool operator==(const Card& other) const { return cardId == other.cardId; }
  bool IsRare() const { return cardRareLevel >= 4; }
  bool IsGolden() const { return cardRareLevel == kMostStars; }
  int cardCoinConvert() const;  // the fragments that a second copy is worth
  std::string NameTerm() const;

  static std::string CountKey(int cardId);
  int GetLocalNum() const;
  void SetLocalNum(int value) const;
  void ChangeLocalNum(int delta) const { SetLocalNum(GetLocalNum() + delta); }

  void SetABPictureToImage(Image& image) const;
};
