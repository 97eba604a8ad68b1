#include "activities/levelicons/MapConflictActivity.h"

#include <algorithm>
#include <map>

#include "activities/levelicons/ActivityRewardModel.h"
#include "board/PlayMode.h"
#include "economy/RetrieveManager.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "gameplay/GameEvent.h"
#include "map/LevelMapFindMoreBtn.h"
#include "map/LevelsMap.h"
#include "map/MapFeatures.h"

namespace {

constexpr int kHighestFlag = 999;

// What a level leaves for an event's next object.
struct Won {
  IconWin icon = IconWin::None;
  ItemPackage journaled;
  int level = 0;
};
Static<std::map<std::string, Won>> wins;

IconWin KindOfWin() {
  if (!LevelsMap::IsGameCleared()) return IconWin::NewestLevel;
  return Preferences::GetInt("CurrentPrize_AllClearenceGift") != 0 ? IconWin::AfterClearingGift
                                                                   : IconWin::AfterClearing;
}

void CheckActive(Won& won, const ItemPackage& package) {
  if (won.icon != IconWin::None) return;
  won.icon = KindOfWin();
  won.journaled = package;
  for (auto [item, count] : package.GetItems()) RetrieveManager::Instance().RecordItems(item, count);
}

}  // namespace

void LevelIconActivity::Init(DateTime start, DateTime end) {
  if (std::exchange(isInit, true)) return;
  TimedActivity::Init(start, end);
  InitLevelIcons();
  RemoveHasWinIcon();
  PayWonIcon();
  MenuPlayHooks::openPanelCheck->Add(this, [this](int) { NoteIconOnPanel(); });
  MenuPlayHooks::startGameCheck->Add(this, [this] { CheckGameStart(); });
  MenuPlayHooks::RegisterMapIconCheck(this, this);
}

IconWin& LevelIconActivity::canGetReward() const { return (*wins)[activityName].icon; }

// ----- on the map

void LevelIconActivity::InitLevelIcons() {
  InitLevelsMapModule(iconType, levelModuleSerial);
  levelsMapModule->SetNewestLevelFlag(std::clamp(GetIconCountMethod() - 1, 0, kHighestFlag));
  levelsMapModule->RegisterLevelIconNewestLevel();

  auto openNext = [module = levelsMapModule] {
    if (module) module->OpenNextCanGetItemLevel();
    return static_cast<bool>(module);
  };
  LevelsMap::Instance()->RegisterActivityFindMore(0, openNext);
  (*LevelMapFindMoreBtn::handlers)[activityName] = openNext;
}

int LevelIconActivity::GetIconCountMethod() { return levelsMapModule->NewestLevelFlag() + 1; }

void LevelIconActivity::OpenNextCanGetItemLevel() const {
  if (LevelsMap::IsGameCleared() && MapFeatures::openPeakRankReward()) return;
  levelsMapModule->OpenNextCanGetItemLevel();
}

// ----- before a level

bool LevelIconActivity::CanShowIcon() {
  if (PlayMode::IsInDungeon() || !IsInTime()) return false;
  if (PlayMode::isPeakRankPlay()) return true;
  int level = CommonModel::Instance().OpenLevel();
  return LevelsMap::IsGameCleared() ? levelsMapModule->IfContainLevel(level) >= 0 : level == LevelsMap::NowLevel();
}

void LevelIconActivity::NoteIconOnPanel() {
  if (!CanShowIcon()) return;
  MenuPlayHooks::SetTabItems(GetIconType(), GetIconCount());
  MenuPlayHooks::closeEvent->RemoveOwner(this);
  MenuPlayHooks::closeEvent->Add(this, MenuPlayHooks::ClearAddItems);
}

void LevelIconActivity::OfferOnLevels() {
  MenuPlayHooks::openPanelCheck->Add(this, [this](int) {
    ActivityRewardModel::Instance().SaveActivityReward(activityName,
                                                       CanShowIcon() ? SubItemData(iconType, 1) : SubItemData());
  });
}

void LevelIconActivity::CheckGameStart() {
  if (!LevelIconActivity::CanShowIcon()) return;
  GameInfoManager::Instance().AddGameTempData("IsMapConflictLevel", true);
  if (LevelsMap::IsGameCleared())
    GameEvent::OnWinGame().Add([name = activityName](int level, int) { (*wins)[name].level = level; });
  OnWinGameAttach();
}

void LevelIconActivity::OnWinGameAttach() {
  ItemPackage package = isBlockAutoGet ? ItemPackage() : GetRewardPackage();
  GameEvent::OnWinGame().Add([name = activityName, package](int, int) { CheckActive((*wins)[name], package); });
}

// ----- after a level

ItemPackage LevelIconActivity::GetRewardPackage() {
  return iconType == TotalItemType::None ? ItemPackage() : ItemPackage{{iconType, 1}};
}

void LevelIconActivity::RemoveHasWinIcon() {
  int level = std::exchange((*wins)[activityName].level, 0);
  levelsMapModule->RemoveLevelData(levelsMapModule->IfContainLevel(level));
}

void LevelIconActivity::PayWonIcon() {
  if (canGetReward() == IconWin::None) return;
  Preferences::Together together;
  RetrieveManager::Instance().ComfirmItems(std::exchange((*wins)[activityName].journaled, {}));
  CanGetItemMethod();
  if (!isBlockAutoGet) levelsMapModule->GetLevelReward(canGetReward(), GetRewardPackage());
}
