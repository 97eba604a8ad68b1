/*
 * Reports on which day of their stay players still play. RecordPlayerDay gets the day from DayNum,
 * and NoteDay keeps a list of days already seen in a preference, which stops a repeated report of
 * the same day.
 */
#include "content/remote/FireBaseByDay.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "content/remote/AppsFlyerManager.h"
#include "engine/core/Str.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/data/SerializeTools.h"
#include "foundation/player/LoginJson.h"

namespace {

constexpr int kMinDay = 2, kMaxDay = 7;

// False when it was noted before.
bool NoteDay(int day) {
  PlayerPrefLink<Serialization<int>> recordDay("RecordPlayerPlayDayData");
  Serialization<int> days = recordDay.GetValue();
  if (std::find(days.target.begin(), days.target.end(), day) != days.target.end()) return false;
  days.target.push_back(day);
  recordDay.SetValue(days);
  // Saved before the events go out, so a restart in between doesn't report the day twice.
  Preferences::Save();
  return true;
}

}  // namespace

int FireBaseByDay::DayNum() { return LoginJson::GetPlayerLogAge() + 1; }

void FireBaseByDay::RecordPlayerDay() {
  using RecordType = FirebaseRecordManager::RecordType;
  int day = DayNum();
  if (day == kMinDay) FirebaseRecordManager::RecordDataByEvent(RecordType::New_User_Retention_2);
  // NoteDay stands first, so days out of range are noted too. The first call on day 3 sends
  // "Retention_3"; the second stops here.
  if (!NoteDay(day) || day < kMinDay || day > kMaxDay) return;
  FirebaseRecordManager::RecordDataByEvent(RecordType::User_Retention, {"Days", day});
  AppsFlyerManager::SendEvent(Str("Retention_", day));
  // "notes the player's active days"
  GameUtils::LogBold(Str("day ", day), GameUtils::Color::black, "#记录玩家活跃天数#");
}
