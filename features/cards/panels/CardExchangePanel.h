// The star exchange: first the three chests, then the copies that are to pay for one.
#pragma once

#include <vector>

#include "features/cards/StarExchange.h"
#include "ui/shell/panels/MenuPanel.h"

class BaseFillBar;
class Button;
class CountDownBar;
class CyclePool;
class LocalizedText;
class ModuleItemSlotPanel;
class Toggle;

// A chest's row: locked, resting or open.
class CardExchangeChestBar : public Component {
 public:
  Ref<Image> chest;
  Ref<Object> lock;
  Ref<LocalizedText> levelText;
  Ref<CountDownBar> countDown;
  Ref<Button> skipArea, starsButton;
  FIELDS(CardExchangeChestBar, chest, lock, levelText, countDown, skipArea, starsButton)

  void SetChooseSlot(ExchangeChest shown);
};

class CardExchangePanel : public MenuPanel {
 public:
  Ref<Object> choosePanel, reviewPanel;
  std::vector<Ref<CardExchangeChestBar>> chestBars;
  Ref<LocalizedText> starText;
  Ref<ModuleItemSlotPanel> rewardShowPanel;
  Ref<CyclePool> slotPool;
  Ref<Object> slotContent, noCardTip;
  Ref<Image> targetChestImage;
  Ref<BaseFillBar> starBar;
  Ref<Toggle> autoFill;
  Ref<Button> claim;
  Ref<LocalizedText> overflowTip;
  FIELDS_ON(MenuPanel, choosePanel, reviewPanel, chestBars, starText, rewardShowPanel, slotPool, slotContent, noCardTip,
            targetChestImage, starBar, autoFill, claim, overflowTip)
  METHODS_ON(CardExchangePanel, MenuPanel, InitShowChoosePanel, InitShowReviewPanel, SetAutoFillOn,
             OnClaimGetRewardClick, BuyTargetNumToSkipCountDown, OnRewardShowBtnClick)

  void InitShowChoosePanel();
  void InitShowReviewPanel(int chest);
  void SetAutoFillOn(bool value);
  void OnClaimGetRewardClick();
  void BuyTargetNumToSkipCountDown(int chest);
  void OnRewardShowBtnClick(int chest);  // what it may hold; -1: the one under review

 private:
  void InitCycleSlot(Object& slot, int order);
  void SetExchangeSlotNum(Object& slot, int order);
  void ChangeTargetCard(bool isAdd, int order);
  void ShowChoice();
  void ChangeBarFill();

  ExchangeChest targetLevel;
  StarChoice choice;
};
