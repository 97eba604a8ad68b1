#include "events/treasuredig/rules/DigReminder.h"

#include "events/treasuredig/rules/TreasureDigActivityPref.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

constexpr double kLastChanceHours = 24, kFinalCallHours = 4;
enum ShownToday { kNothing, kOnePopup, kFinalCall };

PlayerPrefLink<int> Shown() { return PlayerPrefLink<int>(TreasureDigActivityPref::TREASUREDIG_ENDTIMESHOWED); }

}  // namespace

DigReminder::Popup DigReminder::TakeDue(int daysRunning, double hoursLeft) {
  int shown = Shown().GetValue(kNothing);
  if (shown != kNothing) return shown == kOnePopup && hoursLeft < kFinalCallHours ? Popup::FinalCall : Popup::None;
  if (hoursLeft < kLastChanceHours) {
    Shown().SetValue(kOnePopup);
    return Popup::LastChance;
  }
  if (daysRunning < 1) return Popup::None;
  if (Shown().HasKey()) return Popup::Reminder;
  Shown().SetValue(kOnePopup);  // he joins late, and has just been welcomed
  return Popup::None;
}

void DigReminder::NoteShown(Popup popup) { Shown().SetValue(popup == Popup::FinalCall ? kFinalCall : kOnePopup); }

void DigReminder::StartDay() { Shown().SetValue(kNothing); }
