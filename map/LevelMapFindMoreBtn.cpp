#include "map/LevelMapFindMoreBtn.h"

#include "foundation/player/GameInfoManager.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"

namespace {
Static<MenuPlayJoin> joined;
}  // namespace

void LevelMapFindMoreBtn::OnClick() {
  if (LevelsMap::IsGameCleared() && MapFeatures::openPeakRankReward()) return;
  MenuPlayHooks::LevelLocalBtnType = levelLocalBtnType;
  joined->Set([] { GameInfoManager::Instance().AddGameTempData("IsMapConflictLevel", true); }, [] { joined->Clear(); });
  auto handler = handlers->find(activityName);
  handler != handlers->end() ? handler->second() : LevelsMap::InsertOpenPlay();
}
