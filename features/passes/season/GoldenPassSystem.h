// The season pass on the map. Each map entry takes in what levels have brought and puts the button up. A season that is
// over is settled before the next begins.
#pragma once

#include <optional>

#include "activities/frame/ActivationRule.h"
#include "activities/frame/BaseActivity.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/tasks/TaskData.h"
#include "features/passes/season/SeasonLadder.h"
#include "features/passes/season/SeasonLedger.h"

class GoldenPassPanel;
class PassHeader;

class GoldenPassSystem : public BaseActivity<GoldenPassSystem>,
                         public SeasonLadder,
                         public SeasonLedger,
                         public ITaskComplete,
                         public IActivityExtraEnd {
 public:
  static constexpr const char* kName = "GoldenPass";
  static constexpr const char* kBundle = "goldenpass";

  std::vector<AutoPopTime> doublePopTimes;  // of each season; a level counts twice then
  FIELDS_ON(TimedActivity, doublePopTimes)

  std::optional<GoldenPassSeason> nowSeason;  // none without a ladder, and while the last season waits to be settled
  int oldProgress = 0;                        // at the map entry before this one

  static int UnlockLevel();
  static GoldenPassSystem* Running();  // null unless it is there with a season
  static bool IsOnSale();              // the map has shown a season, and he hasn't bought its golden track

  // ----- the season: GoldenPassSystem.cpp
  void Init(DateTime start, DateTime end) override;
  bool CheckExtraEndCondition() override;
  void TaskComplete(const TaskArgs&) override;
  // For the console.
  void ActivityReset() override;
  void SetStateClearLevel(int levelNum);
  void AddProgress(int amount);

  // ----- its button and its panels: GoldenPassSystemScreens.cpp
  bool SynGetIconItem(int num) override;
  void CheckRefreshButtonRemind();
  void UpdateButtonRemind();  // the button's ring has come round
  void OnUIClick();
  PanelRequest RequestForPage() override;
  void OnBuyGoldenPassClick();
  void ShowTutorialPanel();
  static void GetBuyPanel(Object& offer, AfterCreate opened);  // over an offer elsewhere, also in a level

  // ----- the events hub, in which it has no row
  std::string GetActivityName() override { return kName; }
  bool IsActivityActive() override { return false; }
  DateTime ActivityEndTime() override;
  void EnterActivity() override;
  int GetSortingPriority() override { return 99; }
  ActivityTabLook GetTabLook() override { return {"goldenpass:Ticket", "GoldenPass_Title", "GoldenPass_BuyTip2"}; }

 private:
  void StartSeason();
  void BridgeSeasonTask();
  void SaveNowProgress();
  const AutoPopTime* DoubleWindow() const;  // today's; null when there is none

  void InitMapButton(int oldState);
  void InitEndMapButton(const GoldenPassSeason& oldSeason);
  PassHeader* Header() const;
  void ShowButtonRemind(int belowTier);
  void EntranceOpen(bool show);
  void ShowConfirmation();
  void GetTargetGoldenZeroItem(Object& confirmation);
  void ShowDoublePanel();
  static void PublishGoldenZeroItem();

  Ref<GoldenPassPanel> showPanel;
};
