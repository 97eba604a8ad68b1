// From the choice of a level to its cup.
#include "activities/frame/ActivityManager.h"
#include "content/FirebaseRecordManager.h"
#include "engine/core/Log.h"
#include "engine/time/Random.h"
#include "features/ranks/peak/PeakRankActivity.h"
#include "features/ranks/peak/PeakRankModel.h"
#include "foundation/data/GameUtils.h"
#include "level/plan/LevelModel.h"
#include "level/road/start/MenuPlayHooks.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"

void PeakRankActivity::OpenNextCanGetRewardLevel(Action action, const std::string& returnsTo) {
  MenuHub::QueuePlay([self = Ref(this), action, returnsTo] {
    if (!self) return false;
    if (action) action();
    MenuPlayHooks::LevelLocalBtnType = LevelLocalBtnType::PeakRank;
    PlayMode::Level level{.number = self->RandomLevel(), .owner = kName, .returnsTo = returnsTo};
    level.shownNumber = CurLevelNum();
    level.modular = kName;
    level.winPanel = {"peakrank", "PeakRankMenuWinPanel"};
    level.standsForNewest = true;
    level.paysCoins = level.teaches = level.difficultyCounts = false;
    MenuHub::OpenPlay(level);
    return true;
  });
}

int PeakRankActivity::RandomLevel() {
  Saved saved;
  if (saved.RecordWinLevel.GetValue() == 0) {
    Preferences::Together together;
    SetPeakRankLevel();
    std::vector<int> pool = saved.RecordFixedLevels.GetValue();
    saved.RecordWinLevel.SetValue(pool.empty() ? LevelModel::Instance().FromUpperHalf() : Random::Pick(pool));
  }
  return saved.RecordWinLevel.GetValue();
}

void PeakRankActivity::SetPeakRankLevel() {
  if (!Saved().RecordFixedLevels.GetValue().empty()) return;
  if (AllHardAndSurpHardLevels.empty()) LogError("LevelsMap Is Null Or LevelsMap.AllHardAndSurpHardLevels Is Null");
  std::vector<int> pool = AllHardAndSurpHardLevels;
  std::erase_if(pool, [](int level) { return level >= LevelModel::Instance().LEVEL_NUM(); });
  Saved().RecordFixedLevels.SetValue(pool);
}

void PeakRankActivity::WinGame(const PlayMode::Level& played, PlayMode::End end) {
  if (played.owner != kName || end != PlayMode::End::Won) return;
  Preferences::Together together;
  int level = Saved().RecordWinLevel.GetValue();
  Saved().IsHaveReward.SetValue(level > 0);
  if (level <= 0) return;
  RemoveLevel(level);
  SyncDataToServer();
  ActivityManager::AddItemSnyDic(kName, 1);
  FirebaseRecordManager::RecordDataByEvent("Peak_Rank_Level_Pass", {"PeakRankLevel", CurLevelNum()});
}

void PeakRankActivity::RemoveLevel(int level) {
  Saved saved;
  std::vector<int> pool = saved.RecordFixedLevels.GetValue();
  if (auto found = std::ranges::find(pool, level); found != pool.end()) pool.erase(found);
  saved.RecordFixedLevels.SetValue(pool);
  saved.RecordWinLevel.SetValue(0);
  saved.RecordUseLevelNum.SetValue(CurLevelNum() + 1);
}

void PeakRankActivity::SyncDataToServer() {
  PeakRankModel& model = PeakRankModel::Instance();
  int cups = model.PlayerRankData().CupCount + 1;
  model.SaveCurPlayerDataToLocal(cups, false);
  // "sends the entry"
  GameUtils::Log(Str("PeakRank:同步数据：PlayerSerialNumber：", model.PlayerSerialNumber(), ",Cup:", cups,
                     ",Term:", model.ActivitySerialNumber()));
  model.SendOwnEntry(cups, [] { PeakRankModel::Instance().SyncServerCurGroupAllPlayerDatas(); });
}
