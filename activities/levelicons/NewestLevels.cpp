#include "activities/levelicons/NewestLevels.h"

#include "foundation/player/CommonModel.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"

void NewestLevels::OpenNext(const std::string& event) {
  if (MapFeatures::openPeakRankReward()) return;
  auto open = [event] {
    if (!LevelsMap::IsGameCleared()) return MenuHub::OpenPlay(CommonModel::Instance().NowLevel());
    MenuHub::OpenPlay(PlayMode::Level{.number = LevelModel::Instance().FromUpperHalf(), .owner = event});
  };
  ProcessManager::Instance().InsertRegister(ProcessType::OpenPlay, open, nullptr, false, true);
}

bool NewestLevels::CountsFor(const std::string& event) {
  const PlayMode::Level& played = PlayMode::Played();
  if (PlayMode::IsInDungeon()) return false;
  if (played.owner.empty()) return LevelNotes::isNewest.Get();
  return played.owner == event || played.countsFor == PlayMode::CountsFor::All;
}
