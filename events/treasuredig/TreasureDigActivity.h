// The treasure dig on the map: its button and hub row, its popups, and the shovels that levels pay. The rules are in
// rules/, what the player sees in panels/.
#pragma once

#include <string>

#include "activities/hub/IActivityMessage.h"
#include "activities/levelicons/MapConflictActivity.h"
#include "economy/RewardTargets.h"

class TreasureDigGame;

class TreasureDigActivity : public MapConflictActivity<TreasureDigActivity>,
                            public IActivityMessage,
                            public IGetRewardFlyItemAble {
 public:
  static constexpr const char* kName = "TreasureDig";
  enum Skin { kClassic, kSea };  // at sea the shovels are shells
  int type = kClassic;
  FIELDS_ON(LevelIconActivity, type)

  // ----- its life
  void Init(DateTime start, DateTime end) override;
  void ActivityShutDown() override;
  void ActivityReset() override;
  bool RegisterShowUpdate() override;

  // ----- its panels
  void OpenTreasureDigGame();
  void ShowGamePlay();
  void OpenTreasureSalePanel();
  void BuyPackageSuccess(int rank) override;

  // ----- shovels that arrive
  static std::string ShovelIcon();  // in any scene
  bool SynGetIconItem(int count) override;
  Vec3 GetFlyItemTarget() override;
  std::function<void()> GetFlyItemAction(int count) override;

  // ----- its row in the hub
  std::string GetActivityName() override { return activityName; }
  bool IsActivityActive() override { return IsInTime(); }
  DateTime ActivityEndTime() override { return endTime; }
  int GetSortingPriority() override { return 100; }
  ActivityTabLook GetTabLook() override;
  void EnterActivity() override;

  void Wake() override;

 private:
  int GetIconCountMethod() override { return 1; }
  void OnWinGameAttach() override;

  void ClearProgress();
  void OnAcitivityButtonClick();
  void SetRemainderNumber();
  void PunchImage(int count);

  void PopMapPanel();
  void GiveWelcomeGift();
  void ReportVisit() const;
  void DestroyPanel();

  std::string Skinned(const std::string& name) const { return type == kSea ? name : name + "_Old"; }

  Ref<TreasureDigGame> treasureDigPanel;  // while it is open
  bool isImmediateEnterLog = false;       // the welcome was on this map
};
