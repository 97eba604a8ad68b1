// The lava quest on the map: from Friday to Sunday a race over seven platforms, on the player's newest levels. On
// Monday nobody begins any more, but one that is under way may be finished.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "events/lavaquest/rules/LavaDungeonModel.h"

class LavaDungeonActivity : public BaseActivity<LavaDungeonActivity> {
 public:
  static constexpr const char* kName = LavaDungeonModel::kEvent;

  void Init(DateTime start, DateTime end) override;
  bool WantsPage(bool) override { return LavaDungeonModel::Unseen().has_value(); }
  PanelRequest RequestForPage() override;  // the race
  void Open() override;                    // the same, or an offer of one
  bool HasMoreToDo() override { return !wasWon; }
  bool HasMoreTomorrow() const override { return LavaDungeonModel::NextRace() < endTime.AddDays(-1); }
  void RenewBadge() override;
  bool IsActivityActive() override { return BaseActivity::IsActivityActive() && IsOn(); }
  // Its row has no clock: its pages count down to the end of his race, or to the next one.
  DateTime ActivityEndTime() override { return {}; }
  void ActivityShutDown() override;  // who has won is paid, however late he comes

  bool MayStart() const;  // now, or after the fall's half hour: not on the last day
  void Start();
  void GetReward();

 private:
  bool IsOn() const;  // there is a race to run, or to wait for
  void PopUp();

  bool wasWon = false;  // today's race, and he has seen it all
};
