// The base of an event's page with a path of stages, each some levels long and with a prize at its end.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "foundation/plain/ItemPackage.h"
#include "ui/shell/panels/MenuPanel.h"

class Button;
class FillAbleItemSlotPanel;

class BaseGamePanel : public MenuPanel {
 public:
  std::string gamePanelName;  // its progress is saved as this, then "NowLevel"
  Ref<Object> stagePanel;     // each child is a stage's button
  Vec3 deltaStagePanel;       // of the side panel, in design pixels: as high as the stage, but in the path's middle
  Ref<FillAbleItemSlotPanel> sideSlotPanel;
  OptionalRef<Object> footMark;
  std::vector<int> levels;  // of each stage
  int startLevel = 0;
  FIELDS_ON(MenuPanel, gamePanelName, stagePanel, deltaStagePanel, sideSlotPanel, footMark, levels, startLevel)
  METHODS_ON(BaseGamePanel, MenuPanel, OnBackGroundClick)

  std::function<ItemPackage(int stage)> GetPackageFunction;
  std::string winLevelName;  // a saved value that is 1 while the last win is still to be shown
  int nowLevel = 0;
  int nowState = -1;  // the last stage that is won, without that win

  virtual void Init(const std::string& checkNamePref, int outsideStartLevel = 0, std::vector<int> outsideLevels = {});
  virtual void InitStageButton(const std::function<void(Object& button, int stage)>& extra);
  virtual void OnBackGroundClick();
  virtual void PlayWinAnimate() {}

  void OnStageClick(int stage, Object& position);
  void CheckWinAnimate();

  // Nothing in the game calls these.
  int GetLastLevel() const;

 private:
  int shownStage = -1;
};

// The bar of prizes at the top or bottom of such a page.
class ActivityTopBottomReward : public Component {
 public:
  Ref<Button> bottomButton;
  FIELDS(ActivityTopBottomReward, bottomButton)

  // Nothing in the game calls these.
  static Object* QuickButtonLocate(Object& panel);  // that button of a page; null when it has no such bar
};
