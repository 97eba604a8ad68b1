// Makes one colour rarer and lets elves aim better, the more often the open level was failed. It works for who asks it,
// in a scene that holds it and with the remote switch on.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "foundation/runtime/Singletons.h"
#include "level/plan/Kinds.h"

class Ball;

// One entry a fail, the last for all further ones.
struct RateList {
  std::vector<float> Rate;
  FIELDS(RateList, Rate)
};
using LevelRandomColorRate = RateList;  // how often the rare colour comes, in parts of its share
using ElfBallRate = RateList;           // how often a bubble is an elf
using BallChangeRate = RateList;        // how often a random pair is one
using ElfTarget = RateList;             // how likely an elf aims

struct LevelDifficultySetting {
  bool IsCirculation = true;  // off: after the last entry comes the first again
  bool IsRandomColorChangeDiffculty = true;
  LevelRandomColorRate RandomColorRate{{1}};
  bool IsElfChangeDiffculty = true;
  ::ElfBallRate ElfBallRate{{0.03f}};
  bool IsRandomTwoChangeOther = true;
  BallChangeRate RandomTwoChangeRate;
  bool IsElfTargetChangeDiffculty = true;
  ElfTarget ElfTargetRatio;
  FIELDS(LevelDifficultySetting, IsCirculation, IsRandomColorChangeDiffculty, RandomColorRate, IsElfChangeDiffculty,
         ElfBallRate, IsRandomTwoChangeOther, RandomTwoChangeRate, IsElfTargetChangeDiffculty, ElfTargetRatio)
};

class LevelDifficultySettingManager : public ComponentSingleton<LevelDifficultySettingManager> {
 public:
  static constexpr const char* LevelFailTimeKey = "LevelDiffculty_FailCountKey_";  // and the level

  LevelDifficultySetting levelDifficultySetting;
  FIELDS(LevelDifficultySettingManager, levelDifficultySetting)
  std::vector<float> levelRandomColorReductionRatio;  // remote: takes the place of the setting's, unless it is empty

  static bool IsRemoteOpenLevelDiffcultyChange();
  // One of the colours. The rare one is `targetColor` of the first call, or its draw if that is none.
  ItemColor GetRamdomColorWithRateControl(const std::vector<ItemColor>& nowColors, ItemColor targetColor);
  float GetElfTargetRatio();
  int GetLevelFailTime(int last);  // the place in a list that ends at `last`
  int FailTimeControl(int failTime, int maxCount);
  static void RecordLevelFailCount();  // the open level was failed once more

  static bool IsContainPriorityElfTarget(const Ball& ball);  // by itself, whatever its group
  static bool IsEliminateElfTarget(const Ball& ball);        // elves had better keep off it
  // This way of easing leaves alone where elves fly and how many there are.
  static std::vector<Ref<Ball>> GetElfTarget(std::vector<Ref<Ball>> balls) { return balls; }
  static float GetElfAttachRatio() { return 0; }
  static ItemKindRef GetItemKindWithRateControl(ItemColor) { return nullptr; }

  // The numbers of a text; none, with a log line, when one of them is no number.
  template <class T>
  static std::vector<T> StringConvertToIEnumerable(std::string_view content, std::string_view separator);

  void Wake() override;

  // Nothing in the game reads these.
  std::vector<float> elfBallRate, randomTwoChangeRate;

 private:
  ItemColor reductionRatioColor{};  // the rare one; none yet
  int failType = -1;                // 0 to 9, drawn once: see FailTimeControl
};

template <class T>
std::vector<T> LevelDifficultySettingManager::StringConvertToIEnumerable(std::string_view content,
                                                                         std::string_view separator) {
  std::vector<T> numbers;
  for (std::string_view piece : Split(content, separator)) {
    if (piece.empty()) continue;
    if (std::optional<T> number = ToNumber<T>(piece)) {
      numbers.push_back(*number);
    } else {
      LogError(Str("String Convert To IEnumerable Error:", content));
      return {};
    }
  }
  return numbers;
}
