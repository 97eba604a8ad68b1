// The calendar clock of the device and its time zone. A test sets both; from then on the clock goes on with the frames'
// real time, also across a restart in place.
#pragma once

#include "engine/time/DateTime.h"

namespace Calendar {

DateTime UtcNow();
DateTime LocalNow();

// Between the device's zone and UTC. A time without a kind is taken as one of the other clock; one that already is
// what is asked for stays.
DateTime ToLocal(DateTime time);
DateTime ToUtc(DateTime time);

// ----- for tests
void SetNow(DateTime time);  // local, unless its kind is UTC
void Advance(TimeSpan span);
void SetZone(TimeSpan aheadOfUtc);
void UseDevice();  // gives both back

}  // namespace Calendar
