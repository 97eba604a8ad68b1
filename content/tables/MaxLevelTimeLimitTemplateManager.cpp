/*
 * Works out until when each level cap holds and which cap applies at a moment. EndOf does the date
 * arithmetic for the whole file; its two wrappers differ for rows without a full date, where
 * GetDateTime logs and gives the minimum while EndOrThrow throws.
 */
#include "content/tables/MaxLevelTimeLimitTemplateManager.h"

#include <optional>
#include <stdexcept>

#include "engine/core/Str.h"
#include "foundation/data/GameUtils.h"

using namespace Orbis::Config;

namespace {

std::optional<DateTime> EndOf(const MaxLevelTimeLimitTemplate& row) {
  const std::vector<int>& time = row.Time_Androids;
  if (time.size() < 3) return std::nullopt;
  // The date 2024, 5, 1 ends as 2 May begins; with a fourth number 10 it ends on 2 May at 10:00.
  return DateTime(time[0], time[1], time[2], time.size() > 3 ? time[3] : 0).AddDays(1);
}

DateTime EndOrThrow(const MaxLevelTimeLimitTemplate& row) {
  if (auto end = EndOf(row)) return *end;
  throw std::runtime_error(Str("配置数据异常 ", row.ID));  // "wrong configuration"
}

}  // namespace

DateTime MaxLevelTimeLimitTemplateManager::GetDateTime(const MaxLevelTimeLimitTemplate& value) {
  if (auto end = EndOf(value)) return *end;
  GameUtils::LogError(Str("配置数据异常 value.Times.Length<3 ", value.ID));  // "wrong configuration"
  return DateTime::MinValue();
}

DateTime MaxLevelTimeLimitTemplateManager::GetLimitDateTimeByLevel(int levelNum) const {
  // Written as i + 1 < size because size() - 1 would wrap around for an empty table.
  for (size_t i = 0; i + 1 < items_.size(); ++i) {
    if (items_[i].MaxLevel == levelNum) return EndOrThrow(items_[i]);
  }
  return DateTime::MinValue();
}

int MaxLevelTimeLimitTemplateManager::GetMaxLevelByTime(DateTime curDateTime, int allLevelNum, int localSaveOpenLevel,
                                                        const std::function<void(DateTime)>& nextAction) const {
  // Takes the first row that fits, so rows must stand by rising date. With cap 100 until 2 May and
  // 200 until 9 May, 5 May gives 200; if 250 was open already, both are passed over and
  // allLevelNum is returned.
  for (const MaxLevelTimeLimitTemplate& row : items_) {
    DateTime end = GetDateTime(row);
    // The end itself no longer counts as open. A row without a full date has the minimum as its
    // end and is passed over here too.
    if (end <= curDateTime || row.MaxLevel < localSaveOpenLevel) continue;
    if (nextAction) nextAction(end);
    return row.MaxLevel;
  }
  GameUtils::LogBold(Str("allLevelNum:", allLevelNum));
  return allLevelNum;
}

// ----- nothing in the game calls these

int MaxLevelTimeLimitTemplateManager::GetMaxLevelById(int id) const {
  const MaxLevelTimeLimitTemplate* row = GetItemTemplate(id);
  return row ? row->MaxLevel : -1;
}

const std::vector<int>* MaxLevelTimeLimitTemplateManager::GetTimeById(int id) const {
  const MaxLevelTimeLimitTemplate* row = GetItemTemplate(id);
  // Points into the table's own row, not to a copy.
  return row ? &row->Time_Androids : nullptr;
}

DateTime MaxLevelTimeLimitTemplateManager::GetLimitDateTime(int id) const {
  const MaxLevelTimeLimitTemplate* row = GetItemTemplate(id);
  return row ? EndOrThrow(*row) : DateTime::MinValue();
}
