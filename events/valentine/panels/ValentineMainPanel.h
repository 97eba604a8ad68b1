// The chocolate shop: a box with a place for each chocolate, and the bar of the task that earns the next one. The bar
// pays by itself, and a chocolate that is earned flies into its place.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/Asset.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/panels/MenuPanel.h"

class AudioClip;
class Button;
class CountDownBar;
class Image;
class ItemPackage;
class LocalizedText;
class TaskChainBar;
class ValentineActivity;

class ValentineMainPanel : public MenuPanel {
 public:
  Ref<Object> task;  // the bar and what stands around it
  Ref<TaskChainBar> taskBar;
  Ref<Image> rewardIcon;  // the chocolate that the task earns
  std::vector<Ref<Object>> chocolates;
  std::vector<Asset<AudioClip>> putSounds;  // one of them as a chocolate lands
  Ref<Object> lastRewardBtn, tipHand;
  Ref<Button> findMoreBtn;
  Ref<LocalizedText> findMoreText;
  Ref<Image> guideArea;
  Ref<CountDownBar> countDown;
  FIELDS_ON(MenuPanel, task, taskBar, rewardIcon, chocolates, putSounds, lastRewardBtn, tipHand, findMoreBtn,
            findMoreText, guideArea, countDown)
  METHODS_ON(ValentineMainPanel, MenuPanel, OnFindMoreClick, OnLastRewardClick, OnInfoClick)

  void OnOpen(ValentineActivity& owner);
  void OnFindMoreClick();
  void OnLastRewardClick();
  void OnInfoClick();

 private:
  void UpdateChocolatesCollection();
  void ShowTask();
  void PlayTasks();
  void Pay(const ItemPackage& prize, const Action& claim, const Action& goOn);
  void RefreshPanel(const Action& goOn);
  Routine ShowChocolateCollectAnim(Ref<Object> slot, Action landed);
  void ChangeToFinishUI();

  // ----- his first visit
  void ShowFirstEnter();
  Routine BringLastRewardHome();
  void CheckButtonGuide();

  Ref<ValentineActivity> valentine;
  std::optional<TouchHold> whilePaying;
};
