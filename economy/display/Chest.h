// The base of chests whose items fly out and are then handed to the reward panel. Give it what Rewards::Credit has
// answered: anything else is credited only at the hand-over, and lost if the program ends before.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "engine/objects/Object.h"
#include "foundation/plain/ItemPackage.h"

class ItemSlot;

class Chest : public Component {
 public:
  Ref<Object> rewardPanel;  // the parent of the items
  int layerChange = 0;      // how much they are raised in the order of drawing
  OptionalRef<Object> targetFadeCanvas;
  bool isFadeOut = false;
  FIELDS(Chest, rewardPanel, layerChange, targetFadeCanvas, isFadeOut)

  virtual void ShowChest(std::function<void()> onChestOpen);
  void PrizeFly(const ItemPackage& outsideData, bool isFormGame = false);
  // The callback runs when the panel has flown them all.
  virtual void TransferItemsToRewardPanel(std::function<void(const ItemPackage&)> callback);
  void RecoverLayer();

 protected:
  virtual void ItemResize(Object&) {}
  virtual void ItemFly(int /*waitFlys*/) {}
  virtual Vec3 GetOriginPosition() { return {}; }

  std::map<TotalItemType, Ref<Object>> tempItemRelation;  // of the present fly-out
  std::vector<Ref<ItemSlot>> items;                       // all that it has made, in order
  std::optional<ItemPackage> allRewardData;
  int coinPosition = -1;

 private:
  Object* CreateFlyItem(SubItemData entry, bool isFormGame);
};
