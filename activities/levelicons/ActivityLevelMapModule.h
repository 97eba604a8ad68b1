// An event's icons on the map. One goes with the figure, for the newest level pays the event's item; for a player who
// has won all levels, they stand on those of its ActivityLevelData. It lives on the event's object.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "activities/levelicons/ActivityLevelData.h"
#include "economy/ItemPackage.h"
#include "engine/objects/Object.h"

class Chapter;
class LevelIcon;

// The win whose icon is still to be paid.
ENUM(IconWin, None, NewestLevel, AfterClearing, AfterClearingGift)

class ActivityLevelMapModule : public Component {
 public:
  using Action = std::function<void()>;

  // With `refresh` the icon levels are drawn anew. An item of the type None has no icons.
  void Init(const std::string& activityName, TotalItemType item, const ActivityLevelData::Pattern& perChapter,
            bool refresh);

  // ----- icons
  int NewestLevelFlag() const { return data.newestLevelFlag; }
  void SetNewestLevelFlag(int flag);
  // Shows them from now on, in whatever chapter, where the check doesn't say no.
  void RegisterLevelIconNewestLevel(std::function<bool()> extraCheck = nullptr);
  int IfContainLevel(int level) const { return data.IfContainLevel(level); }
  bool RemoveLevelData(int flag);  // after the last, all are drawn anew

  // Opens the panel of the next level that has one.
  void OpenNextCanGetItemLevel() const;

  // ----- paying the icon of a won level
  // In place of the credit and the flight. It gets the icon at that level, and calls `done`.
  std::function<void(const ItemPackage& package, Object& slot, Action done)> extraFlyMethod;
  // Credits the package, queues its flight and sets `win` back. False after a win that has the icons drawn anew.
  bool GetLevelReward(IconWin& win, const ItemPackage& package, Action afterGet = nullptr);

  void Frame() override;

 private:
  void Refresh();
  void Fly(const ItemPackage& package, int fromLevel, const Action& done);

  std::string activityName;
  TotalItemType item = TotalItemType::None;
  ActivityLevelData::Pattern perChapter;
  ActivityLevelData data;

  std::function<bool()> isWanted;  // none until the icons are registered
  Ref<Chapter> decoratedChapter;
  std::vector<Ref<LevelIcon>> icons;
};
