// The kitchen: the cook, three recipes for which packs bring what is missing, the rest of the book, and the task that
// all dishes count for. What a dish pays was credited when it was cooked; all here only shows it.
#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "events/cooking/rules/Kitchen.h"
#include "ui/shell/panels/MenuPanel.h"

class AnnSecActivity;
class AnnSecGameBar;
class BaseFillBar;
class CountDownBar;
class Image;
class ItemSlot;
class LocalizedText;
class Skeleton;
class Sprite;
class Template;

class AnnSecGamePanel : public MenuPanel {
 public:
  std::vector<Ref<AnnSecGameBar>> craftBars;  // the three
  Asset<Template> craftBar;                   // of the others
  Ref<Object> cookingArea;                    // where those go
  Ref<Skeleton> girl;                         // the cook
  Ref<BaseFillBar> fillBar;
  Ref<LocalizedText> guideText;  // what the task asks
  Ref<ItemSlot> rewardSlot;      // what it pays
  Asset<Sprite> chest;           // where that is several things
  Ref<Object> missionArea, findMoreButton, refreshButton, doubleShopBtn;
  Ref<Object> allUnlock;                              // he knows the three, but not yet the whole book
  Ref<CountDownBar> countDownText, shopCountDownBar;  // to the next menu; to the event's end
  Ref<Object> openPot;                                // a new dish in the middle of the screen
  Ref<Skeleton> pot;
  Ref<Image> newFood;
  Ref<Object> flyBook;
  FIELDS_ON(MenuPanel, craftBars, craftBar, cookingArea, girl, fillBar, guideText, rewardSlot, chest, missionArea,
            findMoreButton, refreshButton, doubleShopBtn, allUnlock, countDownText, shopCountDownBar, openPot, pot,
            newFood, flyBook)
  METHODS_ON(AnnSecGamePanel, MenuPanel, OnTutorialClick, OnFindMoreClick, OnShowConfirmPanelClick,
             OnShowDoubleShopClick, OnShowProgressPanelClick)

  static Asset<Sprite> GetFoodSprite(int flag);

  void InitPanel(AnnSecActivity& owner);
  void Cook(AnnSecGameBar& bar);
  void RenewBars();          // after anything has changed in the pantry
  void TriggerForceRenew();  // the three give way to the next, which are drawn

  // ----- its buttons
  void OnTutorialClick();
  void OnFindMoreClick();
  void OnShowConfirmPanelClick();
  void OnShowDoubleShopClick();
  void OnShowProgressPanelClick();

 private:
  void SortRecipes();
  Routine Serve(Kitchen::Dish dish, Ref<AnnSecGameBar> bar);
  Routine Open(int flag);
  Routine Fly(Ref<Object> original, Ref<Object> target);  // a copy, which bumps it
  Routine ShowGrant(Grant grant, RewardLook look);
  Routine ShowTasks(std::vector<Kitchen::DoneTask> tasks);

  void ShowTask(const AnnSecFoodTask& task, int progress);
  void ShowPresentTask();
  Routine FillTo(int progress);
  Routine TurnMenu();

  Routine ShowGuide();
  void PointAt(Object* target, const char* term, int stage);

  Ref<AnnSecActivity> activity;
  std::vector<int> others;  // the flags of the list, in its order
  std::vector<Ref<AnnSecGameBar>> otherBars;
};
