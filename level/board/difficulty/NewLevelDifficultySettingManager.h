// Eases single levels by what the player did in them: his deeds give a score, the score a step, the step how often
// elves come and how well they aim. A day has only so many levels eased by the highest steps. It works for who asks it,
// in a scene that holds it and with the remote switch on.
#pragma once

#include <functional>
#include <vector>

#include "level/board/difficulty/PlayerBehaviorModel.h"
#include "level/plan/Kinds.h"
#include "level/plan/LevelDifficult.h"

class Ball;

struct NewLevelDifficultySetting {
  struct LevelDifficulty {
    int MinLevel = 0, MaxLevel = 0;
    std::vector<int> Scores{4, 8, 12, 16};  // the highest of each step
    FIELDS(LevelDifficulty, MinLevel, MaxLevel, Scores)
  };
  int OpenLevel = 100, OpenDayNumInEveryDayFirstLevel = 3;  // notes of the designer, as is the next
  bool IsOpenEditorSetting = false;
  // One a step.
  std::vector<float> ElfTargetRatios{0.1f, 0.2f, 0.3f, 0.4f}, ElfCreateRatios{0.1f, 0.2f, 0.3f, 0.4f},
      RandomTwoChangeRate{0.1f, 0.2f, 0.3f, 0.4f};
  // What each deed counts.
  int NormalOpenLevelScore = 1, AdsRepeatScore = 2, CoinRepeatLevelScore = 5, UsePropScore = 4, UseBoostScore = 1,
      OpenBehaviorScoreInEveryDayFirstLevel = 10;
  std::vector<LevelDifficulty> NormalLevelDifficultys, HardLevelDifficultys, SurpHardLevelDifficultys;
  int EveryDaySimplestCount = 10;
  FIELDS(NewLevelDifficultySetting, OpenLevel, OpenDayNumInEveryDayFirstLevel, IsOpenEditorSetting, ElfTargetRatios,
         ElfCreateRatios, RandomTwoChangeRate, NormalOpenLevelScore, AdsRepeatScore, CoinRepeatLevelScore, UsePropScore,
         UseBoostScore, OpenBehaviorScoreInEveryDayFirstLevel, NormalLevelDifficultys, HardLevelDifficultys,
         SurpHardLevelDifficultys, EveryDaySimplestCount)

  // Of the row that has the level, else of the last one; none without rows.
  std::vector<int> GetNormalLevelDifficultScores(int level, LevelDifficult difficulty) const;
  using OnStep = std::function<void(int)>;  // hears which one was chosen
  float GetRatio(int level, int score, LevelDifficult difficulty, const std::vector<float>& ratios,
                 const OnStep& step = nullptr) const;
  float GetElfTargetRatio(int level, int score, LevelDifficult difficulty, const OnStep& step = nullptr) const {
    return GetRatio(level, score, difficulty, ElfTargetRatios, step);
  }
  float GetElfCreateRatio(int level, int score, LevelDifficult difficulty, const OnStep& step = nullptr) const {
    return GetRatio(level, score, difficulty, ElfCreateRatios, step);
  }
  float GetRandomTwoChangeRatio(int level, int score, LevelDifficult difficulty, const OnStep& step = nullptr) const {
    return GetRatio(level, score, difficulty, RandomTwoChangeRate, step);
  }
};

class NewLevelDifficultySettingManager : public ComponentSingleton<NewLevelDifficultySettingManager> {
 public:
  ::NewLevelDifficultySetting NewLevelDifficultySetting;
  float ElfTargetRatio = 0, ElfCreateRatio = 0.03f, RandomTwoChangeRatio = 0;
  FIELDS(NewLevelDifficultySettingManager, NewLevelDifficultySetting, ElfTargetRatio, ElfCreateRatio,
         RandomTwoChangeRatio)

  int RecordSimplestLevel = 0;  // the level that a top step eased last; 0: none

  static bool IsRemoteOpenLevelDiffcultyChange();
  static bool IsOpenSetting() { return IsRemoteOpenLevelDiffcultyChange(); }

  // ----- what the player does in the open level
  void SaveBehavior(PlayerBehaviorType type);
  void ClearPlayerBehavior();
  void OnLevelWin();
  void OnLevelFail();
  static int GetPlayerBehaviorCount(int level, PlayerBehaviorType type);
  int GetScore(int level);
  static bool IsCanSaveEveryDayFirstBehavior() { return IsAfterThreeDay() && IsTodayFirstTime(); }
  static bool IsAfterThreeDay();  // since the player's first
  static bool IsTodayFirstTime();

  // ----- chances
  float GetElfTargetRatioByLevel(int level, LevelDifficult difficulty, int score);
  float GetElfCreateRatioByLevel(int level, LevelDifficult difficulty, int score);
  float GetRandomTwoChangeRatioByLevel(int level, LevelDifficult difficulty, int score);
  bool IsCanUseDifficultySetting(int level);
  void RecordEveryDaySimplestCount(int index, int level);
  bool IsReduceDifficultyCount();  // when the open level ends; true if the day has one less now

  // ----- elves
  bool IsGetItemKindWithRateControl(ItemKindRef& elf);  // whether one comes in place of a random pair
  std::vector<Ref<Ball>> GetElfTarget(const std::vector<Ref<Ball>>& balls);
  static bool IsContainPriorityElfTarget(Ball& ball);
  static bool IsEliminateElfTarget(const Ball& ball);

  void OnStart() override;
  void OnDestroy() override { PlayerBehaviorModel::Instance().ClearAction(); }

 private:
  float Ratio(int level, LevelDifficult difficulty, int score, const std::vector<float>& ratios, float usual);
};
