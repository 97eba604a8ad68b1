// Whose level is played, and by which rules: one record, which holds from the panel before the level to the next map. A
// retry keeps it, that panel's X forgets it. What isn't filled in is as in a level of the map:
//
//   PlayMode::Level step{.number = 90046 + drawn, .owner = activityName, .shownNumber = 3};
//   step.scenery = "BattleScene27";
//   step.hasLossPanel = false;
//   MenuManager::Instance()->OpenPlay(step);
//
// Code in the middle asks PlayMode::Played() what holds, never for an event by its name. The owner needs no flags and
// no listeners of his own. He hears how his level has ended
// - in the level, by answering PlayMode::ended: inside the one save of a win;
// - on the next map, by TimedActivity::OnLevelEnded: once, also after a kill. There he brings his page back.
#pragma once

#include <optional>
#include <string>

#include "engine/core/Fields.h"
#include "engine/core/Question.h"
#include "foundation/AudioKind.h"

namespace PlayMode {

ENUM(CountsFor,
     ItsLevel,  // for all tasks, if it is the newest level or carries an event's icon
     All,       // for all tasks, whatever level it is
     Owner)     // for the owner's tasks alone; other records stay as they are

struct Piece {
  std::string bundle, name;  // of a template; empty: none
  FIELDS(Piece, bundle, name)
};

struct Level {
  int number = 0;               // of its text; those of the map are 1 to LEVEL_NUM
  std::string owner = "";       // the event's activityName; empty: played for nobody
  int shownNumber = 0;          // in place of the text's; 0: that itself
  std::string modular = "MAP";  // its name for the analytics
  std::string reports = "";     // "Snowpeak" also sends Snowpeak_Level_Fail and the like

  // ----- looks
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
  bool paysCoins = true;         // the win's. Stars are kept for levels of the map alone
  bool paysEventItems = false;   // also if it is neither the newest nor carries an icon
  bool teaches = true;           // what is new in it
  bool difficultyCounts = true;  // a hard one looks hard, and its win counts more
  CountsFor countsFor = CountsFor::ItsLevel;

  FIELDS(Level, number, owner, shownNumber, modular, reports, scenery, music, winPanel, showsScore, costsLife, lifeKey,
         refillKey, lossTip, mayRestart, hasLossPanel, offersAdvertMoves, paysCoins, paysEventItems, teaches,
         difficultyCounts, countsFor)
};

ENUM(End, UnderWay, Won,
     Lost,    // or given up
     CutOff)  // by the end of the program: told on the map only

const Level& Played();          // also while the panel before it is open
void Open(const Level& level);  // for MenuManager::OpenPlay, and a way into a level past the panel
void Forget();                  // what is opened next is a level of the map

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
