// The calendar's page: a wall of doors, one for each day, and a bar that leads to the last chest.
#pragma once

#include <vector>

#include "economy/Rewards.h"
#include "events/christmas/calendar/DataModel_SignIn.h"
#include "ui/shell/panels/MenuPanel.h"

class BaseFillBar;
class BaseItemShow;
class CalendarDoor;
class CountDownBar;
class ItemSlot;
class LocalizedText;
class Text;

class MenuPanel_SignIn : public MenuPanel {
 public:
  std::vector<Ref<CalendarDoor>> slots;
  Ref<Object> signButton, signAgainButton, allDone;  // one of them is shown
  Ref<LocalizedText> allDoneText;
  Ref<Object> ChestIcon;
  Ref<BaseItemShow> contents;  // of that chest
  Ref<BaseFillBar> fillBar;
  Ref<Object> fillTrack;          // the spark that flies from a door to the bar
  Ref<MenuPanel> subSignInPanel;  // how to open a missed door
  Ref<ItemSlot> missedPrize;      // on it
  Ref<Text> cost;
  Ref<CountDownBar> countDown;
  FIELDS_ON(MenuPanel, slots, signButton, signAgainButton, allDone, allDoneText, ChestIcon, contents, fillBar,
            fillTrack, subSignInPanel, missedPrize, cost, countDown)
  METHODS_ON(MenuPanel_SignIn, MenuPanel, OnSignInClick, OnSignAgainClick, OnBuySignInClick, OnAdsSignInSuccess,
             OnClickChestIcon)

  void Init(const DataModel_SignIn& model);

  void OnSignInClick();
  void OnSignAgainClick() { OpenSignAgainPanel(-1); }
  void OnBuySignInClick();
  void OnAdsSignInSuccess();  // inside the advert's save
  void OnClickChestIcon();

 private:
  void OnDoorClick(int cell);
  void OpenSignAgainPanel(int cell);  // -1: the first missed one
  void RefreshPanel();
  void RefreshButtons();

  Routine GetReward(int cell, Grant grant);  // shows what is credited
  void FillBar();
  void CheckLastChestCanGet();

  void ShowGuide1();
  void ShowGuide2();

  DataModel_SignIn dataModel;
  int targetResignNum = -1;
  int prevState = -1;  // that the bar has shown last
};
