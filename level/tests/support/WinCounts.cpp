#include "level/tests/support/WinCounts.h"

#include "level/road/start/LevelEntry.h"

std::string WinCountsOf(const PlayMode::Level& level) {
  if (!LevelEntry::Open(level)) return "the level can't be opened";
  const PlayMode::Counts& counts = PlayMode::Played().counts;
  std::string text;
  for (auto [counted, name] :
       {std::pair(counts.wins, "wins"), {counts.tasks, "tasks"}, {counts.races, "races"}, {counts.cards, "cards"}})
    if (counted) text += (text.empty() ? "" : " ") + std::string(name);
  return text;
}
