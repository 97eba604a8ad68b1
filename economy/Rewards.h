// How a feature gives a reward, exactly once wherever the program is killed:
//
//   Rewards::Give(prize, [&] { claimed.SetValue(true); }, {.source = "Daily", .done = closePanel});
//
// What `mark` saves and the items are one save, inside the call. All that follows only shows it.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "foundation/plain/ItemPackage.h"

// What was credited: random entries are drawn, items of closed events are coins. Its packages count as credited, so any
// display may be handed them, and none pays them again.
struct Grant {
  struct OpenedChest {
    TotalItemType type;
    ItemPackage contents;
  };
  ItemPackage items;
  std::vector<OpenedChest> chests;
  ItemPackage unopened;  // card packs that nobody has credited: who opens them on display does
};

// How a grant is shown. Without anything: on the reward panel, which waits for its button.
struct RewardLook {
  std::string source{};                  // under which the analytics hear what was granted; empty: they don't
  double quickGet = 0;                   // above 0: the items fly by themselves after so many seconds
  std::string title{}, note{};           // terms, on the ribbon and below the items
  std::optional<std::string> chest{};    // out of this template of "Prefabs/UI/"; empty: the plain chest
  std::function<void()> done = nullptr;  // when all has landed; not if the scene ends first. Captures Refs
};

// Whether counters wait for a display to bring them what was credited. What never flies there is shown at once.
enum class Counters { Wait, FollowAtOnce };

namespace Rewards {

// Shown when the rewards before it have been. What is owed as the map begins, such as a prize that was left at an
// event's end, has its turn among the popups, and the next one waits until it has landed. A packageId that the journal
// knows is confirmed in the same save; nothing else there is touched. If `mark` throws, nothing is given.
void Give(const ItemPackage& items, const std::function<void()>& mark, RewardLook look = {});

// The same without a display: for who shows it himself, later, or not at all. Counters that wait do so while any
// display is on or due, be it another reward's.
Grant Credit(const ItemPackage& items, const std::function<void()>& mark = nullptr, const std::string& source = "",
             Counters counters = Counters::Wait);

}  // namespace Rewards
