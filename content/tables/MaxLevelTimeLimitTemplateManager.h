// How far the map reaches until a date: levels open to everybody little by little.
#pragma once

#include <functional>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "engine/time/DateTime.h"

namespace Orbis::Config {

// Its cap holds until the end of the day or, with an hour, until that hour of the next day.
struct MaxLevelTimeLimitTemplate : IGeneratorObject<MaxLevelTimeLimitTemplate> {
  int ID = 0;
  std::vector<int> Time_Androids;  // year, month, day, hour; the hour may be missing
  std::vector<int> Time_iOSs;
  int MaxLevel = 0;
  FIELDS(MaxLevelTimeLimitTemplate, ID, Time_Androids, Time_iOSs, MaxLevel)
};

class MaxLevelTimeLimitTemplateManager
    : public ConfigSingleExtend<MaxLevelTimeLimitTemplateManager, MaxLevelTimeLimitTemplate,
                                &MaxLevelTimeLimitTemplate::ID> {
 public:
  // When a cap ends; the minimum when there is no such cap.
  static DateTime GetDateTime(const MaxLevelTimeLimitTemplate& value);  // also for a row without a date
  DateTime GetLimitDateTimeByLevel(int levelNum) const;  // of the cap at that level; never of the table's last row

  // The highest level open at that time: what the first cap says that hasn't ended and isn't below what was open
  // already, or all. The action hears when that cap ends.
  int GetMaxLevelByTime(DateTime curDateTime, int allLevelNum, int localSaveOpenLevel,
                        const std::function<void(DateTime)>& nextAction = {}) const;

  // Nothing in the game calls these.
  const std::vector<MaxLevelTimeLimitTemplate>& GetAllMaxLevelTimeLimitTemplates() const { return Items(); }
  int GetMaxLevelById(int id) const;                  // -1 for an unknown one
  const std::vector<int>* GetTimeById(int id) const;  // null for an unknown one
  DateTime GetLimitDateTime(int id) const;
};

}  // namespace Orbis::Config
