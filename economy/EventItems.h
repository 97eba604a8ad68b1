// The items that events are played with: shovels, hats, feathers. An event names its own in its register.cpp, and from
// then on any reward, purchase or level may pay it:
//
//   EventItems::Add({.item = TotalItemType::Shovel, .event = "TreasureDig", .doubledAtFirstTry = true});
//
// Two events may share an item. The one that runs takes it, by its own record.
#pragma once

#include <climits>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Question.h"
#include "foundation/plain/TotalItemType.h"

class ItemPackage;
namespace PlayMode {
struct Level;
}

struct EventItem {
  static constexpr int kNoLimit = INT_MAX;

  TotalItemType item = TotalItemType::None;
  std::string event{};  // none: it is taken at all times

  // ----- where it is kept
  std::string key{};                         // its saved count; empty: "ItemTypeNum_<item>"
  int piecesOfOne = 1;                       // that key counts pieces of it: ten carrots are a die
  std::function<void(int count)> receive{};  // in place of adding to that. Inside the grant's save, in any scene
  bool isLasting = false;                    // the count outlives the event's run
  std::function<int()> room{};               // so many more he has a use for. What he buys beyond that becomes coins

  // ----- what one of them is worth in coins
  int coinsWhenOver = 5;     // left over at the event's end
  int coinsWhenLate = 0;     // given while the event doesn't run; with 0 it is left out of the reward
  int coinsWhenBought = 50;  // bought, and delivered while it doesn't run or he has no room
  int minutesOfOne = 1;      // of one that is counted in minutes: 60, and each hour that was begun is paid

  // ----- what a level pays
  bool doubledAtFirstTry = false;
  bool byDifficulty = false;                                    // more for harder levels (DifficultyWorth.h)
  std::function<int(const PlayMode::Level& level)> multiple{};  // a further one, such as on a double day
  int order = 9;  // the map, the panel before a level and the win screen show one event's item: the lowest

  std::function<std::string()> icon{};  // its picture's name, when that changes

  std::string Key() const;
  int Owned() const;
  void Add(int count) const;  // to what is owned, whether its event runs or not
  int CoinsFor(int count, int EventItem::*worth) const;
};

namespace EventItems {

// Answered by who runs the events: it takes its items now.
inline Question<bool(const std::string& event)> isRunning;
// Its time is up. Until the next map it still takes its items, for who has a board of it open.
inline Question<bool(const std::string& event)> isOver;

void Add(EventItem item);  // in place of the event's earlier one of that kind

// The record of the event that runs, or else the first that names it; the defaults for an item that nobody has named.
const EventItem& Of(TotalItemType item);
const EventItem& Of(TotalItemType item, const std::string& event);
// Where only one event's item shows, it is the one of the lowest place.
std::pair<int, TotalItemType> PlaceOf(TotalItemType item);

int Owned(TotalItemType item);
bool IsInUse(TotalItemType item);            // somebody takes it now
bool Credit(TotalItemType item, int count);  // false when nobody does
// What nobody would take now becomes coins, or goes.
bool IsLost(TotalItemType item);
void ExchangeLost(ItemPackage& package, int EventItem::*worth);
void ExchangeBought(ItemPackage& package);  // also what he could hardly use: its event is over, or he has no room

// Where an event counts what goes with its run.
std::vector<std::string> KeysOf(const std::string& event);

}  // namespace EventItems
