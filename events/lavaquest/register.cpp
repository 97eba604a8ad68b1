#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/lavaquest/LavaDungeonActivity.h"
#include "events/lavaquest/panels/LavaDungeonMapButton.h"
#include "events/lavaquest/panels/LavaDungeonMapPanel.h"
#include "events/lavaquest/panels/LavaDungeonPanels.h"
#include "events/lavaquest/rules/LavaDungeonModel.h"
#include "level/road/results/LostItems.h"
#include "program/Subsystems.h"

void RegisterLavaquest(TypeRegistry& types) {
  types.Add<LavaDungeonActivity>();
  types.Add<LavaDungeonMapButton>();
  types.Add<LavaDungeonMapPanel>();
  types.Add<LavaDungeonPanel>();
  types.Add<LavaDungeonRewardSet>();
  types.Add<LavaDungeonStartPanel>();
  Activities::Add(
      {.name = LavaDungeonActivity::kName,
       .saves = {"LavaDungeon_SelfState", "LavaDungeon_Levels", "LavaDungeon_CurrentPeople", "LavaDungeon_Old*",
                 "LavaDungeon_RestartTime", "LavaDungeon_CycleEndTime", "LavaDungeon_HeadList", "LavaDungeon_Reward",
                 "LavaDungeon_ReChanllenge", "LavaDubgeon_CurrentPop"},
       .lasting = {"LavaDungeon_FirstPop", "LavaDungeon_MapGuide"}});
  auto isOpen = [] { return LavaDungeonModel::State() == LavaDungeonState::Open; };
  PlayMode::ended.Answer(LavaDungeonModel::OnLevelEnded);
  PlayMode::isLavaQuestOpen.Answer(isOpen);
  LostItems::lavaLevels.Answer([isOpen]() -> std::optional<int> {
    if (!isOpen() || !PlayMode::Played().IsStepOf(LavaDungeonModel::kEvent)) return std::nullopt;
    return LavaDungeonModel::Levels();
  });
}
