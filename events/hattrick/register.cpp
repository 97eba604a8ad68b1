#include "activities/frame/Activities.h"
#include "economy/EventItems.h"
#include "engine/objects/TypeRegistry.h"
#include "events/hattrick/HatTrickActivity.h"
#include "events/hattrick/panels/HatItemSlot.h"
#include "events/hattrick/panels/HatTrickBulbArea.h"
#include "events/hattrick/panels/HatTrickMainPanel.h"
#include "events/hattrick/panels/HatTrickRetryPanel.h"
#include "events/hattrick/panels/HatTrickSourcePanel.h"
#include "events/hattrick/rules/HatLadder.h"
#include "foundation/player/ConsoleWords.h"
#include "program/Subsystems.h"
#include "shop/Products.h"

void RegisterHatTrickTables();

namespace {

void AddTypes(TypeRegistry& types) {
  types.Add<HatItemSlot>();
  types.Add<HatTrickActivity>();
  types.Add<HatTrickBulbArea>();
  types.Add<HatTrickMainPanel>();
  types.Add<HatTrickRetryPanel>();
  types.Add<HatTrickSourcePanel>();
}

void AddItems() {
  EventItems::Add(
      {.item = TotalItemType::HatTrick_Hat,
       .event = HatTrickActivity::kName,
       .room = [] { return HatLadder::IsSecondSeason() && HatLadder::IsComplete() ? 0 : EventItem::kNoLimit; },
       .coinsWhenOver = 0});
  Products::Add({.kind = ShopItemType::HatTrick_Pack, .name = "HatTrick_Pack", .picture = "hattrick:Show"});
}

}  // namespace

void RegisterHattrick(TypeRegistry& types) {
  RegisterHatTrickTables();
  AddTypes(types);
  AddItems();
  Activities::Add({.name = HatTrickActivity::kName,
                   .saves = {"HatTrick_NowLevel", "HatTrick_RetryCount", "HatTrickRewardList", "HatTrickMainPanelState",
                             "HatTrickShowClown", "HatTrickHasEnterSecondary", "HatTrickOwesSeasonNotice"},
                   .lasting = {"HatTrick_GiveHat", "HatTrick_Guide", "HatTrick_ClownCount", "hattrickCheckShopLink"},
                   .goesOn = [] { return !HatLadder::IsComplete(); }});
  ConsoleWords::Add("-htl", [](ConsoleCall& call) {
    if (std::optional<int> level = call.Number(1)) HatLadder::GoTo(*level);
    return call.Has(1);
  });
}
