#include "map/LevelMapFindMoreBtn.h"

#include "level/road/start/LevelEntry.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"

void LevelMapFindMoreBtn::OnClick() {
  if (LevelsMap::IsGameCleared() && MapFeatures::openPeakRankReward("")) return;
  MenuPlayHooks::LevelLocalBtnType = levelLocalBtnType;
  LevelEntry::MarkNext();
  auto handler = handlers->find(activityName);
  handler != handlers->end() ? handler->second() : LevelsMap::InsertOpenPlay();
}
