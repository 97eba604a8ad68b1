// The theatre. A play is a hat paid, the prizes shown, a whirl that no eye can follow, and a hat that the player taps.
// It decides and pays nothing: it asks the HatLadder, and shows what that answers.
#pragma once

#include <string>
#include <vector>

#include "events/hattrick/rules/HatLadder.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class HatItemSlot;
class HatTrickActivity;
class HatTrickBulbArea;
class Image;
class LocalizedText;
class ModuleItemSlotPanel;
class Observers;
class Skeleton;
class Text;

class HatTrickMainPanel : public MenuPanel {
 public:
  // ----- above the stage
  Ref<CountDownBar> countDown;
  Ref<LocalizedText> levelText;
  Ref<HatTrickBulbArea> bulbArea;
  Ref<Object> stateChest, finalChest;
  Ref<ModuleItemSlotPanel> statePreview, finalPreview;
  // ----- on it
  Ref<Object> mainPanel;
  std::vector<Ref<HatItemSlot>> hatSlots;
  Ref<Skeleton> swapHatAnim;
  Ref<Object> tipInfo, dim;
  // ----- below
  Ref<Object> bottom;
  Ref<Text> showChanceText;
  Ref<Object> addChanceBtn;  // to the ways to more hats
  Ref<Image> playBtn;
  Ref<LocalizedText> playText;
  // ----- in place of the hats
  Ref<Object> levelUpPanel;
  Ref<LocalizedText> levelUpText;
  Ref<Object> waitPanel;  // once the ladder is complete
  Ref<LocalizedText> waitText;
  Ref<CountDownBar> waitCountDown;
  FIELDS_ON(MenuPanel, countDown, levelText, bulbArea, stateChest, finalChest, statePreview, finalPreview, mainPanel,
            hatSlots, swapHatAnim, tipInfo, dim, bottom, showChanceText, addChanceBtn, playBtn, playText, levelUpPanel,
            levelUpText, waitPanel, waitText, waitCountDown)
  METHODS_ON(HatTrickMainPanel, MenuPanel, OnPlayClick, OnSourceClick, OnInfoClick, OnStateChestClick,
             OnFinalChestClick, CloseLevelUpPanel)

  void Init(HatTrickActivity& event);
  void OnHatBeenClick(int flag);

  // ----- its buttons
  void OnPlayClick();
  void OnSourceClick();
  void OnInfoClick();
  void OnStateChestClick();
  void OnFinalChestClick();
  void CloseLevelUpPanel();

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  void RefreshChanceText();
  void RefreshLevel();
  void ShowWaitPanel();
  void CheckGuide();
  void InitSlots();
  void ShowHats(bool isShown);
  void BottomAnimation(bool isShown);
  void ShowRetryPanel();
  void ShowPreview(ModuleItemSlotPanel& preview, const std::vector<SubItemData>& prizes, const char* tip);

  Routine PlayNowRewardShowAnim();
  Routine ShowPick(int flag);
  Routine Celebrate(HatLadder::Climb climb);
  Routine FallBack(int fromLevel);
  Routine Present(Grant grant, int chestColor = 0);

  Ref<HatTrickActivity> activity;
  bool isPresenting = false;
};
