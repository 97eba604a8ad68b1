// How fast the players that the game makes up get on.
#pragma once

#include "content/tables/ConfigSingle.h"
#include "engine/time/DateTime.h"

namespace Orbis::Config {

struct RobotTemplate : IGeneratorObject<RobotTemplate> {
  int Type = 0, Probability = 0, EveryDayMaxLevelNum = 0;
  int AddLevelSpeed = 0;  // levels in 100 minutes
  FIELDS(RobotTemplate, Type, Probability, EveryDayMaxLevelNum, AddLevelSpeed)
};

class RobotTemplateManager : public ConfigSingleExtend<RobotTemplateManager, RobotTemplate, &RobotTemplate::Type> {
 public:
  // Nothing in the game calls these.
  int AddLevelNum(int type, DateTime lastTime) const;  // won since then; types beyond the table are as the last one
  static bool IsNewDay(DateTime lastTime);             // their days begin in the afternoon
};

}  // namespace Orbis::Config
