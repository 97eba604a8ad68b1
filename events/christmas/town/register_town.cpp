#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "events/christmas/Chapters.h"
#include "events/christmas/town/ActivityModule_Decorate.h"
#include "events/christmas/town/ChristmasSmallTownActivity.h"
#include "events/christmas/town/DecorateLocalDataItem.h"
#include "events/christmas/town/MenuPanel_Decorate.h"
#include "events/christmas/town/SmallTownChest.h"

void RegisterChristmasTown(TypeRegistry& types) {
  types.Add<ChristmasSmallTownActivity>();
  types.Add<ActivityModule_Decorate>();
  types.Add<MenuPanel_Decorate>();
  types.Add<DecorateLocalDataItem>();
  types.Add<SmallTownChest>();
  // One by one: the tree's keys begin alike, and its end is settled on the town's first map.
  Activities::Add({.name = ChristmasSmallTownActivity::kName,
                   .saves = {"CHRISTMAS_DOUBLE_BUFF", "CHRISTMAS_ACTIVITY_TUTORIAL",
                             "Christmas_SmallTown_DecorateState_*", "SmallTown_*", "DecorateLinkRecord",
                             "TaskInfo_3001", "TaskInfo_3002", "TaskInfo_3003", "TaskInfo_3004", "TaskInfo_3005"}});
  constexpr int kCoinsForHammer = 5;
  EventItems::Add({.item = TotalItemType::DecorateHammer,
                   .event = ChristmasSmallTownActivity::kName,
                   .coinsWhenOver = kCoinsForHammer,
                   .coinsWhenLate = kCoinsForHammer});
  ChristmasSmallTownActivity::kDouble.AddProduct();
  TreeAndTown::AddFillWords<ChristmasSmallTownActivity>("-cstf", "-cstff");
}
