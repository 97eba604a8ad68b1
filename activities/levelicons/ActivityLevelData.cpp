#include "activities/levelicons/ActivityLevelData.h"

#include <algorithm>
#include <numeric>

#include "activities/frame/ActivityRun.h"
#include "engine/time/Random.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "level/around/props/MenuAddProp.h"
#include "map/LevelsMap.h"

namespace {

PlayerPrefLink<ActivityLevelData> LinkOf(const std::string& activityName) {
  return PlayerPrefLink<ActivityLevelData>(ActivityRun::LevelIconsKey(activityName));
}

// What a pattern asks of one chapter, of which only the levels that are open count.
struct Quota {
  int firstLevel, levels, icons;
};

std::vector<Quota> QuotasOf(const ActivityLevelData::Pattern& pattern, int lastLevel) {
  std::vector<Quota> quotas;
  for (int chapter = 1; chapter <= LevelsMap::CHAPTER_NUM() && !pattern.empty(); ++chapter) {
    int before = LevelsMap::GetChapterMaxLevel(chapter - 1);
    int levels = std::max(0, std::min(LevelsMap::GetChapterMaxLevel(chapter), lastLevel) - before);
    int wanted = pattern[std::min<size_t>(chapter, pattern.size()) - 1];
    quotas.push_back({before + 1, levels, std::clamp(wanted, 0, levels)});
  }
  return quotas;
}

}  // namespace

ActivityLevelData ActivityLevelData::Load(const std::string& activityName, const Pattern& pattern, bool forceNew) {
  ActivityLevelData data = LinkOf(activityName).GetValue();
  if (forceNew || data.IsUseUp() || !data.Fits(pattern)) {
    data.Draw(pattern, LevelsMap::LEVEL_NUM());
    data.Save(activityName);
  }
  return data;
}

ActivityLevelData ActivityLevelData::LoadOfToday(const std::string& activityName, const Pattern& pattern) {
  ActivityLevelData data = LinkOf(activityName).GetValue();
  DateTime today = DateTimeExpend::Now().Date();
  if (data.drawnOn < today) {
    data.Draw(pattern, LevelsMap::NowLevel() - 1);
    data.drawnOn = today;
    data.Save(activityName);
  }
  return data;
}

bool ActivityLevelData::TakeOut(const std::string& activityName, int level) {
  ActivityLevelData data = LinkOf(activityName).GetValue();
  if (!data.TakeOutLevelNum(data.IfContainLevel(level))) return false;
  data.Save(activityName);
  return true;
}

void ActivityLevelData::Save(const std::string& activityName) const { LinkOf(activityName).SetValue(*this); }

int ActivityLevelData::IfContainLevel(int level) const {
  auto icon = std::ranges::find(icons, level, &Icon::level);
  return icon == icons.end() || icon->isUsed ? -1 : static_cast<int>(icon - icons.begin());
}

bool ActivityLevelData::TakeOutLevelNum(int flag) {
  return flag >= 0 && flag < std::ssize(icons) && !std::exchange(icons[flag].isUsed, true);
}

int ActivityLevelData::GetNextActivityLevel() const {
  auto icon = std::ranges::find(icons, false, &Icon::isUsed);
  return icon == icons.end() ? 0 : icon->level;
}

bool ActivityLevelData::Fits(const Pattern& pattern) const {
  int total = 0;
  for (const Quota& quota : QuotasOf(pattern, LevelsMap::LEVEL_NUM())) {
    auto liesInside = [&](int level) { return level >= quota.firstLevel && level < quota.firstLevel + quota.levels; };
    if (std::ranges::count_if(icons, liesInside, &Icon::level) != quota.icons) return false;
    total += quota.icons;
  }
  return total == std::ssize(icons);
}

void ActivityLevelData::Draw(const Pattern& pattern, int lastLevel) {
  icons.clear();
  for (const Quota& quota : QuotasOf(pattern, lastLevel)) {
    if (quota.icons == 0) continue;
    std::vector<int> levels(quota.levels);
    std::iota(levels.begin(), levels.end(), quota.firstLevel);
    // Not those that are built for a prop without an end: it has one now.
    std::erase_if(levels, [](int level) { return MenuAddProp::GetBoostType(level) != PropType::Null; });
    Random::Shuffle(levels);
    levels.resize(std::min<size_t>(levels.size(), quota.icons));
    for (int level : levels) icons.push_back({level});
  }
  std::ranges::sort(icons, {}, &Icon::level);
}
