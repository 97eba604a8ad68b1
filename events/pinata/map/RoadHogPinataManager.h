// The piñatas on the map. One hangs before some levels: when such a level is the newest, the map leads into the
// piñata's yard first. Smashed or not, it comes once.
#pragma once

#include "activities/frame/PermanentActivity.h"
#include "economy/RewardTargets.h"
#include "map/LevelSigns.h"

class PinataMainManager;

class RoadHogPinataManager : public PermanentActivity, public IGetRewardFlyItemAble {
 public:
  static constexpr const char* kName = "RoadHogPinata";

  static RoadHogPinataManager* Instance();       // none outside the map
  PinataMainManager* PinataGameManager() const;  // null unless its page is open

  bool IsInActivity() override;
  void InitActivity() override;

  // ----- where sticks fly
  Vec3 GetFlyItemTarget() override;
  std::function<void()> GetFlyItemAction(int num) override;

 private:
  void SetPinataToLevel();
  bool RoadHogPinata();  // the map's step; false: there is none now
  Routine VisitPinata(int level);
  void OpenPinataMainPanel(int level, const std::shared_ptr<bool>& isClosed);

  LevelSigns signs;
  Ref<PinataMainManager> pinataGameManager;
};
