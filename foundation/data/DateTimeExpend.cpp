#include "foundation/data/DateTimeExpend.h"

#include <optional>

#include "engine/core/Static.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/player/DeveloperFlags.h"

namespace {

Static<std::optional<int>> dayChange;

// Days ahead of the device's clock.
int Moved() { return DeveloperFlags::HasOpenConsole() ? DateTimeExpend::DayChange() : 0; }

}  // namespace

DateTime DateTimeExpend::Now() { return Calendar::LocalNow().AddDays(Moved()); }
DateTime DateTimeExpend::UtcServerTimeNow() { return Calendar::UtcNow().AddDays(Moved()); }
DateTime DateTimeExpend::ServerTimeNow() { return Calendar::LocalNow(); }

int DateTimeExpend::DayChange() {
  if (!*dayChange) dayChange = Preferences::GetInt("DayChange");
  return **dayChange;
}

void DateTimeExpend::SetDayChange(int days) {
  dayChange = days;
  Preferences::SetInt("DayChange", days);
}
