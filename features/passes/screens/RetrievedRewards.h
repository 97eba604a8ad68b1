// What a pass still owed at its end, on the reward panel under a title of its own.
#pragma once

#include <functional>

class Object;
struct Grant;

// The panel takes the title over; without one it keeps its ribbon.
void ShowRetrievedRewards(const Grant& grant, Object* title, double titleHeight, std::function<void()> done);
