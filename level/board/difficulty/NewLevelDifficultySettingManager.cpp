#include "level/board/difficulty/NewLevelDifficultySettingManager.h"

#include <algorithm>

#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/data/CollectionHelper.h"
#include "foundation/data/DateTimeHelper.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/difficulty/LevelDifficultySettingManager.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"

namespace {

constexpr int kFirstEasedLevel = 100;
constexpr int kTopStep = 3;
constexpr int kBoughtMovesBefore = 15;  // counts so much, of the level before this one
constexpr float kUsualElves = 0.03f;
constexpr const char* kDayKey = "DifficultySettingDay";
constexpr const char* kLeftKey = "DifficultySettingCount";

int Today() { return DateTimeHelper::GetDay(Calendar::LocalNow()); }
void Note(std::string_view line) { LogInfo(Str(PlayerBehaviorModel::LogKey, line)); }

}  // namespace

// ----- steps

std::vector<int> NewLevelDifficultySetting::GetNormalLevelDifficultScores(int level, LevelDifficult difficulty) const {
  const auto& rows = difficulty == LevelDifficult::NORMAL ? NormalLevelDifficultys
                     : difficulty == LevelDifficult::HARD ? HardLevelDifficultys
                                                          : SurpHardLevelDifficultys;
  if (rows.empty()) return {};
  auto found = std::ranges::find_if(rows, [&](auto& row) { return row.MinLevel <= level && level <= row.MaxLevel; });
  return (found == rows.end() ? rows.back() : *found).Scores;
}

float NewLevelDifficultySetting::GetRatio(int level, int score, LevelDifficult difficulty,
                                          const std::vector<float>& ratios, const OnStep& step) const {
  if (ratios.empty()) {
    LogError("难度配置中【符文球目标概率】有问题");  // "wrong chances of elves' aims"
    return 0;
  }
  std::vector<int> scores = GetNormalLevelDifficultScores(level, difficulty);
  auto highest = std::ranges::find_if(scores, [&](int most) { return most >= score; });
  int last = std::max(0, static_cast<int>(scores.size()) - 1);
  int index = std::min(static_cast<int>(highest - scores.begin()), last);
  if (step) step(index);
  return ratios[std::min(index, static_cast<int>(ratios.size()) - 1)];
}

// ----- what the player does

bool NewLevelDifficultySettingManager::IsRemoteOpenLevelDiffcultyChange() {
  return LevelDifficultySettingManager::IsRemoteOpenLevelDiffcultyChange();
}

void NewLevelDifficultySettingManager::OnStart() {
  if (!IsOpenSetting()) Note("未开启难度设置");  // "easing is off"
}

void NewLevelDifficultySettingManager::SaveBehavior(PlayerBehaviorType type) {
  if (type == PlayerBehaviorType::EveryDayFirstLevel && !IsCanSaveEveryDayFirstBehavior()) return;
  PlayerBehaviorModel::Instance().SavePlayerBehaviorByLevel(CommonModel::Instance().OpenLevel(), {{type, 1}});
}

bool NewLevelDifficultySettingManager::IsAfterThreeDay() {
  return Today() - DateTimeHelper::GetDay(LoginJson::GetFirstLoginTime()) > 2;
}

bool NewLevelDifficultySettingManager::IsTodayFirstTime() {
  constexpr const char* kKey = "UseDifficultyDayCount";
  if (Preferences::GetInt(kKey) == Today()) return false;
  Preferences::SetInt(kKey, Today());
  Preferences::Save();
  return true;
}

int NewLevelDifficultySettingManager::GetPlayerBehaviorCount(int level, PlayerBehaviorType type) {
  return CollectionHelper::Get(PlayerBehaviorModel::Instance().GetPlayerBehaviorByLevel(level), type);
}

int NewLevelDifficultySettingManager::GetScore(int level) {
  const ::NewLevelDifficultySetting& setting = NewLevelDifficultySetting;
  struct Deed {
    PlayerBehaviorType type;
    const char* text;
    int weight;
  };
  using enum PlayerBehaviorType;
  const Deed deeds[] = {
      {NormalLevelRepeat, "开启关卡次数：", setting.NormalOpenLevelScore},           // "levels begun"
      {WatchAdsAddStepNum, "看广告接关次数：", setting.AdsRepeatScore},              // "moves for an advert"
      {UseCoinAddStepNum, "金币接关次数：", setting.CoinRepeatLevelScore},           // "moves for coins"
      {UseProp, "使用道具次数:", setting.UsePropScore},                              // "props used"
      {UseBoost, "使用boost次数：", setting.UseBoostScore},                          // "boosters used"
      {LastLevelUseCoinAddStepNum, "是否上次进行了金币接关：", kBoughtMovesBefore},  // "moves for coins last time"
      // "the day's first level, after three days"
      {EveryDayFirstLevel, "三天之后每天第一次进入关卡：", setting.OpenBehaviorScoreInEveryDayFirstLevel}};
  std::string lines;
  int score = 0;
  for (const Deed& deed : deeds) {
    int count = GetPlayerBehaviorCount(level, deed.type);
    lines += Str(deed.text, count, "\n");
    score += count * deed.weight;
  }
  Note(lines);
  return score;
}

