// Which popup calls the player back to a dated event: one a day, and one more in the last hours. None on the day on
// which he was welcomed or has opened it himself.
#pragma once

#include <string>

#include "engine/time/DateTime.h"

namespace EventReminder {

enum class Popup { None, Reminder, LastChance, FinalCall };

Popup Due(const std::string& event, DateTime end);  // which may come earlier for this player than for others
void NoteShown(const std::string& event);           // the popup, or the event itself
bool WasShownToday(const std::string& event);

}  // namespace EventReminder
