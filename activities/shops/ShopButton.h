// The button beside the map that leads to an event's shop, below the event's own. It goes with the end.
#pragma once

#include <functional>
#include <string>

class Activity;
class DateTime;

namespace ShopButton {

// `name` is one of the event's pieces.
void Mount(Activity& event, const std::string& name, DateTime end, std::function<void()> open);

}  // namespace ShopButton
