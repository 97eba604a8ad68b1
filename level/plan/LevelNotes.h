// What the way into a level leaves on the blackboard for those who count, pay or tell of it.
#pragma once

#include <array>

#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/Note.h"

namespace LevelNotes {

// What it is given for the wins in a row before it.
inline const Note<int> streakMoves{"winningStreak_Bonus", Until::Map};
inline const Note<int> streakElves{"winningStreak_Rune", Until::Map};
struct StreakGift {
  int moves, elves;
};
inline constexpr std::array<StreakGift, 6> kStreakGifts{{{0, 0}, {1, 0}, {1, 2}, {2, 2}, {2, 4}, {4, 4}}};
inline constexpr int kLongestStreak = kStreakGifts.size() - 1;
inline void GiveForStreak(int wins) {
  streakMoves.Set(kStreakGifts.at(wins).moves);
  streakElves.Set(kStreakGifts.at(wins).elves);
}

inline const Note<int> boughtMoves{"UseCoinRestartPlay"};        // 1: in this level; 2: and it was won with them
inline const Note<bool> hasBoar{"GullinBurstiActivityActive"};   // the piggy bank's, which comes as the level ends
inline const Note<int> hidesAdvert{"MenuPlayRemoveAdsForTemp"};  // 1: the next panel before a level offers none

inline const Note<int> cardPack{"LevelCardPack"};     // its win would bring; a TotalItemType
inline const Note<int> hasShownPack{"FireBaseCard"};  // 1: who lost it was told of that pack

inline const Note<bool> wasCutOff{"LevelWasCutOff"};  // by a kill, and he doesn't know it yet: who tells him takes this

// Saved: coins that he has paid to play or to go on, until he shoots. The offer of moves and a tower run note them; the
// shot forgets them, and so does the next level's start. What is left comes back on the next map: `LevelEntry` pays it
// after a kill, `RogueResult` also to who has given his run up.
inline PlayerPrefLink<int> unusedPrice{"UnusedPrice"};

}  // namespace LevelNotes
