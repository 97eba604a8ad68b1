#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "features/rogue/map/RogueMainPanel.h"
#include "features/rogue/map/RogueMapUI.h"
#include "features/rogue/map/RogueStoryPanel.h"
#include "features/rogue/map/RogueTalentPanel.h"
#include "features/rogue/map/RogueViewPanel.h"
#include "features/rogue/map/RogueZoneMap.h"
#include "features/rogue/skills/RogueDataModel.h"
#include "features/rogue/skills/RogueSkillReachPanel.h"
#include "foundation/player/ConsoleWords.h"
#include "program/Subsystems.h"

void RegisterRogueTables();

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
  Activities::Add({.name = RogueMapUI::kName,
                   .lasting = {"RogueOpenTime", "RogueInGameToken", "Rogue_*", "R_C_*", "ItemTypeNum_RogueCoin"}});
  EventItems::Add({.item = TotalItemType::RogueCoin});
  ConsoleWords::Add("-rtr", [](ConsoleCall&) {
    RogueDataModel::Reset();
    return true;
  });
}
