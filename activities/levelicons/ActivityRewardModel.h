// What the events pay for the level that is offered or played. The panel before the level, the question before giving
// up and the win screen all read it here. Nothing of it is saved, and the way back to the map forgets it.
//
//   // whenever the panel opens: MenuPlayHooks::openPanelCheck
//   ActivityRewardModel::Instance().SaveActivityReward("TreasureDig", {TotalItemType::Shovel, 1});
#pragma once

#include <string>
#include <vector>

#include "economy/EventItems.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/runtime/Singletons.h"

class ActivityRewardModel : public SingleTon<ActivityRewardModel> {
 public:
  // In place of the event's last one. {None, 0}: this level pays it nothing.
  void SaveActivityReward(const std::string& activityName, SubItemData reward);
  void ClearRewardData() { rewards.clear(); }

  void NotePaid(const std::string& activityName);  // the win screen tells of it

  // ----- with all multiples, of which the item's record tells; 0 or None where there is nothing
  int GetActivityRewardNum(const std::string& activityName) const { return RewardOf(activityName).num; }
  SubItemData RewardOf(const std::string& activityName) const;
  SubItemData GetActivityReward() const;  // of several, that of the lowest order
  ItemPackage GetAllReward() const;
  SubItemData GetWinLineReward() const;

  // By what that level multiplies an item: the first try's double, and its record's own.
  static int MultipleOf(const EventItem& item, const PlayMode::Level& level);

  // ----- the first try
  static bool IsFirstTry();                         // at the open level; true also on the win screen that follows it
  static int IsFirstPassLevel(TotalItemType item);  // the multiple that it brings: 2 or 1
  static bool HasFirstReward();                     // this level pays something that a first try doubles

 private:
  struct Entry {
    std::string activityName;
    SubItemData reward;
    bool isPaid = false;

    const EventItem& Record() const { return EventItems::Of(reward.type, activityName); }
  };
  const Entry* FirstOf(bool (*counts)(const Entry& entry)) const;

  std::vector<Entry> rewards;  // in the order in which the events came
};
