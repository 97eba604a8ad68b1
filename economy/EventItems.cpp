#include "economy/EventItems.h"

#include <algorithm>

#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/ItemPackage.h"

namespace {

std::vector<EventItem>& Records() {
  static std::vector<EventItem> records;
  return records;
}

const EventItem* Taker(TotalItemType item) {
  auto takesIt = [item](const EventItem& record) {
    return record.item == item && (record.event.empty() || EventItems::isRunning(record.event));
  };
  auto found = std::ranges::find_if(Records(), takesIt);
  return found == Records().end() ? nullptr : &*found;
}

template <class Fits>
const EventItem& FirstOr(const Fits& fits) {
  static const EventItem kUnnamed;
  auto found = std::ranges::find_if(Records(), fits);
  return found == Records().end() ? kUnnamed : *found;
}

// What he can still use of an item stays.
void Exchange(ItemPackage& package, int EventItem::*worth, int (*usable)(TotalItemType)) {
  for (auto [item, count] : package.GetItems()) {
    int lost = std::max(count, 0) - usable(item);
    if (lost <= 0) continue;
    package.RemoveItem(item, lost);
    if (int coins = EventItems::Of(item).CoinsFor(lost, worth)) package.AddItem(TotalItemType::Coin, coins);
  }
}

int Usable(TotalItemType item) { return EventItems::IsLost(item) ? 0 : EventItem::kNoLimit; }

int UsableWhenBought(TotalItemType item) {
  const EventItem& record = EventItems::Of(item);
  bool isOver = !record.isLasting && !record.event.empty() && EventItems::isOver(record.event);
  if (isOver || EventItems::IsLost(item)) return 0;
  return record.room ? record.room() : EventItem::kNoLimit;
}

}  // namespace

std::string EventItem::Key() const { return key.empty() ? "ItemTypeNum_" + ToName(item) : key; }

int EventItem::CoinsFor(int count, int EventItem::*worth) const {
  int64_t pieces = (int64_t{count} + minutesOfOne - 1) / minutesOfOne;
  return static_cast<int>(std::clamp<int64_t>(pieces * (this->*worth), 0, INT_MAX));
}

void EventItems::Add(EventItem item) {
  std::erase_if(Records(), [&](const EventItem& one) { return one.item == item.item && one.event == item.event; });
  Records().push_back(std::move(item));
}

const EventItem& EventItems::Of(TotalItemType item) {
  if (const EventItem* taker = Taker(item)) return *taker;
  return FirstOr([item](const EventItem& record) { return record.item == item; });
}

const EventItem& EventItems::Of(TotalItemType item, const std::string& event) {
  return FirstOr([&](const EventItem& record) { return record.item == item && record.event == event; });
}

std::pair<int, TotalItemType> EventItems::PlaceOf(TotalItemType item) { return {Of(item).order, item}; }

int EventItem::Owned() const { return Balance::Of(Key()) / piecesOfOne; }

void EventItem::Add(int count) const {
  if (receive) {
    receive(count);
  } else if (key.empty()) {
    InitScript::ChangeItemTypeNum(item, count);
  } else {
    Balance::Change(key, int64_t{count} * piecesOfOne);
  }
}

int EventItems::Owned(TotalItemType item) { return Of(item).Owned(); }
bool EventItems::IsInUse(TotalItemType item) { return Taker(item); }

bool EventItems::Credit(TotalItemType item, int count) {
  const EventItem* taker = Taker(item);
  if (taker) taker->Add(count);
  return taker;
}

bool EventItems::IsLost(TotalItemType item) {
  RewardManager& rewards = RewardManager::Instance();
  bool isOfTheGame = item < TotalItemType::WildCard || ItemPackage::IsTotalTypeChest(item);
  return !isOfTheGame && !RewardManager::isItemInUse(item) && !rewards.immediateProcessDic.ReachItem(item) &&
         !rewards.dataProcessDic.contains(item);
}

void EventItems::ExchangeLost(ItemPackage& package, int EventItem::*worth) { Exchange(package, worth, Usable); }
void EventItems::ExchangeBought(ItemPackage& package) {
  Exchange(package, &EventItem::coinsWhenBought, UsableWhenBought);
}

std::vector<std::string> EventItems::KeysOf(const std::string& event) {
  std::vector<std::string> keys;
  for (const EventItem& record : Records()) {
    if (record.event == event && !record.isLasting) keys.push_back(record.Key());
  }
  return keys;
}
