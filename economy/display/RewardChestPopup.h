// A chest that opens in the middle of the screen. Its items, which are credited already, jump out, stand for a moment
// or until they are claimed, and are handed to the reward panel.
#pragma once

#include <functional>

#include "economy/display/MapChest.h"

class LocalizedText;
struct ChestLook;

class RewardChestPopup : public MapChest {
 public:
  // When the reward panel is free.
  static void Open(const ItemPackage& contents, const ChestLook& look, std::function<void()> action);

  Ref<Object> claimBtn;
  Ref<LocalizedText> title;
  FIELDS_ON(MapChest, claimBtn, title)
  METHODS(RewardChestPopup, Claim)

  void Claim();

 private:
  void Begin(const ItemPackage& contents, const ChestLook& look);
  Routine Present(ItemPackage contents, double waitTimeToShow);
  void ItemResize(Object& copyItem) override { copyItem.SetLocalScale(0); }
  void ItemFly(int waitFlys) override;

  std::function<void()> claimed, action;
  std::shared_ptr<void> countersWait;
  bool canClaim = false;
};
