// The stars that the last win has added to a level, until the map has shown them.
#pragma once

#include <functional>

namespace NewStars {

int Level();   // 0: there are none
int Before();  // how many it had
bool Fly();    // they arrive from the star chest; else they pop up where they belong
void StartFlight(std::function<void()> landed);
void Forget();

}  // namespace NewStars
