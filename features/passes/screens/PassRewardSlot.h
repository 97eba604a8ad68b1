// One side of a tier's row: a card with an item or a chest, and the marks of its state.
#pragma once

#include <span>

#include "features/passes/track/PassTrack.h"
#include "ui/kit/items/ItemSlot.h"

class Button;
class Skeleton;

class PassRewardSlot : public ItemSlot {
 public:
  // How a chest hops: its size, and how far above its place.
  struct Breath {
    double scale = 1, origin = 0;
    FIELDS(Breath, scale, origin)
  };

  Ref<Button> bg, claimButton;
  Ref<Object> hasClaim, noReward, goldenBorder, iconSlot, blackArea, bonusNote;
  OptionalRef<Skeleton> lockAnim;  // of the golden side
  Ref<ItemSlot> popOut;            // hidden; its copies rise at a claim
  Breath chestBreath;
  double besideCount = 0;  // where an icon stands that has a count
  FIELDS_ON(ItemSlot, bg, claimButton, hasClaim, noReward, goldenBorder, iconSlot, blackArea, bonusNote, lockAnim,
            popOut, chestBreath, besideCount)

  void ChangeRewardSlot(std::span<const SubItemData> reward, const Asset<Sprite>& chest);
  void SetSlotState(GoldenPassTaskState state, bool isLocked, bool pops);
  void ShakeLock();
  Routine OpenLock();
  void PopOut(const ItemPackage& items, Object& parent);

 private:
  void ShowItem(SubItemData item);
  void CheckSlotAnim(bool hops, Breath breath);

  bool hasReward = false;
};
