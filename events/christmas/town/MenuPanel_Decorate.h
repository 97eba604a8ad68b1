// The town's page: the bar of the present task fills and pays by itself, and the player chooses what his hammers build.
#pragma once

#include <optional>
#include <vector>

#include "ui/shell/TouchHold.h"
#include "ui/shell/panels/MenuPanel.h"

class BaseFillBar;
class Button;
class ChristmasSmallTownActivity;
class CountDownBar;
class DecorateLocalDataItem;
class ItemPackage;
class ModuleItemSlotPanel;
class TaskChainBar;
class Text;

class MenuPanel_Decorate : public MenuPanel {
 public:
  Ref<TaskChainBar> fillBar;
  std::vector<Ref<DecorateLocalDataItem>> decorateButtons;
  Ref<Text> hammers;                       // how many he has
  Ref<BaseFillBar> townBar;                // all steps of the town
  Ref<Object> townPrize;                   // the chest at its end
  Ref<ModuleItemSlotPanel> prizeContents;  // a tap on it shows them
  Ref<Button> doubleShopBtn;
  std::vector<Ref<Object>> whileTasks;  // they go with the last task
  Ref<Object> toBuild, finished;        // then one of these tells what is left
  Ref<Object> atTop;                    // the hammers and the town's bar
  Ref<CountDownBar> countDown;
  FIELDS_ON(MenuPanel, fillBar, decorateButtons, hammers, townBar, townPrize, prizeContents, doubleShopBtn, whileTasks,
            toBuild, finished, atTop, countDown)
  METHODS_ON(MenuPanel_Decorate, MenuPanel, OnPlayClick, OnPrizeClick, OnDoubleBtnClick, OnInfoClick)

  void Init(ChristmasSmallTownActivity* owner);  // none: the town is only shown
  void OnPlayClick();
  void OnPrizeClick();
  void OnDoubleBtnClick();
  void OnInfoClick();

 private:
  void PlayTasks();
  void TriggerGetItemReward(const ItemPackage& prize, const Action& claim, const Action& goOn);
  void Rest();  // nothing is left to pay now
  void RefreshButtons();
  void ShowHammers();
  void TriggerGuideActive();  // once: where to tap with the first hammer
  void CheckFinished();

  Ref<ChristmasSmallTownActivity> town;
  std::optional<TouchHold> whilePaying;
};
