// Whose level is played, by which rules, and what its win counts for: one record, from the panel before the level to
// the next map. Who opens a level fills in what isn't as in a level of the map:
//
//   PlayMode::Level step{.number = 90046 + drawn, .owner = activityName, .shownNumber = 3};
//   step.scenery = "BattleScene27";
//   step.hasLossPanel = false;
//   MenuManager::Instance()->OpenPlay(step);
//
// LevelEntry finds out `kind` and `counts`, and nobody changes a record that is open. All code asks Played() what
// holds, never for an event by its name. The owner needs no flags and no listeners of his own. He hears how his level
// has ended
// - in the level, by answering PlayMode::ended: inside the one save of a win;
// - on the next map, by TimedActivity::OnLevelEnded: once, also after a kill. So does who is named by `returnsTo`.
#pragma once

#include <optional>
#include <string>

#include "engine/core/Fields.h"
#include "engine/core/Question.h"
#include "foundation/AudioKind.h"

namespace PlayMode {

ENUM(Kind,
     Other,    // an event's own, and a dungeon's older ones
     Newest,   // of the map
     Marked,   // won, with an event's icon, for who has won all levels; whoever opens it
     Replay,   // won, and played again
     Contest,  // stands for the newest for who has won all levels
     Island)   // the newest of the dungeon that is entered

// What its win counts for.
struct Counts {
  bool wins = true;    // for who counts won levels and three stars, wherever they lie
  bool tasks = false;  // for who counts what is done in them: pops, drops, stars
  bool races = false;  // for an event in which new levels are steps
  bool cards = false;  // it may carry a card pack
  FIELDS(Counts, wins, tasks, races, cards)
};
inline constexpr Counts kCounts[]{
    {},                                             // Other
    {.tasks = true, .races = true, .cards = true},  // Newest
    {.tasks = true, .cards = true},                 // Marked
    {.cards = true},                                // Replay
    {.tasks = true, .races = true, .cards = true},  // Contest
    {.tasks = true},                                // Island
};

struct Piece {
  std::string bundle, name;  // of a template; empty: none
  FIELDS(Piece, bundle, name)
};

struct Level {
  int number = 0;               // of its text; those of the map are 1 to LEVEL_NUM
  int dungeonLevel = 0;         // its place in the dungeon that is entered, from 1; 0: it isn't played there
  std::string owner = "";       // the event whose own level it is, by its activityName; empty: nobody's
  std::string returnsTo = "";   // whose page the next map opens; empty: that of `owner`
  int shownNumber = 0;          // in place of the text's; 0: that itself
  std::string modular = "MAP";  // its name for the analytics
  std::string reports = "";     // "Snowpeak" also sends Snowpeak_Level_Fail and the like

  // ----- found out by LevelEntry
  Kind kind = Kind::Other;
  Counts counts = {};

  // ----- looks
  std::string landmark = "";            // a sprite that rises above the panel before it; empty: its land's
  std::string scenery = "";             // in the bundle "battlescene", without the _1 and _2 of its halves
  AudioKind music = AudioKind::GameBg;  // another one begins after a moment of silence
  Piece winPanel = {};                  // in place of the usual; its frame is level/road/results/ModeWinPanel.h
  bool showsScore = true;

  // ----- what it costs
  bool costsLife = true;       // to be had back by winning. Without, the way in may have a price of its own
  std::string lifeKey = "";    // the saved count that the life comes from; empty: the wallet
  std::string refillKey = "";  // the saved time of their refill, four hours after the last one was spent
  Piece lossTip = {};          // what else giving up costs, told in place of the life

  // ----- how it ends
  bool mayRestart = true;    // from the pause
  bool hasLossPanel = true;  // without, a loss leads straight to the map
  bool offersAdvertMoves = true;

  // ----- what it brings
  bool paysCoins = true;                 // the win's. Stars are kept for levels of the map alone
  bool standsForNewest = false;          // makes it a Contest
  bool teaches = true;                   // what is new in it
  bool difficultyCounts = true;          // a hard one looks hard, and its win counts more
  std::optional<Counts> ownCounts = {};  // in place of the kind's

  FIELDS(Level, number, dungeonLevel, owner, returnsTo, shownNumber, modular, reports, kind, counts, landmark, scenery,
         music, winPanel, showsScore, costsLife, lifeKey, refillKey, lossTip, mayRestart, hasLossPanel,
         offersAdvertMoves, paysCoins, standsForNewest, teaches, difficultyCounts, ownCounts)

  // For an event in which new levels are steps: also one of its own is.
  bool IsStepOf(const std::string& event) const { return counts.races || owner == event; }
  const std::string& PageAfter() const { return returnsTo.empty() ? owner : returnsTo; }
};

ENUM(End, UnderWay, Won,
     Lost,    // or given up
     CutOff)  // by the end of the program: told on the map only

const Level& Played();  // also while the panel before it is open. LevelEntry keeps it

inline Question<void(const Level& level, End end)> ended;  // in the level; all are told of all levels

struct Dungeon {
  std::string name;          // what its saved values begin with
  bool hasGemLives = false;  // it costs lives of its own
  bool areGemsBlue = false;  // those are spent too, but a life of the wallet is what lets the player in
  std::string scenery = "";  // of its levels, as in Level; empty: that of all dungeons
};
inline Question<std::optional<Dungeon>()> dungeon;  // while one is entered or played
inline Question<bool()> isLavaQuestOpen;

inline bool IsInDungeon() { return dungeon().has_value(); }
inline bool IsInGemDungeon() { return IsInDungeon() && dungeon()->hasGemLives && !dungeon()->areGemsBlue; }
// In a dungeon only.
int DungeonLevel();
std::string DungeonStarsKey(const std::string& dungeonName, int level);

}  // namespace PlayMode
