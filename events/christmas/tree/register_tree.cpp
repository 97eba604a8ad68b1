#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/christmas/Chapters.h"
#include "events/christmas/tree/ChristmasTree_Activity.h"
#include "events/christmas/tree/ExtraChristmasModel.h"

void RegisterChristmasTree(TypeRegistry& types) {
  types.Add<ChristmasTree_Activity>();
  Activities::Add({.name = ChristmasTree_Activity::kName,
                   .saves = {"CHRISTMAS_TREE_*", "ChristmasTree_*", "Christmas_Tree_Guide", "TreeLinkRecord",
                             "IsExtraChristmasActivityTime", "EndExtraDateTimeByBuy", "TaskInfo_2001", "TaskInfo_2002",
                             "TaskInfo_2003", "TaskInfo_2004", "TaskInfo_2005", "TaskInfo_2006"}});
  ChristmasTree_Activity::kDouble.AddProduct();
  ExtraChristmasModel::AddProduct();
  TreeAndTown::AddFillWords<ChristmasTree_Activity>("-ctf", "-ctff");
}
