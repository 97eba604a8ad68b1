#include "level/plan/LevelDifficultyManager.h"

#include <algorithm>

#include "activities/tasks/RecordManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/core/Str.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ModelManager.h"
#include "level/plan/Chance.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"

namespace {

constexpr int kMaxScore = 30;
constexpr int kDailyBonus = 10;
constexpr int kLastLevels = 25;  // the newest ones are never eased
constexpr int kFirstLevelOfChance = 101;

constexpr int kWeights[] = {1, 2, 15, 4, 1};  // by BehaviourType

int Setting(RemoteConfigType type) { return ConfigManager::Instance().GetValue_int(type); }
bool Switch(RemoteConfigType type) { return ConfigManager::Instance().GetValue_bool(type); }

bool IsOneOfTheLast() {
  int level = CommonModel::Instance().OpenLevel(), last = LevelModel::Instance().LEVEL_NUM();
  return level > last - kLastLevels && level <= last;
}

bool HasEverBought() { return Preferences::GetInt("BuyerRankNew") > 0; }

}  // namespace

const LevelDifficultyManager::Steps LevelDifficultyManager::kFourSteps{{{LevelDifficult::NORMAL, {4, 8, 12, 16}},
                                                                        {LevelDifficult::HARD, {5, 10, 15, 20}},
                                                                        {LevelDifficult::HEROIC, {6, 12, 18, 24}}},
                                                                       {0.1f, 0.25f, 0.4f, 0.6f},
                                                                       {0.1f, 0.25f, 0.4f, 0.6f},
                                                                       {0.03f, 0.05f, 0.07f, 0.12f},
                                                                       {0.03f, 0.05f, 0.06f, 0.08f}};

const LevelDifficultyManager::Steps LevelDifficultyManager::kEightSteps{
    {{LevelDifficult::NORMAL, {2, 5, 8, 10, 13, 15, 18, 20}},
     {LevelDifficult::HARD, {3, 6, 9, 12, 14, 18, 20, 24}},
     {LevelDifficult::HEROIC, {4, 8, 10, 14, 18, 20, 24, 28}}},
    {0.1f, 0, 0.2f, 0.1f, 0.3f, 0, 0.4f, 0.4f},
    {0.1f, 0, 0.2f, 0.1f, 0.3f, 0, 0.4f, 0.4f},
    {0.03f, 0, 0.05f, 0.05f, 0.03f, 0.08f, 0.4f, 0.15f},
    {0.03f, 0, 0.05f, 0.05f, 0.03f, 0.06f, 0.4f, 0.1f}};

void LevelDifficultyManager::Init() {
  if (hasInit) return;
  hasInit = true;
  RecordManager& records = RecordManager::Instance();
  auto on = [&](RecordType type, std::function<void()> call) {
    records.AddEventListener([call](int, int) { call(); }, {type});
  };
  on(RecordType::LEVEL_PASS, [this] { WinConsume(CommonModel::Instance().OpenLevel()); });
  on(RecordType::LEVEL_START, [this] { RefreshData(); });
  on(RecordType::LEVEL_RETRY, [this] { AddBehaviourNum(BehaviourType::Retry); });
  on(RecordType::USE_COIN_MOREMOVE, [this] { AddBehaviourNum(BehaviourType::CoinMoreMove); });
  on(RecordType::WATCH_MOREMOVE_AD, [this] { AddBehaviourNum(BehaviourType::AdsMoreMove); });
  on(RecordType::USE_BOOST, [this] { AddBehaviourNum(BehaviourType::UseBoost); });
  on(RecordType::USE_PROP, [this] { AddBehaviourNum(BehaviourType::UseProp); });
}

void LevelDifficultyManager::AddBehaviourNum(BehaviourType type) {
  ChangeBehaviourNum(kWeights[static_cast<int>(type)]);
}

int LevelDifficultyManager::Score() const { return std::clamp(localBehaviourScoreLink.GetValue(), 0, kMaxScore); }

