// The temple: the task's bar pays by itself, its fragments fill the present chapter, and each chapter opens with its
// picture. The ring leads to all ten.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class BaseFillBar;
class CountDownBar;
class IndraActivity;
class LocalizedText;
class ModuleItemSlotPanel;
class RingScrollView;
class TaskChainBar;

class IndraMainPanel : public MenuPanel {
 public:
  Ref<Object> taskArea;
  Ref<TaskChainBar> taskBar;
  Ref<Object> chapterArea;
  Ref<BaseFillBar> fragBar;    // of the present chapter
  Ref<Object> featherHitArea;  // where fragments fly to
  Ref<ModuleItemSlotPanel> rewards;
  Ref<RingScrollView> rsv;
  Ref<Object> transmitBtn, moreDaysBtn, shopBtn, btnAddFrags;
  Ref<CountDownBar> countDown;
  FIELDS_ON(MenuPanel, taskArea, taskBar, chapterArea, fragBar, featherHitArea, rewards, rsv, transmitBtn, moreDaysBtn,
            shopBtn, btnAddFrags, countDown)
  METHODS_ON(IndraMainPanel, MenuPanel, OnGo, OnMoreDays, OnShop, OnWheel, OnHelp)

  void Init(IndraActivity& event);
  bool CanGoToLevel() const;
  void CheckIfLevelUp();  // fills the present chapter, and opens it
  void OpenStoryPanel(int lv);
  void Claim(int lv);
  void ShowArrivedFrags() { InitFragments(); }
  bool IsPaying() const { return isPaying; }  // a task or a chapter

  void OnGo();
  void OnMoreDays();
  void OnShop();
  void OnWheel();
  void OnHelp();

 private:
  void PlayTasks();
  void ShowButtons();
  void InitFragments();
  void CheckGuide();
  Routine ShowFilled(int lv);
  bool IsBusy() const;  // prizes are shown or come next: nothing opens over them

  Ref<IndraActivity> owner;
  bool isPaying = false, isStoryOpenState = false;
};
