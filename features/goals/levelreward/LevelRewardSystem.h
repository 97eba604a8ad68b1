// Some levels of the map carry a reward for passing them: the rows of "LevelReward". It is given on the map that
// follows the win.
#pragma once

#include <utility>
#include <vector>

#include "activities/frame/BaseActivity.h"
#include "economy/Rewards.h"

struct LevelRewardData {
  int RewardLevel = 0;
  int Reward_ID_1 = 0, Reward_Num_1 = 0, Reward_ID_2 = 0, Reward_Num_2 = 0, Reward_ID_3 = 0, Reward_Num_3 = 0;
  int Reward_ID_4 = 0, Reward_Num_4 = 0, Reward_ID_5 = 0, Reward_Num_5 = 0;
  FIELDS(LevelRewardData, RewardLevel, Reward_ID_1, Reward_Num_1, Reward_ID_2, Reward_Num_2, Reward_ID_3, Reward_Num_3,
         Reward_ID_4, Reward_Num_4, Reward_ID_5, Reward_Num_5)

  ItemPackage Package() const;
};

struct LevelRewardDataList {
  std::vector<LevelRewardData> levelRewardDatas;
  FIELDS(LevelRewardDataList, levelRewardDatas)
};

class LevelRewardSystem : public BaseActivity<LevelRewardSystem> {
 public:
  std::vector<std::pair<int, ItemPackage>> levelrewards;  // by level

  void LoadJsonData();
  void CheckNowLevel();
  void GetTargetLevelReward(int levelNum, const ItemPackage& reward);  // credits now, shows in its turn
  Object* GetPanelUpside(int levelNum);

  void Init(DateTime start, DateTime end) override;
  void ActivityShutDown() override {}

 private:
  void Show(int levelNum, const Grant& grant);
};
