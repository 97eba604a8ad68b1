// Nine cards that belong together. What the player has of them is read from the saved values each time.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"
#include "features/cards/Card.h"
#include "foundation/plain/ItemData.h"

class Object;

ENUM(NormalColor, DEFAULT, BLUE, RED, YELLOW, GREEN, VIOLET, PINK)

struct CardSet {
  struct Progress {
    int progress = 0, max = 0;
    int Missing() const { return max - progress; }
  };

  int id = 0;  // from 1; its pictures lie in the bundle of this number less one
  std::vector<SubItemData> completeRewards{};
  NormalColor backColor = NormalColor::DEFAULT;
  std::string setName{};
  std::string enterIconName{};
  std::vector<int> cardIds{};
  int unlockLevel = 0;
  mutable std::vector<Card> cardData{};  // filled by the first call of `cards`

  static NormalColor GetColor(std::string_view name);  // "red", "violet", "green", "pink", "blue" in any case
  const std::vector<Card>& cards() const;
  bool ContainsCard(const Card& card) const;

  // ----- what the player has
  static int GetLocalNum(int cardId);
  Progress GetCollectProgress() const;
  bool isComplete() const { return GetCollectProgress().Missing() == 0; }
  bool IsGetReward() const;
  void SetIsGetReward(bool isPaid) const;
  bool CanClaim() const { return isComplete() && !IsGetReward(); }
  std::optional<Card> GetHighestUnGetCard() const;      // of equal stars the later
  std::vector<Card> GetUnGetCards() const;              // from the last to the first
  void InitAllCard(std::span<const int> serial) const;  // their counts; 0 beyond its end

  // ----- whether its cards can come
  std::string abSetName() const;
  bool HaveLocalSetData() const;
  bool IsUnlock() const;
  bool CanUse() const { return IsUnlock() && HaveLocalSetData(); }
  std::vector<Card> GetCardsInLevel(int star) const;  // those of so many stars that the player's level allows

  // ----- on its tile
  bool SetUnlockState(Object& lock) const;  // a lock that holds learns the level
  void SetEnterIcon(Image& image) const;
};
