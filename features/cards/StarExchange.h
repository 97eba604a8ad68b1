// Surplus copies buy chests, each copy for as many stars as its card has.
#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/time/DateTime.h"
#include "features/cards/Card.h"
#include "foundation/plain/ItemPackage.h"

// One of the three.
struct ExchangeChest {
  static constexpr int kCount = 3;
  int index = 0;

  int chestTargetNum() const;  // stars
  int chestLevelNum() const;
  int buyNum() const;  // coins that end its rest
  bool IsLocked() const;
  std::optional<DateTime> RestEnd() const;  // none while it doesn't rest
  void StartRest() const;
  void ActiveBuyCompleteCooldown() const;

  ItemPackage GetNowTargetReward() const;   // drawn anew, and counted
  std::vector<std::string> Ranges() const;  // how many of each it may hold, as "1~2"
  static bool IsHaveCanGetFill();           // level and stars are enough for one, whether it rests or not
};

// The copies that the player has chosen for a chest. A card goes by its place in `nowExchangeCardList`.
class StarChoice {
 public:
  using ByStars = std::array<int, Card::kMostStars>;

  explicit StarChoice(int stars = 0);

  std::vector<Card> nowExchangeCardList;
  std::map<int, int> cardChangeDic;  // copies by card id
  int targetNum = 0, nowNum = 0;     // stars
  bool isCompleteAuto = false;

  bool IsEnough() const { return nowNum >= targetNum; }
  int Chosen(int order) const;
  int Surplus(int order) const { return nowExchangeCardList.at(order).GetLocalNum() - 1; }
  void ChangeTargetCard(bool isAdd, int order, int copies);  // taking one back by hand ends the auto-fill
  void SetAutoFillOn(bool value);

  // How many of the free copies to take: the cheapest first, and never more stars than are lacking.
  static ByStars GetCardAbleCount(int deficit, ByStars free);

 private:
  void AutoFill();
  std::map<int, int> autoChangeList;  // what that has added
};
