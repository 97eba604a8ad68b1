// The building site: the task's bar pays by itself, hammers light up along theirs, and the player chooses what they
// build.
#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "ui/shell/panels/MenuPanel.h"

class AlphaGroup;
class AudioClip;
class ConstructionButton;
class CountDownBar;
class Image;
class LabourDaySystem;
class Skeleton;
class TaskChainBar;

// A hammer along the bar.
class SliderHammer : public Component {
 public:
  enum Status { Unavailable, Available, Used };
  Ref<Object> normalImage, tickImage, shineEffect;
  FIELDS(SliderHammer, normalImage, tickImage, shineEffect)

  void ChangeStatus(Status status);
};

class LabourDayGamePanelManager : public MenuPanel {
 public:
  Ref<TaskChainBar> taskBar;
  Ref<Image> progressSlider;
  std::vector<Ref<SliderHammer>> sliderHammers;
  std::vector<Ref<ConstructionButton>> constructionButtons;
  Ref<Skeleton> constructionProcess;         // the work on a site
  std::vector<Asset<AudioClip>> riseSounds;  // one of them as a building rises from it
  Ref<Object> finalReward, startRow;
  Ref<AlphaGroup> task, hammerBar;  // both bars step aside while a building rises
  Ref<AlphaGroup> blackBg;          // over the village while the tasks pay
  Ref<CountDownBar> countDown;
  FIELDS_ON(MenuPanel, taskBar, progressSlider, sliderHammers, constructionButtons, constructionProcess, riseSounds,
            finalReward, startRow, task, hammerBar, blackBg, countDown)
  METHODS_ON(LabourDayGamePanelManager, MenuPanel, OnStartButtonClick, OnTutorialButtonClick, OnShopClick,
             ShowFinalRewardTipPanel)

  void OnOpen(LabourDaySystem& owner);
  void Build(ConstructionButton& site);
  Object* LastHammer() const;  // that was earned; null without one
  void OnStartButtonClick();
  void OnTutorialButtonClick();
  void OnShopClick();
  void ShowFinalRewardTipPanel();

 private:
  void PlayTasks();
  void Rest();  // nothing is left to pay now
  void UpdateSites();
  void UpdateHammerProgressBar();
  Routine BuildAndShow(Ref<ConstructionButton> site);
  void PlayConstructionTutorial();
  void CheckFinalReward();
  Routine GiveFinalReward();
  bool IsPaying() const;  // prizes are shown or come next: nothing opens over them

  Ref<LabourDaySystem> labourDay;
  bool showsPrize = false;
};
