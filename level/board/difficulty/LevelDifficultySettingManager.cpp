#include "level/board/difficulty/LevelDifficultySettingManager.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/player/CommonModel.h"
#include "level/board/BallExpend.h"
#include "level/plan/Chance.h"

namespace {
std::string FailCountKey() {
  return Str(LevelDifficultySettingManager::LevelFailTimeKey, CommonModel::Instance().OpenLevel());
}
}  // namespace

void LevelDifficultySettingManager::Wake() {
  ComponentSingleton::Wake();
  auto rates = [](RemoteConfigType setting) {
    return StringConvertToIEnumerable<float>(ConfigManager::Instance().GetValue_string(setting), ",");
  };
  levelRandomColorReductionRatio = rates(RemoteConfigType::RANDOM_COLOR_RATE);
  elfBallRate = rates(RemoteConfigType::ELF_ATTACH_RATE);
  randomTwoChangeRate = rates(RemoteConfigType::RANDOM_TWO_CHANGE_RATE);
}

bool LevelDifficultySettingManager::IsRemoteOpenLevelDiffcultyChange() {
  return ConfigManager::Instance().GetValue<bool>(GameStrings::REMOTE_CONFIG_IF_OPEN_LEVELDIFFCULTCHANGE);
}

ItemColor LevelDifficultySettingManager::GetRamdomColorWithRateControl(const std::vector<ItemColor>& nowColors,
                                                                       ItemColor targetColor) {
  ItemColor drawn = chance.Pick(nowColors);
  if (!IsRemoteOpenLevelDiffcultyChange() || !levelDifficultySetting.IsRandomColorChangeDiffculty) return drawn;
  if (reductionRatioColor == ItemColor{}) reductionRatioColor = targetColor == ItemColor::None ? drawn : targetColor;
  const auto& own = levelDifficultySetting.RandomColorRate.Rate;
  const auto& ratios = levelRandomColorReductionRatio.empty() ? own : levelRandomColorReductionRatio;
  if (ratios.empty() || nowColors.size() < 2) return drawn;
  float ratio = ratios[GetLevelFailTime(static_cast<int>(ratios.size()) - 1)];
  return TimeNumArrayUtil::GetRandomObjectByRate(nowColors, reductionRatioColor, ratio, chance);
}

float LevelDifficultySettingManager::GetElfTargetRatio() {
  const auto& ratios = levelDifficultySetting.ElfTargetRatio.Rate;
  bool isOn = IsRemoteOpenLevelDiffcultyChange() && levelDifficultySetting.IsElfTargetChangeDiffculty;
  return isOn && !ratios.empty() ? ratios[GetLevelFailTime(static_cast<int>(ratios.size()) - 1)] : 0;
}

int LevelDifficultySettingManager::GetLevelFailTime(int last) {
  int fails = std::max(0, Preferences::GetInt(FailCountKey()));
  int index = levelDifficultySetting.IsCirculation ? std::clamp(fails, 0, last) : last > 0 ? fails % last : 0;
  return FailTimeControl(index, last);
}

// Of ten players one is never eased, and one is eased at most from the first fail on.
int LevelDifficultySettingManager::FailTimeControl(int failTime, int maxCount) {
  if (failTime == 0) return 0;
  if (failType < 0) failType = chance.Int(0, 10);
  return failType == 0 ? 0 : failType == 9 ? maxCount : failTime;
}

void LevelDifficultySettingManager::RecordLevelFailCount() {
  std::string key = FailCountKey();
  Preferences::SetInt(key, Preferences::GetInt(key) + 1);
}

bool LevelDifficultySettingManager::IsContainPriorityElfTarget(const Ball& ball) {
  return BallExpend::IsWorthAnElf(ball);
}
bool LevelDifficultySettingManager::IsEliminateElfTarget(const Ball& ball) {
  return BallExpend::IsShunnedByElves(ball);
}
