// An event whose levels pay an item that is spent on one page. It needs no class of its own:
//
//   "CollectingEvent": {"activityName": "KiteFestival", "iconType": "StringReel", "opens": "KitePage",
//                       "pack": "KiteStringPack", "row": {...}, "popups": {...}}
//
// Its offer is made of `popups` and of the pack's Product. One that does more derives from this:
//
//   class MoleActivity : public BaseActivity<MoleActivity, CollectingEvent> {};
#pragma once

#include "activities/levelicons/MapConflictActivity.h"
#include "activities/page/EventPage.h"
#include "foundation/plain/ShopItemType.h"
#include "ui/shell/panels/Panels.h"

class CollectingEvent : public LevelIconActivity {
 public:
  ShopItemType pack = ShopItemType::None;        // sells more of the item
  ShopItemType largerPack = ShopItemType::None;  // beside it
  FIELDS_ON(LevelIconActivity, pack, largerPack)

  // ----- its page
  PanelRequest RequestForPage() override;
  virtual void PageClosed() { RenewBadge(); }
  bool HasMoreToDo() override;  // as its entry says (Activities.h)

  // ----- its packs
  bool SellsPack() { return pack != ShopItemType::None && IsInTime() && CanShowShop(); }
  void OpenPack();                // not when its time has run out meanwhile
  PanelRequest RequestForPack();  // for one that asks the OfferGate

  // ----- what arrives flies to the page's count while it is open
  Object* ItemCounter() override;
  void ShowArrived(int count) override;

 protected:
  Ref<EventPage> page;  // while it is open
};
