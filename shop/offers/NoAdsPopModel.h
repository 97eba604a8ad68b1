// When the offer of no adverts comes by itself: after so many interstitials, counted since it came last. From the day's
// first on, its button beside the map counts down for some hours.
#pragma once

#include "engine/time/DateTime.h"

namespace NoAdsPopModel {

bool IsPopUpNoAdsPanel();  // it is due
void NoteShown();
DateTime NoAdsPopUpEndTime();  // of the countdown; the minimum: none
void StartDay();

}  // namespace NoAdsPopModel
