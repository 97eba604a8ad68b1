#include "activities/frame/Activities.h"
#include "activities/frame/RegisterFrame.h"
#include "activities/hub/ActivitiesPanel.h"
#include "activities/hub/EntranceRow.h"
#include "activities/levelicons/RegisterLevelIcons.h"
#include "activities/page/CollectingEvent.h"
#include "activities/panels/ActivityEndTip.h"
#include "activities/panels/BaseGamePanel.h"
#include "activities/panels/EventNotice.h"
#include "activities/panels/EventRules.h"
#include "activities/shops/ActivityShop.h"
#include "activities/shops/PackageOffer.h"
#include "activities/shops/SeparateActivityShopSystem.h"
#include "activities/starchest/RegisterStarChest.h"
#include "activities/tasks/RegisterTasks.h"
#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

void RegisterHub(TypeRegistry& types) {
  types.Add<ActivitiesPanel>();
  types.Add<ActivityTab>();
  types.Add<EntranceRow>();
  SortingBarSlotPanel::SetPage(SortingBarSlotPanel::kEvents, "activitiespanel", "ActivitiesPanel");
}

void RegisterSharedPanels(TypeRegistry& types) {
  types.Add<ActivityEndTip>();
  types.Add<ActivityShop>();
  types.Add<ActivityShopOffer>();
  types.Add<ActivityTopBottomReward>();
  types.Add<BaseGamePanel>();
  types.Add<CollectingEvent>();
  types.Add<EventNotice>();
  types.Add<EventRules>();
  types.Add<OfferLock>();
  types.Add<PackageOffer>();
  types.Add<SeparateActivityShopSystem>();
  types.Add<SeparateShopPanel>();
  Activities::Add({"SeparateShops", Activities::Kind::Permanent});
}

}  // namespace

void RegisterActivities(TypeRegistry& types) {
  RegisterActivityFrame(types);
  RegisterLevelIcons(types);
  RegisterTasks(types);
  RegisterHub(types);
  RegisterSharedPanels(types);
  RegisterStarChest(types);
}
