#include "features/cards/StarExchange.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "engine/core/Str.h"
#include "engine/text/Localization.h"
#include "engine/time/Random.h"
#include "features/cards/CardCollection.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"

using enum TotalItemType;

namespace {

using Event = FirebaseRecordManager::RecordType;

struct Content {
  TotalItemType type;
  int few, many;  // one or the other
};
struct ChestRow {
  int stars, level, skipPrice, restHours;
  std::vector<Content> contents;
};

const ChestRow& RowOf(int index) {
  static const std::array<ChestRow, ExchangeChest::kCount> rows{{
      {30, 50, 1500, 24, {{InfiniteLife, 15, 30}, {BombBallBoost, 1, 1}, {CommonPack, 1, 2}}},
      {80, 70, 2500, 48, {{InfiniteLife, 30, 45}, {WildCardBall, 1, 2}, {RarePack, 1, 2}}},
      {150,
       100,
       5000,
       72,
       {{InfiniteLife, 45, 60}, {StraightShockBalllBoost, 2, 3}, {LineEliminationBall, 2, 3}, {EpicPack, 1, 2}}},
  }};
  return rows.at(index);
}

std::string RestKey(int index) { return Str("Card_Reforge_Chest_", index); }

void CountAndReport(const char* key, Event event, int chest) {
  int count = Preferences::GetInt(key) + 1;
  Preferences::SetInt(key, count);
  FirebaseRecordManager::RecordDataByEvent(event, {"Count", count, "Type", chest + 1});
}

}  // namespace

int ExchangeChest::chestTargetNum() const { return RowOf(index).stars; }
int ExchangeChest::chestLevelNum() const { return RowOf(index).level; }
int ExchangeChest::buyNum() const { return RowOf(index).skipPrice; }
bool ExchangeChest::IsLocked() const { return CardCollection::Level() < chestLevelNum(); }

std::optional<DateTime> ExchangeChest::RestEnd() const {
  DateTime end = PlayerPrefLink<DateTime>(RestKey(index)).GetValue();
  return !IsLocked() && end > DateTimeExpend::Now() ? std::optional(end) : std::nullopt;
}

void ExchangeChest::StartRest() const {
  PlayerPrefLink<DateTime>(RestKey(index)).SetValue(DateTimeExpend::Now().AddHours(RowOf(index).restHours));
}

void ExchangeChest::ActiveBuyCompleteCooldown() const {
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", buyNum(), "Source", "CardRecastCD"});
  CountAndReport("CardRecastCDCount", Event::Card_Recast_Skip_CD, index);
  Preferences::Delete(RestKey(index));
}

ItemPackage ExchangeChest::GetNowTargetReward() const {
  CountAndReport("CardRecastCount", Event::Card_Recast, index);
  ItemPackage reward;
  for (auto [type, few, many] : RowOf(index).contents) reward.AddItem(type, Random::Int(0, 2) ? many : few);
  return reward;
}

std::vector<std::string> ExchangeChest::Ranges() const {
  std::vector<std::string> ranges;
  for (auto [type, few, many] : RowOf(index).contents) {
    std::string range = few == many ? Str("x", few) : Str(few, "~", many);
    ranges.push_back(type == InfiniteLife ? Localization::Translate("Unit_Minutes", {{"NUMBER", range}}) : range);
  }
  return ranges;
}

bool ExchangeChest::IsHaveCanGetFill() {
  int stars = CardCollection::GetExchangeAvailableStars();
  for (ExchangeChest chest; chest.index < kCount; ++chest.index) {
    if (!chest.IsLocked() && stars >= chest.chestTargetNum()) return true;
  }
  return false;
}

// ----- choosing

StarChoice::StarChoice(int stars) : nowExchangeCardList(CardCollection::GetExchangeCardList()), targetNum(stars) {}

int StarChoice::Chosen(int order) const {
  auto found = cardChangeDic.find(nowExchangeCardList.at(order).cardId);
  return found == cardChangeDic.end() ? 0 : found->second;
}

void StarChoice::ChangeTargetCard(bool isAdd, int order, int copies) {
  if (isAdd && IsEnough()) return;
  if (!isAdd) isCompleteAuto = false;
  const Card& card = nowExchangeCardList.at(order);
  int& chosen = cardChangeDic[card.cardId];
  int now = std::clamp(chosen + (isAdd ? copies : -copies), 0, Surplus(order));
  nowNum += (now - chosen) * card.cardRareLevel;
  chosen = now;
}

void StarChoice::SetAutoFillOn(bool value) {
  if (value == isCompleteAuto) return;
  if (value) return AutoFill();
  for (auto [order, copies] : autoChangeList) ChangeTargetCard(false, order, copies);
  isCompleteAuto = false;
}

void StarChoice::AutoFill() {
  isCompleteAuto = true;
  autoChangeList.clear();
  int count = static_cast<int>(nowExchangeCardList.size());
  auto starOf = [this](int order) { return nowExchangeCardList[order].cardRareLevel - 1; };
  ByStars free{};
  for (int order = 0; order < count; ++order) free.at(starOf(order)) += Surplus(order) - Chosen(order);
  ByStars quotas = GetCardAbleCount(targetNum - nowNum, free);
  for (int order = 0; order < count; ++order) {
    int copies = std::min(Surplus(order) - Chosen(order), quotas[starOf(order)]);
    if (copies <= 0) continue;
    quotas[starOf(order)] -= copies;
    autoChangeList[order] = copies;
    ChangeTargetCard(true, order, copies);
  }
}

StarChoice::ByStars StarChoice::GetCardAbleCount(int deficit, ByStars free) {
  ByStars planned{};
  for (int i = 0; i < Card::kMostStars && deficit > 0; ++i) {
    bool isLast = free[i] * (i + 1) >= deficit;
    planned[i] = std::min(free[i], deficit / (i + 1));
    deficit -= planned[i] * (i + 1);
    if (isLast) break;
  }
  // What is still lacking is made up by giving dearer copies in place of cheaper ones.
  for (bool hasMoved = true; hasMoved && deficit > 0;) {
    hasMoved = false;
    for (int low = 0; low < Card::kMostStars; ++low) {
      for (int high = low + 1; high < Card::kMostStars; ++high) {
        if (planned[low] == 0 || planned[high] == free[high] || high - low > deficit) continue;
        --planned[low];
        ++planned[high];
        deficit -= high - low;
        hasMoved = true;
      }
    }
  }
  return planned;
}
