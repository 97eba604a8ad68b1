// The page of the endless treasure: boxes on a chain, of which three are in sight. When one is taken, the lock of the
// next springs open, and the chain is pulled up.
#pragma once

#include "events/endlesstreasure/EndlessTreasureModel.h"
#include "shop/offers/OfferPanel.h"

class CountDownBar;
class EndlessTreasureItemPanel;
class ItemSlot;
class RecyclingList;

class EndlessTreasurePanel : public OfferPanel {
 public:
  Ref<CountDownBar> countDown;
  Ref<RecyclingList> list;
  Ref<ItemSlot> risingSlot;  // of which what was in a box is copied
  FIELDS_ON(OfferPanel, countDown, list, risingSlot)

  void OnEnable() override;
  void OnClaimPackage(EndlessTreasureItemPanel& item);

 protected:
  void OnBought() override { FollowClaims(); }

 private:
  EndlessTreasureItemPanel* ItemAt(int offer) const;  // null when it is out of sight
  int FirstInSight() const;
  void MoveEnter();
  void RiseFrom(EndlessTreasureItemPanel& item, const ItemPackage& contents);
  void FollowClaims();
  Routine MoveToNext();
  Routine PullUp();

  std::vector<TreasureOffer> chain;
  int next = 0;  // the offer that waits on the screen
  RoutineHandle moving, hurry;
  bool isRising = false;  // what was in a box
};
