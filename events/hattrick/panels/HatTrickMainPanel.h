// The theatre. A play is a hat paid, the prizes shown, a whirl that no eye can follow, and a hat that the player taps.
// It decides and pays nothing: it asks the HatLadder, and shows what that answers.
#pragma once

#include <string>
#include <vector>

#include "activities/page/EventPage.h"
#include "events/hattrick/rules/HatLadder.h"

class CountDownBar;
class HatItemSlot;
class HatTrickActivity;
class HatTrickBulbArea;
class Image;
class LocalizedText;
class ModuleItemSlotPanel;
class Skeleton;

class HatTrickMainPanel : public EventPage {
 public:
  // ----- above the stage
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
  Ref<Image> playBtn;
  Ref<LocalizedText> playText;
  // ----- in place of the hats
  Ref<Object> levelUpPanel;
  Ref<LocalizedText> levelUpText;
  Ref<Object> waitPanel;  // once the ladder is complete
  Ref<LocalizedText> waitText;
  Ref<CountDownBar> waitCountDown;
  FIELDS_ON(EventPage, levelText, bulbArea, stateChest, finalChest, statePreview, finalPreview, mainPanel, hatSlots,
            swapHatAnim, tipInfo, dim, bottom, playBtn, playText, levelUpPanel, levelUpText, waitPanel, waitText,
            waitCountDown)
  METHODS_ON(HatTrickMainPanel, EventPage, OnPlayClick, OnSourceClick, OnStateChestClick, OnFinalChestClick,
             CloseLevelUpPanel)

  void OnHatBeenClick(int flag);

  // ----- its buttons
  void OnPlayClick();
  void OnSourceClick();
  void OnStateChestClick();
  void OnFinalChestClick();
  void CloseLevelUpPanel();

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Opened() override;
  void Show() override;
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
