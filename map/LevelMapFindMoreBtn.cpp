#include "map/LevelMapFindMoreBtn.h"

#include "level/plan/LevelNotes.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"

namespace {
Static<MenuPlayJoin> joined;
}  // namespace

void LevelMapFindMoreBtn::OnClick() {
  if (LevelsMap::IsGameCleared() && MapFeatures::openPeakRankReward()) return;
  MenuPlayHooks::LevelLocalBtnType = levelLocalBtnType;
  joined->Set([] { LevelNotes::carriesIcon.Set(true); }, [] { joined->Clear(); });
  auto handler = handlers->find(activityName);
  handler != handlers->end() ? handler->second() : LevelsMap::InsertOpenPlay();
}
