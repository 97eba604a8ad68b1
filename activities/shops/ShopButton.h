// A button beside the map that leads to what an event sells. It goes with the end.
#pragma once

#include <functional>
#include <string>

class Activity;
class Component;
class DateTime;
class Object;
struct DependencyUI;

namespace ShopButton {

using Action = std::function<void()>;

using Made = std::function<void(Object& button)>;

// One of the event's pieces.
void Mount(Activity& event, const std::string& name, DateTime end, Action open, Made made = nullptr);
// A bundle that was downloaded takes a moment to open: then it comes later.
void Mount(Component& owner, const DependencyUI& piece, const std::string& bundle, DateTime end, Action open,
           Made made = nullptr);

}  // namespace ShopButton
