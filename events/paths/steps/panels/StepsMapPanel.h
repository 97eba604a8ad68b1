// The page of a path: seven steps that wind up a hill, the player on one of them, his lives, and the prize at the top.
// It shows what the run says, as far as the player has come back to see it, and goes on to the next step.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class EggScene;
class Image;
class LocalizedText;
class ModuleItemSlotPanel;
class ScrollView;
class Sprite;
class StepLives;
class StepRun;
class StepsActivity;

class StepsMapPanel : public MenuPanel {
 public:
  enum class Way { Tapped, Restarted, Won, Lost };  // what has led here

  Ref<ScrollView> scrollView;
  std::vector<Ref<Image>> steps;  // from the first, each with its number below it
  Asset<Sprite> reached, locked;
  Ref<Object> HeadTransform;  // the player, who stands on one
  Ref<StepLives> lifeManager;
  Ref<Image> PlayBtn;
  Ref<LocalizedText> playText;
  Ref<Object> prize;
  Ref<ModuleItemSlotPanel> RewardPanel;
  Ref<CountDownBar> countDown;
  OptionalRef<EggScene> egg;  // that the prize comes out of
  FIELDS_ON(MenuPanel, scrollView, steps, reached, locked, HeadTransform, lifeManager, PlayBtn, playText, prize,
            RewardPanel, countDown, egg)
  METHODS_ON(StepsMapPanel, MenuPanel, OnPlayClick, ShowRewardPanel, ShowRules)

  void Init(StepsActivity& activity, Way way);
  void OnPlayClick();
  void ShowRewardPanel();
  void ShowRules();

 private:
  const StepRun& Run() const;
  void ShowSteps(int reachedSteps);
  void Stand(int step);
  Routine Enter(Way way);
  Routine ComeIn(Way way);
  Routine GivePrize();
  bool ShowGuide();

  Ref<StepsActivity> event;
  RoutineHandle entering;
};
