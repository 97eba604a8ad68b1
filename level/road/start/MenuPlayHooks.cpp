#include "level/road/start/MenuPlayHooks.h"

#include "foundation/player/GameInfoManager.h"
#include "level/plan/PlayMode.h"

namespace {
constexpr const char* kItemType = "MapConflictNowLevelType";
constexpr const char* kItemNum = "MapConflictNowLevelNum";
}  // namespace

void MenuPlayHooks::RegisterMapIconCheck(const Referable* owner, IMenuPlayIcon* icon) {
  if (icon) levelStarts->Add(owner, [icon] { icon->StartPlay(); });
}

void MenuPlayHooks::SetTabItems(TotalItemType type, int num) {
  GameInfoManager& notes = GameInfoManager::Instance();
  if (type < notes.GetGameTempData(kItemType, false, TotalItemType::None)) return;
  notes.AddGameTempData(kItemType, type);
  notes.AddGameTempData(kItemNum, num);
}

SubItemData MenuPlayHooks::TabItem() {
  GameInfoManager& notes = GameInfoManager::Instance();
  return {notes.GetGameTempData(kItemType, false, TotalItemType::None), notes.GetGameTempData(kItemNum, false, 0)};
}

void MenuPlayHooks::ClearAddItems() {
  GameInfoManager::Instance().RemoveGameTempData(kItemType);
  GameInfoManager::Instance().RemoveGameTempData(kItemNum);
}

void MenuPlayHooks::ClearShowingHooks() {
  *extraStartGameCheck = nullptr;
  *extraGetTarget = *extraButton = nullptr;
  *extraTitleFromAB = *extraBaseUIFromAB = *extraHeadFromAB = {};
}

// ----- nothing in the game calls these

bool MenuPlayHooks::CheckIsNewestLevelFlag() {
  PlayMode::Kind kind = PlayMode::Played().kind;
  return kind == PlayMode::Kind::Newest || kind == PlayMode::Kind::Island;
}
