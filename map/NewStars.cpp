#include "map/NewStars.h"

#include "engine/store/Preferences.h"
#include "level/road/results/StarsFlyControlerManager.h"

int NewStars::Level() { return StarsFlyControlerManager::CurrentLevel(); }
int NewStars::Before() { return StarsFlyControlerManager::previousStarNum; }
bool NewStars::Fly() { return StarsFlyControlerManager::isShowStarChestMap(); }

void NewStars::StartFlight(std::function<void()> landed) {
  StarsFlyControlerManager::Instance()->IsFlyStar(std::move(landed));
}

void NewStars::Forget() {
  Preferences::Delete("StarsFlyCurrentLevel");
  Preferences::Delete("MapLevelStar");
}
