// From a level's button to the panel before that level.
#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/ShopMenus.h"
#include "ui/shell/panels/Panels.h"

namespace {

// Notes where the level stands in the dungeon's chapter. False when it isn't there: then the way leads back to the map.
bool OpenDungeonLevel(const PlayMode::Dungeon& dungeon, int levelNum) {
  if (HubFeatures::showsNormalChapter()) return false;
  int place = HubFeatures::dungeonLevelPlace(levelNum);
  if (place == 0) return MapFeatures::quitDungeon(), false;
  Preferences::SetInt(dungeon.name + "OpenLevel", place);
  GameInfoManager::Instance().AddGameTempData(dungeon.name + "OpenLevel", place);
  return true;
}

bool OffersPushPack(LevelDifficult difficulty) {
  ShopMenus* shop = ShopMenus::current();
  return shop && !PlayMode::IsInDungeon() &&
         ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_ShowBeginnerPack_InStart) &&
         (difficulty == LevelDifficult::HARD || difficulty == LevelDifficult::HEROIC) && shop->IsShowPushPack();
}

}  // namespace

void MenuManager::OpenPlay(int levelNum) { OpenPlay(PlayMode::Level{.number = levelNum}); }

void MenuManager::OpenPlay(PlayMode::Level level) {
  if (IsActive(menuPlay)) return EndProcess(ProcessType::OpenPlay);
  std::optional<PlayMode::Dungeon> dungeon = PlayMode::dungeon();
  if (!dungeon && level.number < LevelsMap::NORMAL_LEVEL_MAX)
    level.number = std::min(level.number, LevelsMap::LEVEL_NUM());
  if (dungeon && !OpenDungeonLevel(*dungeon, level.number)) return EndProcess(ProcessType::OpenPlay);
  PlayMode::Open(level);
  LevelData::GetTargetOnLevel(level.number);  // reads it for the panel
  GameState next =
      OffersPushPack(LevelData::GetDifficultyOnLevel(level.number)) ? GameState::LevelPushPack : GameState::PlayMenu;
  // A state that holds already is announced to nobody.
  if (GameEvent::State() == next) return OnStatusChanged(next);
  GameEvent::Instance()->SetGameStatus(next);
}

Object* MenuManager::MenuPlay() {
  if (!menuPlay) menuPlay = MenuFailed;
  if (!menuPlay)
    menuPlay = MenuFailed = AssetBundleManager::Instance().LoadObject("uicommon", "MenuPlay", PopupParent());
  return menuPlay.Get();
}

// The panel steps aside for the life shop and for the start. The process stays, so that nothing pops up meanwhile.
void MenuManager::ShowPlayMenu() {
  Object* panel = MenuPlay();
  if (!panel) return EndProcess(ProcessType::OpenPlay);
  Panels::Show({.panel = panel, .process = ProcessType::OpenPlay, .mayHide = true});
}
