// A run through a tower as plain data, without objects: its rules are tested alone, and the undo copies it whole.
//
// A run begins with a fresh record: the stage fills in its rows, the talents that the player owns change it, then he
// plays. What happens on the board is told to the record; what is shown reads it (run/RogueSystem.h holds the one being
// played).
#pragma once

#include <algorithm>
#include <array>
#include <vector>

#include "features/rogue/skills/RogueSkills.h"
#include "features/rogue/skills/RogueTalents.h"

// What the player can bear.
struct RoguePlayerData {
  int maxHp = 100, nowHp = 100;
  int normalBallDefend = 0, specialBallDefend = 0;  // taken off each hit of a bubble, of an enemy
  int lifeLockTurns = 0;                            // pushes for which no hit can take the last point
  int tempShield = 0;
  bool isFragileShield = false;  // breaks with any hit that it stops

  void Reborn(bool isHalf) { nowHp = isHalf ? maxHp / 2 : maxHp; }
  // Returns what the hit took after defence and shield.
  int HasBeenHitChange(int originDamage, bool isSpecial);
};

// One row of the tower: indices into the catalogues of bubbles and of what they carry.
struct RogueRow {
  std::array<int, 11> balls{}, attachments{};
};

// The lord of a tower. What he sits on is a matter of the board (run/RogueBoss.h).
struct RogueBossState {
  bool isDue = false;  // he comes at the end of this turn
  bool hasCome = false;
  int hp = 0, maxHp = 0;
};

struct RogueRun {
  // ----- the stage
  int chapter = 0;                       // a RogueChapterTemplate
  int stage = 0;                         // a RogueStatusTemplate
  int bossTarget = 0;                    // a RogueBossTemplate; 0: none
  int countDown = 0;                     // shots between two pushes
  int lines = 0;                         // rows a push
  int firstTemplate = 0, templates = 0;  // RogueLevelTemplates, which the rows are drawn from

  // ----- how far he is
  std::vector<RogueRow> rows;  // in the order in which they enter
  int loadedLines = 0;         // of those
  int nowDownPushCount = 0;    // shots since the last push
  int totalCount = 0;          // shots since the run began
  int downProofCount = 0;      // pushes that a skill has put off
  int dropLine = 0;            // rows by which the safe depth has shrunk, since fewer entered than the board moved down
  int tokens = 0;              // RogueCoin, paid when the run ends
  int nowStage = 0;            // pushes' worth of rows that have entered
  bool continousChanceUseOut = false;  // he has paid to go on; the next fall is the last

  RogueBossState boss;
  RoguePlayerData player;
  RogueTalents talents;
  RogueSkills skills;

  int LinesWaitToLoad() const { return static_cast<int>(rows.size()) - loadedLines; }
  int NextStageBeforeShoots() const { return std::max(0, countDown - nowDownPushCount); }
  // The label "Stage{0}" shows nowStage until the last rows are in or the lord comes.
  bool IsStageShown() const { return LinesWaitToLoad() > 0 && !boss.isDue && !boss.hasCome; }

  // With rows drawn from the stage's levels; lines is 0 where the tables know no such chapter.
  static RogueRun Begin(int chapter);
  // As it begins, once the stage has filled its own part in.
  void UseTalents(const RogueTalents& owned);
  // From below half his points he only gets above it by luck; never above his most.
  void PlayerHeal(int healNum);

  // The rows that enter now, the highest first: fewer than `lines` once the tower has no more.
  std::vector<RogueRow> LoadLines();
  // A shot is over.
  enum class TurnEnd { GoesOn, PutOff, Push };
  TurnEnd EndTurn(bool seesBubbles);
  void EndPush();
  void ActiveLineFillNeed() { nowDownPushCount = countDown; }  // rows come with the next one
  // What hangs below this row hits the player. `rowsLeft`: by which the board has yet to come down.
  int LastSafeRow(int rowsLeft) const;
  int GetFinalTokens() const;
};
