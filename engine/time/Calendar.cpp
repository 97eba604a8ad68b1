#include "engine/time/Calendar.h"

#include <algorithm>
#include <chrono>
#include <ctime>

#include "engine/time/Time.h"

namespace {

using Kind = DateTime::Kind;

// A test's clock moves with the frames.
struct SetClock {
  DateTime utc;
  double frames = 0;  // real frame time at which it showed that

  void Follow() {
    double now = Time::RealNow();
    // The frames' clock starts anew when the program restarts in place.
    utc = utc.AddSeconds(now < frames ? now : now - frames);
    frames = now;
  }
};

std::optional<SetClock> setClock;
std::optional<TimeSpan> setZone;

// How far the device's zone is ahead of UTC at a moment.
TimeSpan ZoneAt(int64_t utcTicks) {
  if (setZone) return *setZone;
  static const bool zoneIsRead = (tzset(), true);
  (void)zoneIsRead;
  std::time_t seconds = (utcTicks - DateTime::UnixEpoch().Ticks()) / TimeSpan::kTicksPerSecond;
  std::tm local{};
  localtime_r(&seconds, &local);
  return TimeSpan(0, 0, static_cast<int>(local.tm_gmtoff));
}

// At either end of the calendar a zone doesn't push a time out of it.
DateTime Shifted(DateTime time, TimeSpan by, Kind kind) {
  int64_t ticks = std::clamp<int64_t>(time.Ticks() + by.Ticks(), 0, DateTime::MaxValue().Ticks());
  return DateTime(ticks, kind);
}

}  // namespace

DateTime Calendar::UtcNow() {
  if (setClock) {
    setClock->Follow();
    return setClock->utc;
  }
  auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
  int64_t ticks =
      std::chrono::duration_cast<std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>>(sinceEpoch).count();
  return DateTime(DateTime::UnixEpoch().Ticks() + ticks, Kind::Utc);
}

DateTime Calendar::LocalNow() { return ToLocal(UtcNow()); }

DateTime Calendar::ToLocal(DateTime time) {
  if (time.GetKind() == Kind::Local) return time;
  return Shifted(time, ZoneAt(time.Ticks()), Kind::Local);
}

DateTime Calendar::ToUtc(DateTime time) {
  if (time.GetKind() == Kind::Utc) return time;
  // The zone's offset belongs to the moment in UTC, which is what is looked for: the second try has it right.
  TimeSpan offset = ZoneAt(time.Ticks() - ZoneAt(time.Ticks()).Ticks());
  return Shifted(time, -offset, Kind::Utc);
}

void Calendar::SetNow(DateTime time) { setClock = SetClock{ToUtc(time), Time::RealNow()}; }

void Calendar::Advance(TimeSpan span) { SetNow(UtcNow() + span); }

void Calendar::SetZone(TimeSpan aheadOfUtc) { setZone = aheadOfUtc; }

void Calendar::UseDevice() {
  setClock.reset();
  setZone.reset();
}
