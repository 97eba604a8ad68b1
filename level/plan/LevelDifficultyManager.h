// Eases levels for a player who struggles: a saved score rises with retries, bought moves and props, and falls with
// every pass. When a level starts, the score gives a step, and the step says how often elves come and how well they
// aim.
#pragma once

#include <map>
#include <vector>

#include "engine/core/Question.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/runtime/Singletons.h"
#include "level/plan/LevelDifficult.h"

ENUM(BehaviourType, Retry, AdsMoreMove, CoinMoreMove, UseProp, UseBoost)

class LevelDifficultyManager : public SingleTon<LevelDifficultyManager> {
 public:
  static inline Question<int()> adjustment;  // an event's, to the score of the level that starts

  void Init();  // listens to the player's records from now on
  void NewDayDataChange();
  void RefreshData();  // chooses the step of the level that starts
  void WinConsume(int currentLevel);
  void AddBehaviourNum(BehaviourType type);
  void RemoveChange(int num) { ChangeBehaviourNum(-num); }
  void ChangeBehaviourNum(int num);
  void CheckActiveSubdivision();

  // ----- chances, from 0 to 1
  float ElfHighPriorityRate() const { return Rate(steps_->elfHighPriorityRate, 0); }  // an elf keeps to the topmost row
  float ElfTargetChance() const { return Rate(steps_->elfTargetRate, 0); }            // it prefers special bubbles
  float ElfCreateChance() const { return Rate(steps_->elfCreateRate, 0.03f); }        // a random bubble is an elf
  float RandomTwoChance() const { return Rate(steps_->randomTwoChangeRate, 0); }      // a random pair is an elf

  int nowDifficultChangeLevel = -1;  // the step; -1: no easing

 private:
  struct Steps {
    std::map<LevelDifficult, std::vector<int>> difficultDic;  // the score from which on each step holds
    std::vector<float> elfHighPriorityRate, elfTargetRate, elfCreateRate, randomTwoChangeRate;
  };
  static const Steps kFourSteps, kEightSteps;

  float Rate(const std::vector<float>& rates, float off) const {
    return nowDifficultChangeLevel < 0 ? off : rates.at(nowDifficultChangeLevel);
  }
  bool IsBlocked();
  int Score() const;

  const Steps* steps_ = &kFourSteps;
  PlayerPrefLink<int> localBehaviourScoreLink{"LocalBehaviourScore"};
  PlayerPrefLink<int> guaranteedCountLink{"GuaranteedCount"};  // passes that were as good as given, today
  PlayerPrefLink<DateTime> firstActiveDayLink{"FirstActiveDay"};
  bool hasInit = false;
  bool isBlock = false;
};
