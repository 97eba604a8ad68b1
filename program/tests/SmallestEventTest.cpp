// The smallest event that there can be, whole: levels pay snowballs, it greets with a gift, reminds, sells, and says
// farewell. EventLifeTest walks it through two windows, as it does all others.
#include "activities/frame/Activities.h"
#include "activities/levelicons/MapConflictActivity.h"
#include "economy/EventItems.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"

class SnowballFight : public MapConflictActivity<SnowballFight> {};

Activities::Entry SmallestEvent() { return {.name = "SnowballFight"}; }

void PutSmallestEvent();

void AddSmallestEvent() {
  TypeRegistry::Get().Add<SnowballFight>();
  Activities::Add(SmallestEvent());
  EventItems::Add({.item = TotalItemType::Snowflake, .event = "SnowballFight", .doubledAtFirstTry = true});
  PutSmallestEvent();
}

void PutSmallestEvent() {
  Assets::Put("Activities/SnowballFight.json", R"({
    "SnowballFight": {
      "activityName": "SnowballFight", "iconType": "Snowflake", "levelModuleSerial": [0, 2], "opens": "Stall",
      "row": {"icon": "Icons/Snowflake", "title": "PLAY"},
      "popups": {"picture": "Icons/Snowflake", "gift": [{"type": "Snowflake", "num": 3}]},
      "UIPanels": [{"uiName": "Stall", "needMountUI": "Stall"},
                   {"uiName": "Button", "panelPosition": "LEFT_UP", "needMountUI": "UI/MapButton"}]
    },
    "TimeLaunchCondition": {"basicLevelLimited": 20}
  })");
  Assets::Put("Stall.json", R"({
    "template": "UI/Dialog", "OfferPanel": {"isDestroy": true},
    "ProductCard": {"kind": "SmallCoins", "items": "Panel/Body/Items", "price": "Panel/Body/Price/Label"},
    "changes": {"Panel/Body": {"children": [
      {"template": "UI/RewardRow", "name": "Items", "children": [{"template": "UI/RewardSlot", "name": "Slot"}]},
      {"template": "Prefabs/Shop/PriceButton", "name": "Price", "anchor": "bottom", "rect": [0, 96, 528, 168]}
    ]}}
  })");
}
