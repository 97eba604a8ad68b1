// The Thunder Tiger on the map: ten days of tasks whose fragments fill ten chapters of his story. Five days more offer
// three bought ones, in which all counts three times. What is saved of the story is in rules/.
#pragma once

#include "activities/frame/ActivityModule.h"
#include "activities/tasks/ChainEvent.h"

class IndraMainPanel;

class IndraActivity : public ChainEvent<IndraActivity> {
 public:
  static constexpr const char* kName = "Indra";
  Ref<ActivityDelayModule> delayModule;
  FIELDS_ON(TaskChainActivity, delayModule)

  static void AddProducts();  // an order needs no running event

  // ----- its life
  void Init(DateTime start, DateTime end) override;
  bool StillCounts() override;
  bool HasMoreToDo() override { return StillCounts(); }
  float Factor() override;
  ItemPackage ClaimLeft() override;

  // ----- its panels
  void Open() override;  // the page, or the offer when only that is left
  bool WantsPage(bool isBack) override;
  PanelRequest RequestForPage() override;
  int CountOnButton() override;
  ActivityTabLook GetTabLook() override;
  std::string EndNote() override;
  bool IsCanPopExtraIndraPanel();  // the offer of more days stands
  void OpenExtraPanel();
  void OpenShop();
  void OpenWheel();  // what both bring may fill a chapter of the open page

  // ----- fragments
  Object* ItemCounter() override;
  void ShowArrived(int count) override;

 private:
  bool LeadsToOffer();     // and to nothing else
  bool HasTime() const;    // in its usual days, or those that he has bought
  int nowAbleDay() const;  // 1 on the first
  void FollowTime();
  void PopUp();
  void ShowButton();
  void ShowExtraPanel(Object& panel);
  std::function<void()> FillChapter();

  Ref<IndraMainPanel> panelRef;  // while it is open
};
