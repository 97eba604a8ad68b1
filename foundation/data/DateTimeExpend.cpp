/*
 * Tells the time as the device has it, or moved by an offset that is kept between runs. Two
 * offsets exist side by side: a count of days in the preferences, and a record of days, hours and
 * minutes in a JSON file. Each is read from its store on first use and then held in memory, and
 * its setter changes memory and store together, so later reads agree with what was set.
 */
#include "foundation/data/DateTimeExpend.h"

#include <optional>

#include "engine/core/Json.h"
#include "engine/core/Static.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/PathTool.h"
#include "foundation/player/ConsoleManager.h"

namespace {

Static<std::optional<int>> dayChange;
Static<std::optional<DateTimeExpend::RecordChangeDateTime>> recordDateTimeData;

std::string RecordPath() {
  return PathTool::GetAbsolutePath(ResLoadLocation::Persistent, "Res/Json/RecordLocalDateTime.txt");
}

// Days ahead of the device's clock.
int Moved() { return ConsoleManager::HasOpenConsole() ? DateTimeExpend::DayChange() : 0; }

}  // namespace

DateTime DateTimeExpend::Now() { return Calendar::LocalNow().AddDays(Moved()); }
DateTime DateTimeExpend::ServerTimeNow() { return Calendar::LocalNow(); }

int DateTimeExpend::DayChange() {
  if (!*dayChange) dayChange = Preferences::GetInt("DayChange");
  return **dayChange;
}

void DateTimeExpend::SetDayChange(int days) {
  dayChange = days;
  Preferences::SetInt("DayChange", days);
}

// An empty text, as a missing file gives, makes a file of zeros be written. A text that can't be
// parsed is logged and its file left as it is. Either way the result is held, so an edit to the
// file counts only in the next run.
DateTimeExpend::RecordChangeDateTime DateTimeExpend::recordChangeDateTime() {
  if (!*recordDateTimeData) {
    RecordChangeDateTime record;
    std::string text = FileUtils::LoadTextFileByPath(RecordPath());
    if (text.empty()) {
      SetRecordChangeDateTime(record);
    } else if (!FromJson(text, record)) {
      LogError(RecordPath() + " can't be read");
    }
    recordDateTimeData = record;
  }
  return **recordDateTimeData;
}

void DateTimeExpend::SetRecordChangeDateTime(const RecordChangeDateTime& record) {
  recordDateTimeData = record;
  if (FileUtils::CreateTextFile(RecordPath(), ToJson(record)))
    GameUtils::LogBold("创建时间保存文档成功," + RecordPath());  // "made the file that keeps the time"
}

// ----- nothing in the game calls these

DateTime DateTimeExpend::UtcServerTimeNow() { return Calendar::UtcNow().AddDays(Moved()); }

// With 1 day, 2 hours and 30 minutes, Monday 23:00 becomes Wednesday 01:30.
DateTime DateTimeExpend::CurDateTimeNow() {
  RecordChangeDateTime moved = recordChangeDateTime();
  return ServerTimeNow().AddDays(moved.Day).AddHours(moved.Hour).AddMinutes(moved.Minute);
}
