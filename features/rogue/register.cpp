#include "activities/frame/Activities.h"
#include "activities/frame/LaunchCondition.h"
#include "ads/LocalAdverts.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "features/rogue/hud/RogueEndPanels.h"
#include "features/rogue/hud/RogueHud.h"
#include "features/rogue/hud/RoguePrefailPanel.h"
#include "features/rogue/map/RogueMainPanel.h"
#include "features/rogue/map/RogueMapUI.h"
#include "features/rogue/map/RogueStoryPanel.h"
#include "features/rogue/map/RogueTalentPanel.h"
#include "features/rogue/map/RogueViewPanel.h"
#include "features/rogue/map/RogueZoneMap.h"
#include "features/rogue/run/RogueBoss.h"
#include "features/rogue/run/RogueBossHpBar.h"
#include "features/rogue/run/RogueResult.h"
#include "features/rogue/run/RogueSystem.h"
#include "features/rogue/skills/RogueDataModel.h"
#include "features/rogue/skills/RogueSkillReachPanel.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ConsoleWords.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/LevelQuestions.h"
#include "level/road/AnimationManager.h"
#include "map/MapFeatures.h"
#include "program/Subsystems.h"
#include "ui/kit/PriceLabel.h"

void RegisterRogueTables();

namespace {

bool IsRun(const PlayMode::Level& level) { return level.owner == RogueMapUI::kName; }

void JoinLevels() {
  LevelQuestions::levelWoke.Answer([] {
    if (IsRun(PlayMode::Played())) RogueSystem::Begin(PlayMode::Played().shownNumber);
  });
  PlayMode::ended.Answer([](const PlayMode::Level& level, PlayMode::End end) {
    if (!IsRun(level) || !RogueSystem::IsActive()) return;
    // Who isn't shown a last panel in the level sees on the map what he gets.
    const RogueSystem& tower = *RogueSystem::Instance();
    bool isWon = end == PlayMode::End::Won;
    if (isWon || (level.hasLossPanel && tower.hasFallen)) RogueResult::Settle(tower.run, isWon);
  });
  AnimationManager::leavingForMap.Answer(
      [] { GameInfoManager::Instance().RemoveGameTempData(RogueMapUI::CheckTempDataName); });
  MapFeatures::blockMapActions.Answer(RogueResult::SettleOnMap);
}

}  // namespace

void RegisterRogue(TypeRegistry& types) {
  RegisterRogueTables();
  types.Add<RogueMapUI>();
  types.Add<RogueViewPanel>();
  types.Add<RogueViewPanelPage>();
  types.Add<RogueTalentPanel>();
  types.Add<RogueTalentBuyTip>();
  types.Add<RogueMainPanel>();
  types.Add<RogueZoneMap>();
  types.Add<RogueStoryPanel>();
  types.Add<RogueSkillReachPanel>();
  types.Add<RogueBoss>();
  types.Add<RogueBossHpBar>();
  types.Add<RogueUI_HP>();
  types.Add<RogueDownCountText>();
  types.Add<RogueStageBar>();
  types.Add<RogueGuideTip>();
  types.Add<RogueLearned>();
  types.Add<RoguePrefailPanel>();
  types.Add<RogueGameOverPanel>();
  types.Add<RogueWinPanel>();
  JoinLevels();
  Activities::Add({.name = RogueMapUI::kName,
                   .lasting = {"RogueOpenTime", "RogueInGameToken", "Rogue_*", "R_C_*", "ItemTypeNum_RogueCoin"}});
  LocalAdverts::isYetToOpen.Answer([](const std::string& title) {
    return title == "Rogue_Title" &&
           CommonModel::Instance().NowLevel() < BaseLaunchCondition::Of(RogueMapUI::kName)->UnlockLevel();
  });
  EventItems::Add({.item = TotalItemType::RogueCoin});
  PriceLabel::Add("TowerRun", RogueMapUI::kRunCost);
  PriceLabel::Add("TowerGoingOn", RoguePrefailPanel::kPrice);
  ConsoleWords::Add("-rtr", [](ConsoleCall&) {
    RogueDataModel::Reset();
    return true;
  });
}
