// One chapter of the story: its picture, its text and its prize. What isn't filled yet lies behind a cloud.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class Image;
class IndraMainPanel;
class LocalizedText;
class ModuleItemSlotPanel;

class IndraStoryPanel : public MenuPanel {
 public:
  Ref<Image> picture;
  Ref<Object> cover;
  Ref<LocalizedText> title, story;
  Ref<ModuleItemSlotPanel> rewardsUI;
  Ref<Object> claimBtn, gotBtn, goBtn;
  FIELDS_ON(MenuPanel, picture, cover, title, story, rewardsUI, claimBtn, gotBtn, goBtn)
  METHODS_ON(IndraStoryPanel, MenuPanel, Claim, Go)

  void InitPanel(int chapter, IndraMainPanel& mainPanel);
  void Claim();
  void Go();

 private:
  void CheckStoryGuide();

  Ref<IndraMainPanel> owner;
  int lv = 0;
};
