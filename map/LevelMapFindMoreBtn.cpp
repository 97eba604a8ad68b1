#include "map/LevelMapFindMoreBtn.h"

#include "foundation/player/GameInfoManager.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"

namespace {

// Not the button's own: it goes with its panel before the level starts.
Static<ListenerToken> startHook{0}, closeHook{0};

void Unhook() {
  MenuPlayHooks::startGameCheck->Remove(startHook);
  MenuPlayHooks::closeEvent->Remove(closeHook);
}

}  // namespace

void LevelMapFindMoreBtn::OnClick() {
  if (LevelsMap::IsGameCleared() && MapFeatures::openPeakRankReward()) return;
  MenuPlayHooks::LevelLocalBtnType = levelLocalBtnType;
  Unhook();
  startHook = MenuPlayHooks::startGameCheck->Add(
      [] { GameInfoManager::Instance().AddGameTempData("IsMapConflictLevel", true); });
  closeHook = MenuPlayHooks::closeEvent->Add(Unhook);
  auto handler = handlers->find(activityName);
  handler != handlers->end() ? handler->second() : LevelsMap::InsertOpenPlay();
}
