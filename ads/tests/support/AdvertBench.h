// For tests of what adverts pay, in scenes that were started without the boot screen.
#pragma once

#include <string_view>

class TestBench;

// Lets time pass until a rewarded advert is ready.
bool LoadAdverts(TestBench& bench);
// An advert follows this share of the levels, from 0 to 1.
void ChooseShareOfAdvertsAfterLevels(float share);
// Taps that button and sits through its advert. False when none came.
bool WatchAdvert(TestBench& bench, std::string_view button);
