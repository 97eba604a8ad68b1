#include "level/plan/LevelModel.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "content/tables/ChapterTemplateManager.h"
#include "content/tables/MaxLevelTimeLimitTemplateManager.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Random.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/Timer.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"

using namespace Orbis::Config;

namespace {

constexpr const char* kLogTag = "LevelModel";
constexpr int kHeroicCoins = 150, kHardCoins = 100;
constexpr int kChallengeCoins = 300;

const ChapterTemplateManager& Chapters() { return ChapterTemplateManager::Instance(); }

std::string ChallengeKey(int level) { return Str("ChallengeLevelResult_", level); }

TotalItemType Prop(int index) {
  return static_cast<TotalItemType>(static_cast<int>(TotalItemType::BombBallBoost) + index);
}

bool HasStars(int level) { return CommonModel::Instance().GetLevelStarsCount(level) > 0; }

}  // namespace

// ----- the map's size

int LevelModel::GetAllLevelNum() { return Chapters().GetAllLevelNum(); }

int LevelModel::CurrentMaxLevel() {
  LoadLevelNumAndChapterNum();
  return currentMaxLevl;
}

int LevelModel::LEVEL_NUM() {
  LoadLevelNumAndChapterNum();
  return levelNum;
}

int LevelModel::CHAPTER_NUM() {
  LoadLevelNumAndChapterNum();
  return chapterNum;
}

const std::vector<int>& LevelModel::ChapterLevels() {
  LoadLevelNumAndChapterNum();
  return chapterLevels;
}

void LevelModel::LoadLevelNumAndChapterNum(bool force) {
  if (isInit && !force) return;
  isInit = true;
  DateTime now = DateTimeExpend::Now();
  currentMaxLevl = GetMaxLevelByTime(now, [this](DateTime end) { AddTimer(end); });
  auto newest = Chapters().GetLevelNumAndChapterNum(currentMaxLevl);
  levelNum = newest.levelNum;
  chapterNum = newest.chapterNum;
  chapterLevels = GetLimitedChapterLevel();
  // "now; highest level, chapters, levels"
  GameUtils::LogBold(Str("当前时间：", now.Text(), ",最大关卡数为：", currentMaxLevl, " 最大章节数：", chapterNum,
                         ",最大关卡数：", levelNum),
                     GameUtils::Color::black, kLogTag);
}

std::vector<int> LevelModel::GetLimitedChapterLevel() {
  std::vector<int> levels;
  int left = levelNum;
  for (int chapter = 0; chapter < chapterNum; ++chapter) {
    levels.push_back(std::min(left, Chapters().GetAllChapters()[chapter].AllLevels));
    left -= levels.back();
  }
  return levels;
}

int LevelModel::GetMaxLevelByTime(DateTime now, const std::function<void(DateTime)>& ends) {
  int all = GetAllLevelNum();
  int cap =
      MaxLevelTimeLimitTemplateManager::Instance().GetMaxLevelByTime(now, all, LocalSaveOpenLevel.GetValue(), ends);
  cap = std::min(cap, all);  // a table may promise levels that aren't there yet
  LocalSaveOpenLevel.SetValue(cap);
  return cap;
}

void LevelModel::AddTimer(DateTime date) {
  if (date < DateTimeExpend::Now()) return;
  GameUtils::LogBold("add Timer1");
  if (timerEvent) Timer::DestroyTimer1(timerEvent, false);
  timerEvent = Timer::AddTimer1(date, [this] {
    timerEvent = nullptr;
    GameUtils::LogBold("时间 LevelModel计时器触发", GameUtils::Color::black, kLogTag);  // "the timer went off"
    LoadLevelNumAndChapterNum(true);
  });
}

// ----- what was passed

int LevelModel::FromUpperHalf() { return Random::Int(LEVEL_NUM() / 2, LEVEL_NUM()); }

bool LevelModel::IsPassAllLevel() { return HasStars(LEVEL_NUM()); }

bool LevelModel::IsHavePassLevel() {
  if (!PlayMode::IsInDungeon()) return HasStars(CommonModel::Instance().OpenLevel());
  return Preferences::GetInt(PlayMode::DungeonStarsKey(PlayMode::dungeon()->name, PlayMode::DungeonLevel())) > 0;
}

int LevelModel::AwardCoinCountByLevelDiffculty() {
  switch (LevelData::GetDifficult()) {
    case LevelDifficult::HEROIC:
      return kHeroicCoins;
    case LevelDifficult::HARD:
      return kHardCoins;
    default:
      return 0;
  }
}

// ----- challenge levels

int LevelModel::GetChallengeLevelResult(int level) const { return Preferences::GetInt(ChallengeKey(level)); }

void LevelModel::SetChallengeLevelResult(int value, int level) {
  if (level == 0) level = CommonModel::Instance().OpenLevel();
  int before = GetChallengeLevelResult(level);
  if (before >= value) {
    // "the result can't change so"
    return GameUtils::Log(Str("ChallengeLevelResult:", level, "当前结果不可从", before, "变更为", value));
  }
  GameUtils::Log(Str("ChallengeLevelResult:", level, "当前结果为", value));  // "the result is"
  Preferences::SetInt(ChallengeKey(level), value);
}

bool LevelModel::IsFirstChallengeLevel(bool isMenuPlay, bool isMap, bool isFailedRecord, int level) {
  if (!ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_Start_Challenge_Level_Show)) return false;
  CommonModel& player = CommonModel::Instance();
  if (level == 0) level = player.OpenLevel();
  switch (GetChallengeLevelResult(level)) {
    case NeverTried:
      return level >= player.NowLevel();
    case Started:
      return !isMenuPlay && !isMap;
    case Won:
      return !isMenuPlay && (!isMap || (Scenes::ActiveName() == "map" && player.GetLevelStarsCount(level) == 3));
    case GivenUp:
      return isFailedRecord;
    default:
      return false;
  }
}

ItemPackage LevelModel::AwardChallengeLevelReward() {
  if (!challengeLevelReward.HasKey()) {
    int one = Random::Int(0, 3), other = Random::Int(0, 3);
    if (other == one) ++other;
    challengeLevelReward.SetValue({{TotalItemType::Coin, kChallengeCoins}, {Prop(one), 1}, {Prop(other), 1}});
    Preferences::Save();  // he sees now what he will win
  }
  return challengeLevelReward.GetValue();
}

void LevelModel::ClearChallengeLevelReward() {
  if (challengeLevelReward.HasKey()) challengeLevelReward.RemoveKey();
}

// ----- nothing in the game calls these

int LevelModel::LastLevelOfChapterBefore() { return Chapters().GetLevelNum(std::max(1, CHAPTER_NUM() - 1)); }

bool LevelModel::IsPassLastChapterLastLevel() {
  int level = LastLevelOfChapterBefore();
  GameUtils::LogBold(Str("IsPassLastChapterLastLevel:", level));
  return HasStars(level);
}

bool LevelModel::IsPassMaxChpaterFirstLevel() {
  int level = LastLevelOfChapterBefore() + 1;
  GameUtils::LogBold(Str("IsPassMaxChpaterFirstLevel:", level));
  return HasStars(level);
}
