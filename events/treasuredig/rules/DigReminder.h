// Which popup calls the player back to the dig. There is one a day: a reminder, on the last day a last chance; and a
// final call in the last hours.
#pragma once

namespace DigReminder {

enum class Popup { None, Reminder, LastChance, FinalCall };

Popup TakeDue(int daysRunning, double hoursLeft);  // at each entry of the map
void NoteShown(Popup popup);
void StartDay();

}  // namespace DigReminder
