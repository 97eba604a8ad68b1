// Shows the seven gifts of a series. A tap anywhere claims the one that is due.
#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/Palette.h"

class ExtraExtendItemSlot;
class Skeleton;
class Sprite;

class WelcomeBackPanel : public Component {
 public:
  enum SlotState { kLater, kDue, kClaimed };

  Ref<Skeleton> chest;  // of the last gift
  std::vector<Ref<ExtraExtendItemSlot>> slots;
  Ref<Object> shinyEffect;
  Ref<Object> targetChestMovePosition;
  std::vector<Asset<Sprite>> bottomSprites;  // both by SlotState
  std::vector<Palette> bottomColors;
  FIELDS(WelcomeBackPanel, chest, slots, shinyEffect, targetChestMovePosition, bottomSprites, bottomColors)
  METHODS(WelcomeBackPanel, OnGetRewardClick)

  void Init(int state);
  void OnGetRewardClick();
  void ChangeExtendSlotState(SlotState state, ExtraExtendItemSlot& slot, const ItemPackage& gift);
  static ItemPackage LocalRestoreData(int i);  // the first two gifts stay as they were drawn
  static void ResetLocalRestore();

 private:
  void Shine(Object& bottom, bool isWide);
  Routine BringChestForward();
  void Give();

  std::vector<ItemPackage> itemPackages;
  int nowState = 0;
  bool canClaim = false;
};
