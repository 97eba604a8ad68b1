// The challenge's page: the bar of feathers with its rewards, a tab for each day, and that day's tasks. It steps aside
// for each reward that the bar reaches.
#pragma once

#include <vector>

#include "economy/Rewards.h"
#include "engine/objects/Template.h"
#include "ui/shell/panels/MenuPanel.h"

class BaseFillBar;
class CountDownBar;
class Image;
class ItemSlot;
class ModuleItemSlotPanel;
class SevenDayTaskBar;
struct TaskOnceData;

class SevenDayTaskMainPanel : public MenuPanel {
 public:
  Asset<Template> originBar;
  Ref<Object> outputParent;    // of the rows
  Ref<Object> selectArea;      // its children are the tabs
  Ref<Object> featherHitArea;  // where feathers land
  Ref<BaseFillBar> fillBar;
  Ref<Image> guideImage;
  std::vector<Ref<ItemSlot>> rewardParts;  // in the table's order; backImage is the mark of one that was given
  Ref<ModuleItemSlotPanel> rewardShowPanel;
  Ref<CountDownBar> timeBar;
  FIELDS_ON(MenuPanel, originBar, outputParent, selectArea, featherHitArea, fillBar, guideImage, rewardParts,
            rewardShowPanel, timeBar)
  METHODS_ON(SevenDayTaskMainPanel, MenuPanel, OpenShop, DestroyEvent)

  // ----- the days and their tasks
  void Init(int targetDay, int lastOpenDay);  // at every showing; a day that was chosen stays
  void OnSelect(int flag);                    // a tab, from 0
  void GetReward(SevenDayTaskBar& bar, const TaskOnceData& task);
  void OpenShop();
  void DestroyEvent();

  // ----- the bar and its rewards: SevenDayTaskMainPanelRewards.cpp
  void HasGetTargetTaskReward();  // fills it up to the feathers owned
  void UpdateFullFillReward();    // gives the next reward that it has reached
  void OnRewardShowBtnClick(const ItemPackage& reward, Object& target);

 private:
  void UpdateListShow();
  void InitBar(SevenDayTaskBar& bar, const TaskOnceData& task);
  void InitSelectArea();
  void CheckGuide(int flag);

  void InitFillBar();
  void RenewRewardsUI();
  void ExcuteGetReward(int flag, const Grant& grant);
  void GoOn();

  int nowTarget = 0, maxDay = 0;
  std::vector<Ref<SevenDayTaskBar>> bars;
};
