#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "events/labourday/LabourDaySystem.h"
#include "events/labourday/panels/ConstructionButton.h"
#include "events/labourday/panels/LabourDayGamePanelManager.h"
#include "foundation/player/ConsoleWords.h"
#include "profile/Wardrobe.h"
#include "program/Subsystems.h"

void RegisterLabourday(TypeRegistry& types) {
  types.Add<LabourDaySystem>();
  types.Add<LabourDayGamePanelManager>();
  types.Add<ConstructionButton>();
  types.Add<SliderHammer>();
  Activities::Add({.name = LabourDaySystem::kName,
                   .saves = {"LabourDay2023*", "ConstructionComplete*", "LabourDayHammerGuide", "TaskInfo_91*"}});
  // Hammers are counted by the tasks that paid them; the item is only shown.
  EventItems::Add({.item = TotalItemType::LabourDayHammer, .event = LabourDaySystem::kName, .coinsWhenOver = 0});
  Wardrobe::AddPrize(TotalItemType::HeadIcon_37);
  LabourDaySystem::AddProducts();
  ConsoleWords::Add("-lca", [](ConsoleCall& call) {
    LabourDaySystem* labourDay = LabourDaySystem::instance();
    std::optional<int> count = call.Number(1);
    if (labourDay && count) labourDay->chain.FillNowTask(*count);
    return labourDay && count;
  });
}
