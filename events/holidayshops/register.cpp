#include "events/holidayshops/rules/HolidayGoods.h"
#include "program/Subsystems.h"

void RegisterHolidayshops(TypeRegistry&) { HolidayGoods::AddProducts(); }
