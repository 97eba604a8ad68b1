// The star chest on the map: it pays the chests that were missed and, with the remote If_Show_StarChest_Map, has its
// place in the hub instead of on the win screen.
#pragma once

#include "activities/frame/BaseActivity.h"

class StarChestActivity : public BaseActivity<StarChestActivity> {
 public:
  static constexpr const char* kName = "StarChest";
  static bool isShowStarChestMap();

  void Init(DateTime start, DateTime end) override;
  void ChestGetStars();  // new stars have landed on the map

  std::string GetActivityName() override { return kName; }
  bool IsActivityActive() override { return isShowStarChestMap(); }
  DateTime ActivityEndTime() override { return {}; }
  void EnterActivity() override;
  int GetSortingPriority() override;
  ActivityTabLook GetTabLook() override;

 private:
  Routine Reissue(Action end);
};
