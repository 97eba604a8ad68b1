// The list of rewards for so many complete sets.
#pragma once

#include "foundation/plain/TaskOnceData.h"
#include "ui/shell/panels/MenuPanel.h"

class BaseFillBar;
class Button;
class ItemSlot;
class LocalizedText;

class CardSetTargetPanel : public MenuPanel {
 public:
  Ref<Object> parent;  // of the rows
  FIELDS_ON(MenuPanel, parent)

  void ShowTask();  // those that were claimed come last
  void TaskRewardReach(const TaskOnceData& taskData);
  void SetContentPos();  // to the row that gives the hero

  void OnEnable() override { ShowTask(); }
};

class CardSetTargetSlot : public Component {
 public:
  Ref<ItemSlot> rewardSlot;  // a tap on a hero shows him
  Ref<LocalizedText> showText;
  Ref<BaseFillBar> fillBar;
  Ref<Button> claimBtn;
  Ref<Object> completeIcon;
  FIELDS(CardSetTargetSlot, rewardSlot, showText, fillBar, claimBtn, completeIcon)

  void Init(const TaskOnceData& taskData);

 private:
  void ShowReward(const SubItemData& reward);
};
