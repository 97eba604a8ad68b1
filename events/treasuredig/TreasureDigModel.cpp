#include "events/treasuredig/TreasureDigModel.h"

#include "board/PlayMode.h"
#include "engine/objects/Scenes.h"
#include "ui/kit/items/SpriteManager.h"

TreasureDigModel::TreasureDigModel() {
  Scenes::Loaded().Add([this](const std::string&) {
    if (showsShells) SetShowsShells(true);
  });
}

bool TreasureDigModel::isShowReward() const { return isActivity && !PlayMode::IsInDungeon(); }

void TreasureDigModel::SetShowsShells(bool shows) { SpriteManager::Instance()->isOldActivity = showsShells = shows; }
