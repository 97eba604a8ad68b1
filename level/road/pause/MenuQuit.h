// Asks before a level is left or started again, and tells what that costs.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class PanelTheme;

class MenuQuit : public MenuPanel {
 public:
  Ref<PanelTheme> theme;
  Ref<Object> quitBtn, restartBtn;
  Ref<Object> tipsPanel, challengeLevelTip, weekendTip;  // one of them tells the cost
  Ref<Object> lostLifeText, lostLifeImage, normalText, shovelText, gemText, gemBlueText;
  Ref<Object> challengeItemParent;
  FIELDS_ON(MenuPanel, theme, quitBtn, restartBtn, tipsPanel, challengeLevelTip, weekendTip, lostLifeText,
            lostLifeImage, normalText, shovelText, gemText, gemBlueText, challengeItemParent)
  METHODS_ON(MenuQuit, MenuPanel, OnCloseClick, OnQuitClick, OnRestartClick)

  void ShowButton(bool isRetry);
  void OnCloseClick() { Close(); }
  void OnQuitClick();
  void OnRestartClick();

  void OnEnable() override;

 private:
  bool ShowExtraTip();
  void ShowCost();
  void InitChallengeLevelReward();
  bool GiveUp();

  Ref<Object> extraTipPanel;  // a feature's own
};
