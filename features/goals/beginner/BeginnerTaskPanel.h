// The beginner's eight goals on signs along a path, which leads to the final chest. It steps aside for each reward.
#pragma once

#include <vector>

#include "economy/Rewards.h"
#include "ui/shell/panels/MenuPanel.h"

class BaseItemShow;
class BeginnerTaskItemPanel;
class Image;
class Text;
struct BeginnerTaskTarget;

class BeginnerTaskPanel : public MenuPanel {
 public:
  Ref<Object> MainRoot;  // all but the shade
  Ref<Object> PackageImg, packageChest;
  Ref<Image> ProgressBar, Bg;
  Ref<Text> ProgressText;
  std::vector<Ref<BeginnerTaskItemPanel>> ItemPanels;  // by day
  Ref<BaseItemShow> contents;                          // of the chest
  FIELDS_ON(MenuPanel, MainRoot, PackageImg, packageChest, ProgressBar, Bg, ProgressText, ItemPanels, contents)
  METHODS_ON(BeginnerTaskPanel, MenuPanel, ShowContents)

  void ShowPanel();
  void InitPanel();
  void ProgressBarInit();
  void ItemDaysInit();
  void ClaimTargetReward(const BeginnerTaskTarget& row);
  void ClosePanel() { CloseObj(); }
  void ShowContents();

 private:
  Routine ShowPackageRewardOpen(Grant grant);
};
