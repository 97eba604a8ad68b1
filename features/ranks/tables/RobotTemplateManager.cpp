#include "features/ranks/tables/RobotTemplateManager.h"

#include <algorithm>

#include "engine/time/Random.h"
#include "foundation/data/DateTimeExpend.h"

using namespace Orbis::Config;

namespace {

constexpr int kFirstHour = 16;

}  // namespace

int RobotTemplateManager::AddLevelNum(int type, DateTime lastTime) const {
  const RobotTemplate* robot = GetItemTemplate(std::min(type, static_cast<int>(items_.size())));
  bool plays = Random::Value() <= 0.5f;
  double luck = Random::Float(0.5f, 1.5f);
  if (!robot || !plays) return 0;
  double minutes = (DateTimeExpend::Now() - lastTime).TotalMinutes();
  return static_cast<int>(minutes * robot->AddLevelSpeed * luck / 100);
}

bool RobotTemplateManager::IsNewDay(DateTime lastTime) {
  if (lastTime == DateTime::MinValue()) return true;
  DateTime now = DateTimeExpend::Now();
  return now.Day() != lastTime.Day() && now.Hour() >= kFirstHour;
}
