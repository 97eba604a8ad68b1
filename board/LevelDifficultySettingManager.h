// Makes one colour rarer and lets elves aim better, the more often the open level was failed. It works for who asks it,
// in a scene that holds it and with the remote switch on.
#pragma once

#include <string_view>
#include <vector>

#include "board/ItemColor.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "foundation/runtime/Singletons.h"

// The lists have one entry a fail, the last for all further ones.
struct LevelDifficultySetting {
  bool IsCirculation = true;  // off: after the last entry comes the first again
  bool IsRandomColorChangeDiffculty = true;
  std::vector<float> RandomColorRate{1};  // how often the rare colour comes, in parts of its share
  bool IsElfTargetChangeDiffculty = true;
  std::vector<float> ElfTargetRatio;  // how likely an elf aims
  FIELDS(LevelDifficultySetting, IsCirculation, IsRandomColorChangeDiffculty, RandomColorRate,
         IsElfTargetChangeDiffculty, ElfTargetRatio)
};

class LevelDifficultySettingManager : public ComponentSingleton<LevelDifficultySettingManager> {
 public:
  LevelDifficultySetting levelDifficultySetting;
  FIELDS(LevelDifficultySettingManager, levelDifficultySetting)

  static bool IsRemoteOpenLevelDiffcultyChange();
  // One of the colours. The rare one is `targetColor` of the first call, or its draw if that is none.
  ItemColor GetRamdomColorWithRateControl(const std::vector<ItemColor>& nowColors, ItemColor targetColor);
  float GetElfTargetRatio();
  int GetLevelFailTime(int last);  // the place in a list that ends at `last`
  int FailTimeControl(int failTime, int maxCount);
  static void RecordLevelFailCount();  // the open level was failed once more

  // The numbers of a text; none, with a log line, when one of them is no number.
  template <class T>
  static std::vector<T> StringConvertToIEnumerable(std::string_view content, std::string_view separator);

  void Wake() override;

 private:
  ItemColor reductionRatioColor{};                    // the rare one; none yet
  int failType = -1;                                  // 0 to 9, drawn once: see FailTimeControl
  std::vector<float> levelRandomColorReductionRatio;  // in place of the setting's, if there are any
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
