// The smallest event that there can be, whole: levels pay snowballs, each is thrown on its page for some coins, and a
// pack sells more. It greets with a gift, reminds and says farewell. EventLifeTest walks it through two windows, as it
// does all others.
#include "activities/frame/Activities.h"
#include "activities/page/CollectingEvent.h"
#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "economy/Rewards.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"

class SnowballPage : public EventPage {
 public:
  FIELDS_ON(EventPage)
  METHODS_ON(SnowballPage, EventPage, Throw)

  void Throw() {
    if (EventItems::Owned(TotalItemType::Snowflake) == 0) return;
    auto spend = [] { InitScript::ConsumeItemType(TotalItemType::Snowflake, 1); };
    Rewards::Credit(ItemPackage(kCoins), spend);  // one save: a kill takes neither without the other
    Refresh();
  }

 private:
  static constexpr int kCoins = 10;
  void Opened() override {}
  void Show() override {}
};

Activities::Entry SmallestEvent() { return {.name = "SnowballFight"}; }

void PutSmallestEvent();

void AddSmallestEvent() {
  TypeRegistry::Get().Add<SnowballPage>();
  Activities::Add(SmallestEvent());
  EventItems::Add({.item = TotalItemType::Snowflake, .event = "SnowballFight", .doubledAtFirstTry = true});
  PutSmallestEvent();
}

void PutSmallestEvent() {
  Assets::Put("Activities/SnowballFight.json", R"({
    "CollectingEvent": {
      "activityName": "SnowballFight", "iconType": "Snowflake", "levelModuleSerial": [0, 2],
      "opens": "SnowballPage", "pack": "SmallCoins", "row": {"icon": "Icons/Snowflake", "title": "PLAY"},
      "popups": {"picture": "Icons/Snowflake", "gift": [{"type": "Snowflake", "num": 3}]},
      "UIPanels": [{"uiName": "SnowballPage", "needMountUI": "SnowballPage"},
                   {"uiName": "Button", "panelPosition": "LEFT_UP", "needMountUI": "UI/MapButton"}]
    },
    "TimeLaunchCondition": {"basicLevelLimited": 20}
  })");
  Assets::Put("SnowballPage.json", R"({
    "template": "Activities/EventPage",
    "SnowballPage": {"clock": "Header/Clock", "owned": "Body/Owned/Amount", "more": "Body/More"},
    "changes": {"Body": {"children": [
      {"template": "UI/Counter", "name": "Owned", "rect": [0, 200, 264, 108], "Button": null, "ClickSound": null},
      {"template": "UI/MainButton", "name": "Throw", "rect": [0, 0, 456, 168],
       "Button": {"clicked": [{"call": "Throw"}]}},
      {"template": "UI/MainButton", "name": "More", "rect": [0, -200, 456, 168],
       "Button": {"clicked": [{"call": "OpenPack"}]}}
    ]}}
  })");
}
