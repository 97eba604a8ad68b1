// An event's icons on the map. One goes with the figure, for the newest level pays the event's item; for a player who
// has won all levels, they stand on those of its ActivityLevelData. Or they stand on levels that are won, for
// everybody. It lives on the event's object.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "activities/levelicons/ActivityLevelData.h"
#include "engine/objects/Object.h"
#include "foundation/plain/TotalItemType.h"

class Chapter;
class LevelIcon;
namespace PlayMode {
struct Level;
}

class ActivityLevelMapModule : public Component {
 public:
  // With `refresh` the icon levels are drawn anew. An item of the type None has no icons.
  void Init(const std::string& activityName, TotalItemType item, const ActivityLevelData::Pattern& perChapter,
            bool refresh);
  // For everybody, on levels that are won: each looks like one of these pictures.
  void InitOnWonLevels(const std::string& activityName, const ActivityLevelData::Pattern& perChapter,
                       const std::vector<std::string>& pictures);

  // ----- icons
  using CountOf = std::function<int(const PlayMode::Level& level)>;
  // Shows them from now on, in whatever chapter. Each tells what a win there pays, and 0 shows none.
  void RegisterLevelIconNewestLevel(CountOf countOf = nullptr);
  void Refresh();  // what levels pay has changed
  bool HasIcons() const { return !data.IsUseUp(); }
  bool ComesDaily() const { return !pictures.empty(); }  // on levels that are won, others each day
  int IfContainLevel(int level) const { return data.IfContainLevel(level); }

  int NextLevel() const;  // the next that has one, or else the newest
  // Opens its panel. The map after it opens that event's page.
  void OpenNextCanGetItemLevel(const std::string& returnsTo = "") const;

  void Frame() override;

  // Nothing in the game calls these.
  bool RemoveLevelData(int flag);  // after the last, all are drawn anew

 private:
  bool CanDecorate();
  void Show(Object& place, const PlayMode::Level& level);

  std::string activityName;
  TotalItemType item = TotalItemType::None;
  ActivityLevelData::Pattern perChapter;
  ActivityLevelData data;
  std::vector<std::string> pictures;

  CountOf countOf;  // none until the icons are registered
  Ref<Chapter> decoratedChapter;
  std::vector<Ref<LevelIcon>> icons;
};
