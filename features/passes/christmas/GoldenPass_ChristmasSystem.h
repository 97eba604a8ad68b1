// The Christmas pass as an event of the map: its button and panels while it runs; after its end the last offer, and
// all that the player has left unclaimed.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "activities/tasks/TaskData.h"
#include "features/passes/christmas/GoldenPass_ChristmasModel.h"

class GoldenPass_ChristmasPanel;
class PassHeader;

class GoldenPass_ChristmasSystem : public BaseActivity<GoldenPass_ChristmasSystem>,
                                   public ITaskComplete {
 public:
  // ----- its life
  void Init(DateTime start, DateTime end) override;
  void ActivityShutDown() override;
  void TaskComplete(const TaskArgs& args) override;
  void AddProgress(int points);  // for the console

  // ----- its button and its panels
  bool SynGetIconItem(int num) override;
  void CheckRefreshButtonRemind() { ShowButtonRemind(Model().TierCount()); }
  void UpdateButtonRemind();  // the button's ring has come round
  void OnMapBtnClick();
  PanelRequest RequestForPage() override;
  void OnBuyGoldenPassClick();
  void ShowTutorialPanel();

  // ----- the events hub, in which it has no row
  std::string GetActivityName() override { return GoldenPass_ChristmasModel::kActivityName; }
  bool IsActivityActive() override { return false; }
  DateTime ActivityEndTime() override;
  void EnterActivity() override {}
  int GetSortingPriority() override { return 0; }
  ActivityTabLook GetTabLook() override { return {}; }

 private:
  static GoldenPass_ChristmasModel& Model() { return GoldenPass_ChristmasModel::Get(); }
  void BridgeSeasonTask();
  void InitMapButton(int oldState);
  PassHeader* Header() const;
  void ShowButtonRemind(int belowTier);
  void ShowStartPanel();

  void OfferLastChance();
  void PopCompletePanel();
  bool Retrieve();  // pays what is left and ends the edition; false: there is nothing to show

  Ref<GoldenPass_ChristmasPanel> showPanel;
};
