// The screen after a won level of the weekly trial: its gem is alight.
#pragma once

#include "level/road/results/ModeWinPanel.h"

class Image;
class PanelTheme;
class WeekEndGems;

class DungeonWinPanel : public ModeWinPanel {
 public:
  Ref<PanelTheme> theme;
  Ref<Image> RewardImage, world;
  Ref<WeekEndGems> gems;
  FIELDS_ON(ModeWinPanel, theme, RewardImage, world, gems)

  void Init() override;
};
