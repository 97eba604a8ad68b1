// The weekly trial on the map: on Saturdays and Sundays a button beside it leads to the trial's path. Each block of
// levels is announced once. Back from one of them the path comes by itself, and goes on to the next.
#pragma once

#include "activities/frame/BaseActivity.h"

class LocalizedText;

class WeekEndDungeonManager : public BaseActivity<WeekEndDungeonManager> {
 public:
  std::vector<EventPopups> themes;  // how the three trials look
  FIELDS_ON(BaseActivity, themes)

  void Init(DateTime start, DateTime end) override;
  bool WantsPage(bool isBack) override;
  PanelRequest RequestForPage() override;
  void ActivityShutDown() override;
  void Open() override;
  void RenewBadge() override;
  ActivityTabLook GetTabLook() override;
  bool HasMoreToDo() override;

  const EventPopups& Look() const;
  static void NameTrial(LocalizedText& title);  // "Trial of Bragi II", by the present block

  void OpenNextAbleLevel();  // by way of the panel before it
  void ShowReward();         // the waiting chest, and what comes after it

 private:
  bool IsShwoStartPanel(bool comesByItself = false);
  void StartBtnEvent();
  bool ShowGuide();
  void ShowWeekMap();
  void ClosePath();
  void ShowCompletePanel();
  void OpenChest();
  Routine AnnounceNext();

  bool isAnnounced = false;  // the next block, on this map: its panel leads to the page
};
