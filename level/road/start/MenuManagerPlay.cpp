// From a level's button to the panel before that level.
#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/LevelEntry.h"
#include "map/MapFeatures.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/ShopMenus.h"
#include "ui/shell/panels/Panels.h"

namespace {

// Whoever sends the player from a dungeon to a level of the map: he leaves it first.
void OpenBehindClouds(const PlayMode::Level& level) {
  MapFeatures::quitDungeon([level] { MenuHub::QueuePlay(level); });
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
  bool isOfMap = level.dungeonLevel == 0, isInDungeon = PlayMode::IsInDungeon();
  if (isInDungeon && isOfMap) OpenBehindClouds(level);
  if (isInDungeon == isOfMap || (isInDungeon && HubFeatures::showsNormalChapter()))
    return EndProcess(ProcessType::OpenPlay);
  if (isOfMap && level.number < LevelModel::NORMAL_LEVEL_MAX)
    level.number = std::min(level.number, LevelModel::Instance().LEVEL_NUM());
  if (!LevelEntry::Open(level)) return EndProcess(ProcessType::OpenPlay);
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
