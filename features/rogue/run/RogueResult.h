// How a run ends: in one save, once, whether it was won or lost, given up or cut off by the end of the program.
//
// What it has earned so far is saved, anew with each shot and each push. Whoever settles it first takes that away: the
// level as it ends, or else the next map. A price comes back if the run ends before another shot: that of the run, and
// that of a rescue.
#pragma once

#include "engine/core/Static.h"
#include "foundation/plain/ItemPackage.h"

struct RogueRun;

namespace RogueResult {

struct Paid {
  ItemPackage items;
  int lines = 0, target = 0;  // rows of this run, and those of the chapter's last chest
};
inline Static<Paid> paid;  // of the last run, for its last panel

void Open(int chapter, int price);  // in the save that takes its coins
void Keep(const RogueRun& run);
void Settle(const RogueRun& run, bool isWon);  // as it is now. Nothing, when that has been done
void SettleOnMap();                            // shows what it pays

}  // namespace RogueResult
