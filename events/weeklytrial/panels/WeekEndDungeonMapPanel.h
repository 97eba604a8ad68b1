// The page of the weekly trial: the path of the present block, with the player on it. It shows what has happened since
// he last saw it, then offers the next level or opens the chest.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class LocalizedText;
class ModuleItemSlotPanel;
class PanelTheme;
class ScrollView;
class WeekEndDungeonManager;
class WeekEndDungeonMap;

class WeekEndDungeonMapPanel : public MenuPanel {
 public:
  Ref<PanelTheme> theme;
  Ref<LocalizedText> title, playText;
  Ref<ScrollView> scrollView;
  Ref<WeekEndDungeonMap> map;
  Ref<Object> HeadTransform;  // the player, who stands on a gem
  Ref<ModuleItemSlotPanel> RewardPanel;
  FIELDS_ON(MenuPanel, theme, title, playText, scrollView, map, HeadTransform, RewardPanel)
  METHODS_ON(WeekEndDungeonMapPanel, MenuPanel, OnPlayClick, ShowReward, ShowRules)

  void Init(WeekEndDungeonManager& manager);
  void OnPlayClick();
  void ShowReward();  // what the chest holds, for a moment
  void ShowRules();

 private:
  Routine Enter();
  Routine FistEnterAnim();
  Routine CommonEnterAnim(int lastLevel, int nowLevel);
  void Stand(int gem);

  Ref<WeekEndDungeonManager> event;
};
