// The stage at the top of the board: how many of its chests are open, and what it pays.
#pragma once

#include "economy/Rewards.h"
#include "engine/objects/Object.h"
#include "events/treasuredig/rules/DigStage.h"

class BaseFillBar;
class ItemSlot;
class LocalizedText;

class DigStageBar : public Component {
 public:
  Ref<LocalizedText> goal;
  Ref<BaseFillBar> nowChest;
  Color nowChestColor;  // of the chests that are open
  Ref<ItemSlot> flyCoin, flyShovel;
  Ref<Object> blackBg;  // over the whole board, while the reward is presented on it
  FIELDS(DigStageBar, goal, nowChest, nowChestColor, flyCoin, flyShovel, blackBg)

  void Show(DigStage stage, const ItemPackage& reward);  // coins, and shovels where it pays any
  void ShowProgress(DigStage stage);                     // the reward stays
  // What it pays comes forward and flies home. The next stage then takes their place.
  Routine Present(Grant reward, DigStage next, ItemPackage nextReward);

 private:
  Object* BringForward(ItemSlot& slot, double x);
  Routine Shine();

  bool isFlying = false;
};
