// The quest's three dialogs: the offer of a race, the hundred who gather for it, and the prize of those who are left.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class LavaDungeonActivity;
class Text;
class LocalizedText;

// Who has just fallen sees when he may try again; then it becomes the offer.
class LavaDungeonPanel : public MenuPanel {
 public:
  Ref<Object> startText, failText, okBtn;
  Ref<CountDownBar> countDown;
  FIELDS_ON(MenuPanel, startText, failText, okBtn, countDown)
  METHODS_ON(LavaDungeonPanel, MenuPanel, StartLavaDungeon)

  void Init(LavaDungeonActivity& event);
  void StartLavaDungeon();

 private:
  Ref<LavaDungeonActivity> activity;
};

class LavaDungeonStartPanel : public MenuPanel {
 public:
  Ref<Text> peopleNum;
  Ref<LocalizedText> note;
  Ref<Object> headIconParent, headIcon, okBtn;  // the icon is copied
  FIELDS_ON(MenuPanel, peopleNum, note, headIconParent, headIcon, okBtn)

  void Init();

 private:
  Routine Gather();
};

class LavaDungeonRewardSet : public MenuPanel {
 public:
  Ref<Text> coinText;
  Ref<LocalizedText> infoText;
  Ref<Object> headIconParent, headIcon, okBtn;
  FIELDS_ON(MenuPanel, coinText, infoText, headIconParent, headIcon, okBtn)
  METHODS_ON(LavaDungeonRewardSet, MenuPanel, OnClickOkBtn)

  void Init();
  void OnClickOkBtn();

 private:
  Routine Reveal(int coins, int winners);
};