void LevelDifficultyManager::ChangeBehaviourNum(int num) {
  if (isBlock) return;
  localBehaviourScoreLink.SetValue(std::clamp(Score() + num, 0, kMaxScore));
}

void LevelDifficultyManager::CheckActiveSubdivision() {
  if (Switch(RemoteConfigType::If_DifficultControl_Subdivided)) steps_ = &kEightSteps;
}

bool LevelDifficultyManager::IsBlocked() {
  int limit = Setting(RemoteConfigType::DifficultControlGuaranteedLimited);
  return IsOneOfTheLast() || !Switch(RemoteConfigType::DifficultControlActive) ||
         !ModelManager::Instance().GetModel<UserDataModel>().IsNewBuy() ||
         (limit > 0 && guaranteedCountLink.GetValue() >= limit) ||
         CommonModel::Instance().NowLevel() < Setting(RemoteConfigType::DifficultControlOpenLevel);
}

void LevelDifficultyManager::RefreshData() {
  nowDifficultChangeLevel = -1;
  isBlock = IsBlocked();
  if (IsOneOfTheLast()) localBehaviourScoreLink.SetValue(0);

  int level = CommonModel::Instance().OpenLevel();
  if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE && LevelModel::Instance().IsFirstChallengeLevel()) {
    // The first challenge of all is made as easy as can be.
    if (Preferences::GetInt("ChallengeLevel_First")) return;
    nowDifficultChangeLevel = static_cast<int>(steps_->elfCreateRate.size()) - 1;
    Preferences::SetInt("ChallengeLevel_First", 1);
    GameUtils::Log(Str("LevelDiffculty : Difficulty_Level:", nowDifficultChangeLevel), GameUtils::Color::red);
    return;
  }
  if (isBlock) return;

  CheckActiveSubdivision();
  auto thresholds = steps_->difficultDic.find(LevelData::GetDifficult());
  if (thresholds == steps_->difficultDic.end()) return;
  int score = Score() + adjustment();
  if (level >= kFirstLevelOfChance) score += chance.Int(-6, 9);
  const std::vector<int>& steps = thresholds->second;
  nowDifficultChangeLevel = static_cast<int>(std::ranges::upper_bound(steps, score) - steps.begin()) - 1;
  if (nowDifficultChangeLevel == static_cast<int>(steps.size()) - 1) {
    guaranteedCountLink.SetValue(guaranteedCountLink.GetValue() + 1);
  }
}

void LevelDifficultyManager::WinConsume(int currentLevel) {
  if (isBlock) return;
  if (nowDifficultChangeLevel >= 0) {
    FirebaseRecordManager::RecordDataByEvent(
        FirebaseRecordManager::RecordType::Easy_Pass,
        {"LevelNum", CommonModel::Instance().OpenLevel(), "EasyActive", nowDifficultChangeLevel});
  }
  int consumed = Setting(currentLevel < 100    ? RemoteConfigType::DifficultControlWinConsume_1
                         : currentLevel < 1000 ? RemoteConfigType::DifficultControlWinConsume_100
                                               : RemoteConfigType::DifficultControlWinConsume_1000);
  ChangeBehaviourNum(HasEverBought() ? -2 * consumed : -consumed);
}

void LevelDifficultyManager::NewDayDataChange() {
  if (CommonModel::Instance().NowLevel() < Setting(RemoteConfigType::DifficultControlOpenLevel)) return;
  guaranteedCountLink.SetValue(0);
  DateTime now = DateTimeExpend::Now();
  if (!firstActiveDayLink.HasKey()) firstActiveDayLink.SetValue(now.Date());
  double hours = (now - firstActiveDayLink.GetValue()).TotalHours();
  if (hours > Setting(RemoteConfigType::DifficultControlStartDayWithInitialScore) * 24) ChangeBehaviourNum(kDailyBonus);
}
