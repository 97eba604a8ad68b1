// A path of seven steps beside the map: its button and row open the page, or tell how long the next run has to wait.
// Back from a level of its own it shows the page by itself.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "events/paths/steps/panels/StepsMapPanel.h"
#include "events/paths/steps/panels/StepsNotice.h"

class StepRun;

class StepsActivity : public TimedActivity {
 public:
  const StepRun& Run() const;

  void Init(DateTime start, DateTime end) override;
  bool HasMoreToDo() override;
  ActivityTabLook GetTabLook() override { return row.Look(); }  // who waits hasn't finished
  void OnLevelEnded(const PlayMode::Level& played, PlayMode::End end) override;
  bool WantsPage(bool isBack) override;
  PanelRequest RequestForPage() override;  // as it comes back
  void Open() override;
  void RenewBadge() override;
  void ActivityShutDown() override;

  void OpenNextAbleLevel();
  void ShowTipPanel(StepsNotice::Reason reason);
  void CloseMapPanel();

  enum class Next { Map, Open, Restart };
  Next afterNotice = Next::Map;  // when it has closed

 private:
  void GoOnAfterNotice();
  void ShowMapPanel(StepsMapPanel::Way way);
  void Enter(Object& panel, StepsMapPanel::Way way);

  Ref<StepsMapPanel> gamePanel;
  StepsMapPanel::Way wayBack = StepsMapPanel::Way::Won;
};

class AnniversaryDungeonActivity : public BaseActivity<AnniversaryDungeonActivity, StepsActivity> {};
class PaintedEggshellActivity : public BaseActivity<PaintedEggshellActivity, StepsActivity> {};
