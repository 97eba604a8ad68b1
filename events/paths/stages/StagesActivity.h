// A path of stages on the map. Its page comes back by itself after each of its levels; who has won all of them is left
// in peace.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "events/paths/stages/StagePath.h"

class StagesPanel;

class StagesActivity : public TimedActivity {
 public:
  std::string completeNote;  // a term, for who has won all and taps again
  bool keepsButtonWhenComplete = false;
  FIELDS_ON(TimedActivity, completeNote, keepsButtonWhenComplete)

  virtual StagePath Path() const = 0;

  bool HasMoreToDo() override { return !Path().IsComplete(); }
  bool SaysFarewell() override { return HasMoreToDo(); }
  bool WantsPage(bool isBack) override { return isBack || Path().HasNews(); }
  PanelRequest RequestForPage() override;
  void ActivityShutDown() override;
  void Open() override;
  void RenewBadge() override;

  void Play();                                           // by way of the panel before a level
  void ShowGamgOver(const std::function<void()>& seen);  // all stages are won

 private:
  std::string VisitKey() const { return activityName + "TodayGameClick"; }
};

class EdensGardenActivity : public BaseActivity<EdensGardenActivity, StagesActivity> {
 public:
  StagePath Path() const override { return StagePath::Garden(); }
};

class HalloweenActivity : public BaseActivity<HalloweenActivity, StagesActivity> {
 public:
  StagePath Path() const override { return StagePath::Halloween(); }
  void Init(DateTime start, DateTime end) override;  // its packages stand on both pages of the shop (HalloweenModel.h)
  void AfterWelcome() override;
  void OnDestroy() override;
};