void NewLevelDifficultySettingManager::ClearPlayerBehavior() {
  PlayerBehaviorModel::ClearLocalDataByLevel(CommonModel::Instance().OpenLevel());
}

void NewLevelDifficultySettingManager::OnLevelWin() {
  IsReduceDifficultyCount();
  ClearPlayerBehavior();
}

void NewLevelDifficultySettingManager::OnLevelFail() {
  if (!IsReduceDifficultyCount()) return;
  Note("失败：保送次数-1，行为分清0");  // "failed: one easing less, the deeds begin anew"
  ClearPlayerBehavior();
}

// ----- chances

bool NewLevelDifficultySettingManager::IsCanUseDifficultySetting(int level) {
  if (level < kFirstEasedLevel) return false;
  if (Preferences::GetInt(kDayKey) != Today()) {
    int most = NewLevelDifficultySetting.EveryDaySimplestCount;
    Note(Str("设置今天的最高保送次数：", most));  // "today's most easings"
    Preferences::SetInt(kDayKey, Today());
    Preferences::SetInt(kLeftKey, most);
    Preferences::Save();
  }
  return Preferences::GetInt(kLeftKey) > 0;
}

void NewLevelDifficultySettingManager::RecordEveryDaySimplestCount(int index, int level) {
  RecordSimplestLevel = index >= kTopStep ? level : 0;
}

bool NewLevelDifficultySettingManager::IsReduceDifficultyCount() {
  if (RecordSimplestLevel < 1 || RecordSimplestLevel != CommonModel::Instance().OpenLevel()) return false;
  int left = Preferences::GetInt(kLeftKey) - 1;
  Preferences::SetInt(kLeftKey, left);
  Preferences::Save();
  Note(Str("设置今天的最高保送次数-1,剩余的保送次数：", left));  // "one easing less today; left"
  return true;
}

float NewLevelDifficultySettingManager::Ratio(int level, LevelDifficult difficulty, int score,
                                              const std::vector<float>& ratios, float usual) {
  if (!IsCanUseDifficultySetting(level)) return usual;
  auto note = [&](int step) { RecordEveryDaySimplestCount(step, level); };
  return NewLevelDifficultySetting.GetRatio(level, score, difficulty, ratios, note);
}

float NewLevelDifficultySettingManager::GetElfTargetRatioByLevel(int level, LevelDifficult difficulty, int score) {
  return Ratio(level, difficulty, score, NewLevelDifficultySetting.ElfTargetRatios, 0);
}
float NewLevelDifficultySettingManager::GetElfCreateRatioByLevel(int level, LevelDifficult difficulty, int score) {
  return Ratio(level, difficulty, score, NewLevelDifficultySetting.ElfCreateRatios, kUsualElves);
}
float NewLevelDifficultySettingManager::GetRandomTwoChangeRatioByLevel(int level, LevelDifficult difficulty,
                                                                       int score) {
  return Ratio(level, difficulty, score, NewLevelDifficultySetting.RandomTwoChangeRate, 0);
}

// ----- elves

bool NewLevelDifficultySettingManager::IsGetItemKindWithRateControl(ItemKindRef& elf) {
  std::vector<ItemColor> colors = LevelData::GetRandomColor(LevelData::randomcolor);
  if (colors.empty()) colors = *LevelData::colorsDict;
  bool comes = !colors.empty() && TimeNumArrayUtil::CheckChance(RandomTwoChangeRatio, chance);
  elf = comes ? LevelEditorBase::THIS()->FindItem(chance.Pick(colors), ItemTypes::Elf) : nullptr;
  return comes;
}

std::vector<Ref<Ball>> NewLevelDifficultySettingManager::GetElfTarget(const std::vector<Ref<Ball>>& balls) {
  bool aims = TimeNumArrayUtil::CheckChance(ElfTargetRatio, chance);
  return aims ? BallManager::instance()->GetWorthyElfTargets(balls) : balls;
}

bool NewLevelDifficultySettingManager::IsContainPriorityElfTarget(Ball& ball) {
  return BallManager::instance()->IsContainPriorityElfTarget(ball);
}

bool NewLevelDifficultySettingManager::IsEliminateElfTarget(const Ball& ball) {
  return BallExpend::IsShunnedByElves(ball);
}
