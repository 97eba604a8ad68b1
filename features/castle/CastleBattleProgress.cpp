#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "features/castle/CastleBattleManager.h"
#include "features/castle/tables/CastleBattleTemplateManager.h"
#include "foundation/player/CommonModel.h"

namespace {

constexpr int kComplete = 2;
constexpr const char* kFailed = "CastleBattleNowLevelHasFailed";

}  // namespace

std::vector<CastleBattleLevelData> CastleBattleManager::Levels() {
  using enum RemoteConfigType;
  auto levels = Orbis::Config::CastleBattleTemplateManager::Instance().GetData();
  size_t next = 0;
  for (RemoteConfigType remote : {CastleBattle_ActiveLevel_1, CastleBattle_ActiveLevel_2, CastleBattle_ActiveLevel_3}) {
    if (next < levels.size()) levels[next++].activeLevel = ConfigManager::Instance().GetValue<int>(remote);
  }
  return levels;
}

std::string CastleBattleManager::GetPrefPrevName(int level) {
  return Str("MiniGame_CastleBattle_LevelComplete_", level);
}

bool CastleBattleManager::IsTargetLevelCanPlay(int level) {
  return Preferences::GetInt(GetPrefPrevName(level)) != kComplete;
}

bool CastleBattleManager::HasCompleteAllLevel() {
  return std::ranges::none_of(Levels(), IsTargetLevelCanPlay, &CastleBattleLevelData::activeLevel);
}

int CastleBattleManager::NowAbleLevels() {
  int newest = CommonModel::Instance().NowLevel();
  return static_cast<int>(std::ranges::count_if(Levels(), [newest](const CastleBattleLevelData& castle) {
    return castle.activeLevel <= newest && IsTargetLevelCanPlay(castle.activeLevel);
  }));
}

bool CastleBattleManager::CheckIsTargetLevel() {
  int newest = CommonModel::Instance().NowLevel();
  return std::ranges::count(Levels(), newest, &CastleBattleLevelData::activeLevel) > 0 && IsTargetLevelCanPlay(newest);
}

bool CastleBattleManager::IsNowLevelFailed() { return Preferences::GetInt(kFailed) == 1; }

void CastleBattleManager::NoteFight() {
  Preferences::SetInt(kFailed, 1);
  Preferences::Save();
}

void CastleBattleManager::ForgetFight() { Preferences::SetInt(kFailed, 0); }

void CastleBattleManager::SkipLevel(int level) {
  Preferences::Together together;
  Preferences::SetInt(GetPrefPrevName(level), kComplete);
  ForgetFight();
}

void CastleBattleManager::WinLevel(int level) {
  SkipLevel(level);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Castle_Battle_Success,
                                           {"LevelNum", level});
}
