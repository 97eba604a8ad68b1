// Which popup calls the player back to a dated event: one a day, and one more in the last hours. None on the day on
// which he was welcomed.
#pragma once

#include <string>

namespace EventReminder {

enum class Popup { None, Reminder, LastChance, FinalCall };

Popup Due(const std::string& event);
void NoteShown(const std::string& event);

}  // namespace EventReminder
