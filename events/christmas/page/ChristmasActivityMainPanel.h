// The page on which ornaments are hung. The bar of the present task fills and pays by itself, and each prize brings one
// more ornament to the tree, or to the wreath: the same page with another figure. Its animations are named by the
// position in the chain ("01_1", ... "01_all", "06", "07"): tools/art/christmas_ornaments.py.
#pragma once

#include <optional>
#include <vector>

#include "ui/shell/TouchHold.h"
#include "ui/shell/panels/MenuPanel.h"

class AlphaGroup;
class BaseFillBar;
class Button;
class CountDownBar;
class ItemPackage;
class OrnamentActivity;
class Skeleton;
class TaskChainBar;

class ChristmasActivityMainPanel : public MenuPanel {
 public:
  Ref<CountDownBar> countDown;
  Ref<TaskChainBar> taskBanner;
  Ref<BaseFillBar> taskSlider;              // over all tasks
  std::vector<Ref<Object>> decorativeObjs;  // along it, one for each
  Ref<Skeleton> christmasTreeSpine;
  Ref<Button> findMoreBtn, turntableBtn;
  OptionalRef<Button> doubleShopBtn;
  Ref<Object> celebrateEffect;
  std::vector<Ref<AlphaGroup>> aroundTree;  // they step aside for the wheel
  std::vector<Ref<Object>> whileOpen;       // they go with the last task
  Ref<Object> whenDone;                     // and this takes their place
  FIELDS_ON(MenuPanel, countDown, taskBanner, taskSlider, decorativeObjs, christmasTreeSpine, findMoreBtn, turntableBtn,
            doubleShopBtn, celebrateEffect, aroundTree, whileOpen, whenDone)
  METHODS_ON(ChristmasActivityMainPanel, MenuPanel, OpenNextLevel, TurntableBtnClick, OnDoubleBtnClick, OnInfoClick)

  void InitMainPanel(OrnamentActivity& owner);
  void OpenNextLevel();
  void TurntableBtnClick();
  void OnDoubleBtnClick();
  void OnInfoClick();

 private:
  Routine PlayProgress();  // what was gathered flies in, then the bar fills and pays
  void GetTaskReward(const ItemPackage& prize, const Action& claim, const Action& goOn);
  Routine RefreshPanel(Action goOn);  // one more ornament
  void Rest();

  void UpdateChristmasTreeState();  // as it stands
  Routine UpgradeChristmasTreeState();
  Routine Celebrate();
  void ChangeFinishUIState();
  void Fade(bool in);
  void ShowHint(int number, Button& button, const char* term);

  Ref<OrnamentActivity> event;
  std::optional<TouchHold> whilePaying;
};
